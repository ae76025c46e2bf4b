/*
 * Runs what a purchase button stands for: setting a reminder, buying, claiming a coupon or
 * bargaining. A tap enters through `act`, which notes whether the user buys alone and picks one
 * branch. Buying hands the goods to the sheet; quantity and combination come back through
 * `submit`, which leads to the order form. Coupons and bargains send their own requests. The
 * branches share the goods record, the notice flag and the memory of whether the sheet was
 * prepared.
 */
import { ref, type ShallowRef } from 'vue'
import { getPosition } from '@/app/area'
import { mayBeDone, showError, showSuccess } from '@/app/feedback'
import { isGiven, isOn, isSame, type Id } from '@/app/wire'
import { openPage } from '@/app/links'
import { bindPhoneIfMissing } from '@/app/phoneRelay'
import { ask } from '@/app/request'
import { useBusy } from '@/composables/useBusy'
import { useRequiredFollow } from '@/composables/useRequiredFollow'
import { usePage } from '@/composables/usePage'
import { unpaidOrderIdOf, payNow } from '@/links/cashier'
import { showModal, showToast } from '@/platform/dialogs'
import { waitStill } from '@/platform/still'
import { windowWidth } from '@/platform/window'
import type { Purchase } from './GoodsBuyMenu.vue'
import type { BuyAction, GoodsDetail, TeamEntry } from './goodsDetail'

/**
 * `anew` is true for the first preparation after a `reset`, and false for later ones.
 */
interface Sheet {
  prepare(goods: GoodsDetail, anew: boolean): void
  open(): void
}

interface Page {
  goods: ShallowRef<GoodsDetail | undefined>
  goodsId: string | undefined
  followId: string | undefined
  kind: string
  followType: string
  sheet: () => Sheet | null
  askPosition: () => void
  reload: () => unknown
}

/** The actions of the purchase buttons. Further taps are ignored while an action is running. */
export function useGoodsBuying({ goods, goodsId, followId, kind, followType, sheet, askPosition, reload }: Page) {
  const { page } = usePage()
  const { gate, allowed } = useRequiredFollow()
  const notice = ref(false)
  const alone = ref(false)
  let prepared = false

  // A shallowRef notices only a new object, so the record is replaced, not modified in place.
  const change = (fields: Partial<GoodsDetail>) => (goods.value = { ...goods.value!, ...fields })

  /** The first tap opens the purchase notice. The second tap accepts it. */
  function opensNotice({ is_describe_tip }: GoodsDetail) {
    // A closed notice opens and gives true, which stops the caller. An open one closes and gives
    // false, so the caller goes on, and the tap after that would open it again.
    const opens = isOn(is_describe_tip) && !notice.value
    notice.value = opens
    return opens
  }

  async function remind({ id, is_follow }: GoodsDetail) {
    const answer = await ask('&p=rush&do=follow', { id }, { lost: mayBeDone('提醒设置', reload) })
    if (!answer) return
    showSuccess(answer.message)
    // Flips the flag locally, so the page needn't reload after a success.
    change({ is_follow: isOn(is_follow) ? '0' : '1' })
  }

  async function buy() {
    // This request handles a missing login or phone number before the sheet opens.
    if (!(await ask('&p=member&do=userData'))) return
    // Read after the await, so a record that was replaced meanwhile is used.
    const record = goods.value!
    if (isSame(record.status, 7) || isSame(record.status, 4)) return showToast('当前商品已下架')
    sheet()?.prepare(record, !prepared)
    prepared = true
    // Comes before the notice, so setting a reminder doesn't ask for its acceptance.
    if (isSame(record.type, 1) && isSame(record.status, 1)) return remind(record)
    if (opensNotice(record)) return
    // Points goods open the sheet whatever their sales status.
    if (!isSame(record.sales_status, 2) && kind !== 'integral') return
    sheet()?.open()
  }

  const orderForm = (goods_num: number, specid: Id, plugin: string, buystatus?: string) =>
    openPage('pages/subPages/submitOrder/submitOrder', { goods_id: goodsId, goods_num, specid, plugin, buystatus })

  function submit({ goods_num, goods_sku_id, buystatus }: Purchase) {
    const { type, buy_limit, user_limit_num } = goods.value!
    if (kind === 'integral') return orderForm(goods_num, '', '8')
    // A limit of 3 with an allowance of 0 stops here; with a limit of 0 the allowance isn't looked
    // at.
    if (Number(buy_limit) > 0 && !(Number(user_limit_num) > 0)) return showError('购买数量已达上限')
    orderForm(goods_num, goods_sku_id, type, buystatus)
  }

  /** Claims a free coupon. */
  async function take() {
    if (!(await allowed(followType, { id: followId }))) return
    const record = goods.value!
    if (opensNotice(record) || !isSame(record.sales_status, 2)) return
    // If there is a form to fill in, the order form takes over and no order is created here.
    if (Number(record.diyformid) > 0) return orderForm(1, '', record.type)
    const answer = await ask(
      '&p=pay&do=createOrder',
      { id: goodsId, num: 1, usestatus: 0, plugin: 'coupon' },
      { once: ['领取', goodsId], fail: bindPhoneIfMissing, lost: mayBeDone('领取', reload), needsData: unpaidOrderIdOf }
    )
    if (!answer) return
    const { orderid, recordid } = answer.data
    // The coupon may have got a price in the meantime.
    if (payNow(page, unpaidOrderIdOf(answer.data), { plugin: 'coupon' })) return
    const coupon = { order_id: orderid, plugin: 'coupon', id: recordid }
    showSuccess('领取成功', () => openPage('pages/subPages/coupon/couponDetails/couponDetails', coupon))
  }

  function openBargain(id: Id) {
    const { width, height } = goods.value!.imgstyle
    const size = windowWidth()
    // Keeps the proportions: a picture of 750 by 600 in a 375 px window becomes 300 px high.
    const picture = { width: `${size}px`, height: `${(size * Number(height)) / Number(width)}px` }
    openPage('pages/subPages/bargin/barginDetail/barginDetail', { bargin_id: id, ...picture })
  }

  async function bargain() {
    const record = goods.value!
    // The field holds the id of the bargain, so a participant skips the follow check, the notice
    // and the question.
    if (Number(record.is_participate) > 0) return openBargain(record.is_participate!)
    // The order matters: if the follow check fails, the notice flag isn't touched.
    if (!(await allowed(followType, { id: followId })) || opensNotice(record)) return
    const { confirm } = await showModal({ title: '砍价活动', content: '是否参与该商品砍价' })
    if (!confirm) return
    const here = await waitStill(getPosition(askPosition))
    if (!here) return
    const request = { id: goodsId, lat: here.latitude, lng: here.longitude }
    const lost = mayBeDone('发起砍价', reload)
    const answer = await ask('&p=bargain&do=launchBargain', request, { fail: bindPhoneIfMissing, lost })
    if (isGiven(answer?.data?.id)) openBargain(answer.data.id)
  }

  const { busy, run: act } = useBusy(async (action: BuyAction | undefined) => {
    if (!goods.value) return
    // Other actions keep the last choice.
    if (action === 'alone' || action === 'team') alone.value = action === 'alone'
    if (action === 'take') return take()
    if (action === 'bargain') return bargain()
    if (action) return buy()
  })

  const joinTeam = ({ id }: TeamEntry) => openPage('pages/subPages/group/assemble/assemble', { id: goodsId, group_id: id })

  return { gate, notice, alone, busy, act, submit, joinTeam, reset: () => void (prepared = false) }
}
