import { onScopeDispose, ref, shallowRef } from 'vue'
import { ask } from '@/app/request'
import { showToast } from '@/platform/dialogs'
import { useBusy } from './useBusy'

interface ImageCode {
  image_data: string
  time: string | number
}

const WAIT = 60

export const isPhoneNumber = (phone: string) => phone.length === 11

/**
 * Sends SMS codes, at most one a minute, with the picture code that the platform may ask for first.
 * `kind` is 1 for a new registration and 2 for an existing account. Without a picture code never call `fetchImage`.
 * `refused` runs once the user was told that no code is sent.
 */
export function useSmsCode(kind: 1 | 2 = 2, refused?: () => void) {
  /** What the user has read in the picture. */
  const imageCode = ref('')
  const image = shallowRef<ImageCode>()
  /** Seconds until another code can be sent. */
  const seconds = ref(0)
  let timer: ReturnType<typeof setInterval> | undefined
  onScopeDispose(() => clearInterval(timer))

  async function fetchImage() {
    const answer = await ask<ImageCode>('&do=GVC')
    if (!answer) return
    image.value = answer.data
    imageCode.value = ''
  }

  function wait() {
    clearInterval(timer)
    const free = Date.now() + WAIT * 1000
    seconds.value = WAIT
    timer = setInterval(() => {
      seconds.value = Math.max(0, Math.round((free - Date.now()) / 1000))
      if (!seconds.value) clearInterval(timer)
    }, 1000)
  }

  const { busy: sending, run: send } = useBusy(async (phone: string, needsImage = false) => {
    if (seconds.value) return
    if (!isPhoneNumber(phone)) return showToast('请输入正确的手机号', { duration: 2000 })
    if (needsImage && !imageCode.value) {
      showToast('请输入正确图形验证码', { duration: 2000 })
      return fetchImage()
    }
    if (await ask('&do=PIN', { phone, type: kind, code: imageCode.value, time: image.value?.time }, { fail: refused })) wait()
  })

  return { imageCode, image, seconds, sending, fetchImage, send }
}
