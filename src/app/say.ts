import { site } from './site'
import { isOn } from './wire'

/** Returns the text in the platform's language. */
export const say = (chinese: string, korean: string) => (isOn(site.languageStatus) ? korean : chinese)
