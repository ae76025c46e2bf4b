import { computed } from 'vue'
import type { Uploaded } from '@/app/upload'
import { picturesOf } from '@/components/form/pictures'

interface Media {
  /** Stored paths; `photo_show` has the addresses that show them. */
  photo: string[]
  photo_show: string[]
  /** Its address. */
  video: string
}

/** Both lists of a record with photos, one entry a photo: they stay in step when they are merged with another phone's. */
const photoFields = (pictures: Uploaded[]) => ({
  photo: pictures.map(({ image }) => image),
  photo_show: pictures.map(({ img }) => img)
})

/** A stored record for its form: some servers leave the shown addresses out. */
export const withPhotos = <T extends Media>(record: T): T => ({ ...record, ...photoFields(picturesOf(record.photo, record.photo_show)) })

/** The photos and the video of a profile or a moment, for the fields of its form. */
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
