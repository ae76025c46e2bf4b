import { computed, shallowRef } from 'vue'
import { isOn } from '@/app/wire'
import { ask } from '@/app/request'
import { useSmsCode } from '@/composables/useSmsCode'
import { showToast } from '@/platform/dialogs'
import type { RegisterSettings } from './login'

/** What logging in, registering and a new password have in common: the platform's settings for them, and the codes. */
export function useAccountForm(...codes: Parameters<typeof useSmsCode>) {
  const sms = useSmsCode(...codes)
  const userSet = shallowRef<RegisterSettings>({})
  const needsImage = computed(() => isOn(userSet.value.img_switch))

  void ask<RegisterSettings>('&p=member&do=getRegisterSet').then(answer => {
    if (!answer) return
    userSet.value = answer.data
    if (needsImage.value) void sms.fetchImage()
  })

  return { ...sms, userSet, needsImage, tell: (text: string) => showToast(text, { duration: 2000 }) }
}
