import { site } from './site'
import { isOn } from './wire'

/** The text in the language that the platform shows. */
export const say = (chinese: string, korean: string) => (isOn(site.languageStatus) ? korean : chinese)
