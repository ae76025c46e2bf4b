/**
 * Flattens nested values into URL-encoded pairs by recursion, adding one bracketed key per level:
 * `{ a: { b: [5] } }` gives the name `a[b][0]`.
 */
export type FieldValue = string | number | boolean | null | undefined | readonly FieldValue[] | { readonly [name: string]: FieldValue }
export type Fields = { readonly [name: string]: FieldValue }

/** Encodes a request body. Lists become `key[0]=…`, records `key[name]=…`, and missing values empty text. */
export function formBody(fields: Fields): string {
  const body = new URLSearchParams()
  const add = (name: string, value: FieldValue) => {
    if (value === null || typeof value !== 'object') return body.append(name, String(value ?? ''))
    const entries = Object.entries(value)
    // An empty list or record has no entries to recurse into, so its name would otherwise be
    // absent.
    if (!entries.length) body.append(name, '')
    for (const [key, one] of entries) add(`${name}[${key}]`, one)
  }
  for (const [name, value] of Object.entries(fields)) add(name, value)
  return body.toString()
}
