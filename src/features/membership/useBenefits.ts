import { ref, shallowRef } from 'vue'
import { navigationTo, openPage } from '@/app/links'
import { ask, type Answer } from '@/app/request'
import { settings } from '@/app/settings'
import { isOn, type Flag, type Id } from '@/app/wire'
import { useBusy } from '@/composables/useBusy'
import { usePage } from '@/composables/usePage'
import { NOT_ENTITLED, type BenefitUse } from '@/features/goods/benefits'
import { billPaymentRoute } from '@/links'
import { showModal } from '@/platform/dialogs'
import { topPage } from '@/platform/pages'

interface Benefit {
  id: Id
  sid?: Id
  url?: string
  is_link?: Flag
  use_where?: Flag
  payonline?: Flag
}

const isWebAddress = (url: string) => /^https?:/.test(url)

/** Redeems the card's discounts and packages. Calls `join` if the member has no card yet. */
export function useBenefits(join: () => void) {
  const benefit = shallowRef<BenefitUse>()
  const shown = ref(false)
  const { page } = usePage()

  function show(answer: Answer<BenefitUse> | undefined) {
    if (!answer) return
    const { is_link, url = '' } = answer.data
    benefit.value = answer.data
    if (isOn(is_link)) shown.value = true
    // The page's link may have started this without a tap, and the user may have gone on since.
    else if (Number(is_link) !== 0 || page !== topPage()) return
    // Keeps the current page open below.
    else if (isWebAddress(url)) openPage('pages/subPages/webview/webview', { urlsrc: url })
    else navigationTo({ url })
  }

  const redeem = async (kind: 'discount' | 'package', id: Id) =>
    show(
      kind === 'package'
        ? await ask('&p=halfcard&do=useGiftPackage', { id }, { needsData: true })
        : await ask(
            '&p=halfcard&do=useDiscountCard',
            { id },
            { needsData: true, fail: ({ data }) => data.message === '请先开通会员通' && join() }
          )
    )
  const { run: redeemOnTap } = useBusy(redeem)

  function use(kind: 'discount' | 'package', { id, sid, url = '', is_link, use_where, payonline }: Benefit) {
    if (isOn(is_link) && String(payonline) === '1') {
      const what = kind === 'discount' ? { sid } : { pack_id: id }
      // For a package, the bill is paid to its store.
      return openPage(billPaymentRoute(settings.platform.newpayonline), { type: '', ...what, mid: settings.user.mid, ...(sid && { sid }) })
    }
    if (isOn(is_link)) return redeemOnTap(kind, id)
    if (isOn(use_where)) return navigationTo({ url })
    void showModal({ title: '提示', content: NOT_ENTITLED, showCancel: false })
  }

  return { benefit, shown, redeem, use }
}
