import { computed } from 'vue'
import { picturesOf } from '@/components/form/pictures'

interface Media {
  /** Stored paths; `photo_show` has the addresses that show them. */
  photo: string[]
  photo_show: string[]
  /** Its address. */
  video: string
}

/** The photos and the video of a profile or a moment, for the fields of its form. */
export function useMediaFields(form: Media) {
  const photos = computed({
    get: () => picturesOf(form.photo, form.photo_show),
    set: pictures => Object.assign(form, { photo: pictures.map(({ image }) => image), photo_show: pictures.map(({ img }) => img) })
  })
  const video = computed({
    get: () => (form.video ? { img: form.video, image: form.video } : undefined),
    set: film => (form.video = film?.img ?? '')
  })
  return { photos, video }
}
