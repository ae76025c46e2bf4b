import { computed, ref, watch, type Ref } from 'vue'
import { ask } from '@/app/request'
import { LOGIN } from '@/app/session'
import { isOn } from '@/app/wire'
import { useRecord } from '@/composables/useRecord'
import { useSmsCode } from '@/composables/useSmsCode'
import { showToast } from '@/platform/dialogs'
import { focusQuietly } from '@/platform/focus'
import { getPages } from '@/platform/pages'
import type { Route } from '@/routes'

/** Shared by all account forms, so that the number needn't be typed again. Cleared after a login, and when the last of these pages closes. */
export const phone = ref('')
const accountPages: string[] = [
  LOGIN,
  'pages/subPages/register/register',
  'pagesA/registerSuses/registerSuses',
  'pages/subPages/forgetPassword/forgetPassword'
] satisfies Route[]
watch(
  () => getPages().some(({ route }) => accountPages.includes(route)),
  isOpen => isOpen || (phone.value = '')
)

/** Shared by login, registration and password reset: the platform's settings, the SMS code and the captcha. */
export function useAccountForm(...codes: Parameters<typeof useSmsCode>) {
  const sms = useSmsCode(...codes)
  const { record } = useRecord(async () => {
    const answer = await ask('&p=member&do=getRegisterSet')
    if (isOn(answer?.data?.img_switch)) void sms.fetchImage()
    return answer
  })
  const userSet = computed(() => record.value ?? {})
  const needsImage = computed(() => isOn(userSet.value.img_switch))

  return { ...sms, userSet, needsImage, showMessage: (text: string) => showToast(text, { duration: 2000 }) }
}

/** Focuses the heading of each new step, because the step before took the tapped button with it. */
export const useStepFocus = (step: Ref<string>) =>
  watch(
    step,
    () => {
      const heading = document.querySelector<HTMLElement>('.page:not(.covered) .account-form h1')
      if (heading && document.activeElement === document.body) focusQuietly(heading)
    },
    { flush: 'post' }
  )
