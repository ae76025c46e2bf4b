import { computed } from 'vue'
import type { Uploaded } from '@/app/upload'
import { picturesOf } from '@/components/form/pictures'

interface Media {
  /** Stored paths. `photo_show` has the matching URLs. */
  photo: string[]
  photo_show: string[]
  /** URL of the video. */
  video: string
}

/** Sets both lists together, so that they stay in step when a draft is merged with changes from another phone. */
const photoFields = (pictures: Uploaded[]) => ({
  photo: pictures.map(({ image }) => image),
  photo_show: pictures.map(({ img }) => img)
})

/** Prepares a stored record for its form. Some servers leave out the URLs in `photo_show`. */
export const withPhotos = <T extends Media>(record: T): T => ({ ...record, ...photoFields(picturesOf(record.photo, record.photo_show)) })

/** Connects the photo and video fields of a profile or moment form. */
export function useMediaFields(form: Media) {
  const photos = computed({
    get: () => picturesOf(form.photo, form.photo_show),
    set: pictures => Object.assign(form, photoFields(pictures))
  })
  const video = computed({
    get: () => (form.video ? { img: form.video, image: form.video } : undefined),
    set: film => (form.video = film?.img ?? '')
  })
  return { photos, video }
}
