import { computed, ref } from 'vue'
import { ask } from '@/app/request'
import { isOn } from '@/app/wire'
import { useRecord } from '@/composables/useRecord'
import { useSmsCode } from '@/composables/useSmsCode'
import { showToast } from '@/platform/dialogs'

/** The number typed into one of the account's forms stands in the next one too, until somebody has logged in. */
export const phone = ref('')

/** What logging in, registering and a new password have in common: the platform's settings for them, and the codes. */
export function useAccountForm(...codes: Parameters<typeof useSmsCode>) {
  const sms = useSmsCode(...codes)
  const { record } = useRecord(async () => {
    const answer = await ask('&p=member&do=getRegisterSet')
    if (isOn(answer?.data?.img_switch)) void sms.fetchImage()
    return answer
  })
  const userSet = computed(() => record.value ?? {})
  const needsImage = computed(() => isOn(userSet.value.img_switch))

  return { ...sms, userSet, needsImage, tell: (text: string) => showToast(text, { duration: 2000 }) }
}
