import { isOn } from '@/app/wire'
import { site } from '@/app/site'

/** The text in the language that the platform shows. */
export const say = (chinese: string, korean: string) => (isOn(site.languageStatus) ? korean : chinese)
