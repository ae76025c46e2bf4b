import { Base64 } from 'js-base64'

/** A list or record as one form field. */
export const base64Json = (value: unknown) => Base64.encode(JSON.stringify(value))
