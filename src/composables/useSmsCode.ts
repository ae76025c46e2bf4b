import { onScopeDispose, ref, shallowRef } from 'vue'
import { isPhoneNumber } from '@/app/people'
import type { ImageCode } from '@/app/records'
import { ask } from '@/app/request'
import { showToast } from '@/platform/dialogs'
import { useBusy } from './useBusy'

const WAIT_SECONDS = 60

/**
 * Sends SMS codes, at most one per minute to the same number. The platform may require a captcha first.
 * `kind` is 1 for a new registration and 2 for an existing account. Call `fetchImage` only if the platform requires a captcha.
 * `refused` runs if no code is sent, because the captcha is missing or the server refuses. A new captcha is loaded then, because each is
 * valid once.
 */
export function useSmsCode(kind: 1 | 2 = 2, refused?: () => void) {
  /** The user's solution of the captcha. */
  const imageCode = ref('')
  const image = shallowRef<ImageCode>()
  /** Seconds until another code can be sent. */
  const seconds = ref(0)
  /** The number that the latest code was sent to. */
  const sentTo = ref('')
  let timer: ReturnType<typeof setInterval> | undefined
  onScopeDispose(() => clearInterval(timer))

  async function fetchImage() {
    const answer = await ask('&do=GVC', {}, { needsData: true })
    if (!answer) return
    image.value = answer.data
    imageCode.value = ''
  }

  function startCountdown() {
    clearInterval(timer)
    const endsAt = performance.now() + WAIT_SECONDS * 1000
    seconds.value = WAIT_SECONDS
    timer = setInterval(() => {
      seconds.value = Math.max(0, Math.round((endsAt - performance.now()) / 1000))
      if (!seconds.value) clearInterval(timer)
    }, 1000)
  }

  const { busy: sending, run: send } = useBusy(async (phone: string, needsImage = false) => {
    if (seconds.value && phone === sentTo.value) return
    if (!isPhoneNumber(phone)) return showToast('请输入正确的手机号', { duration: 2000 })
    if (needsImage && !imageCode.value) {
      showToast('请输入正确图形验证码', { duration: 2000 })
      refused?.()
      return fetchImage()
    }
    sentTo.value = ''
    seconds.value = 0
    clearInterval(timer)
    const fail = () => {
      if (image.value) void fetchImage()
      refused?.()
    }
    const sent = () => {
      sentTo.value = phone
      startCountdown()
    }
    const lost = () => {
      showToast('验证码可能已经发出，请留意短信', { duration: 2000 })
      sent()
    }
    if (await ask('&do=PIN', { phone, type: kind, code: imageCode.value, time: image.value?.time }, { fail, lost })) sent()
  })

  return { imageCode, image, seconds, sentTo, sending, fetchImage, send }
}
