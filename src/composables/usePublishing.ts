import { confirmed, mayBeDone, noConnection } from '@/app/feedback'
import { bindPhoneIfMissing } from '@/app/phoneRelay'
import type { AskOptions, Response } from '@/app/request'
import { isGiven, isSame, listOf, type Id, type List } from '@/app/wire'
import { payNow, type PaidOrder } from '@/links/cashier'
import { replacePage, topPage } from '@/platform/pages'
import { getStored } from '@/platform/storage'
import { useEvent } from './useEvent'
import type { useFormDraft } from './useFormDraft'
import { usePage } from './usePage'

/** A listing that was created from the form and whose fee is not paid yet. */
export interface UnpaidListing {
  /** The content that was sent, as JSON. */
  sent: string
  /** Missing if the server returned only the order. */
  id?: Id
  /** 0: there is no fee. */
  orderid?: Id | 0
  /** The feature that the order belongs to, if the server names it. */
  plugin?: string
}

interface Publication<Row> {
  /** The names of the published thing and of the page that lists it, as used in messages. */
  what: string
  place: string
  look: () => unknown
  /** The id of the listing that the form edits. */
  id?: Id
  /** Options for the cashier that takes the fee. */
  fee: PaidOrder
  /** Loads a page of the member's own listings, and reads the state of one of them. */
  own?: {
    list: (page: number) => Promise<{ data: { list?: List<Row>; total?: Id } } | undefined>
    read: (row: Row) => { id: Id; isUnpaid: boolean; orderid?: Id | null }
  }
  /** Creates the order for the fee, if the server doesn't do so itself. Resolves with 0 if there is no fee. */
  order?: (id: Id) => Promise<Id | 0 | undefined>
  /** Replaces the form with the page that lists the unpaid listing, before the cashier opens. By default, the form stays open. */
  leave?: () => unknown
  /** Sends the form again after the user has bound a missing phone number. */
  again: () => unknown
  /** The success message. */
  told?: string
}

/** The server's response. An `orderid` of 0 means that there is no fee. Without `orderid`, the fee is unknown. */
type PublishResponse = Partial<Omit<UnpaidListing, 'sent'>>
type Sending = Required<Pick<AskOptions, 'lost' | 'fail'>> & Pick<AskOptions, 'once' | 'waiting'>

/**
 * Publishes the content of a form once, and opens the cashier for the fee:
 *   const { publish } = usePublishing(draft, { what: '职位', place: '我的招聘', look: openOwnJobs, fee: { plugin: 'recruit' }, own })
 *   const done = await publish(fields, async (id, options) => (await ask(…, { ...fields, id }, options))?.data)
 * Until the fee is paid, publishing again opens the same order, and changed content updates the same listing. If no response comes,
 * the user can check whether the listing exists, and has to confirm before the form is sent again. If the server requires a phone
 * number, the user can bind one. `publish` resolves with a result only if there is nothing left to pay.
 */
export function usePublishing<Row>(
  draft: Pick<ReturnType<typeof useFormDraft>, 'key' | 'unpaid' | 'forget'>,
  { what, place, look, id, fee, own, order, leave, again, told = id ? '保存成功' : '发布成功' }: Publication<Row>
) {
  const { page, onShow } = usePage()
  const { unpaid } = draft

  async function offerToCheck() {
    if (await confirmed(`没有收到回复，${what}可能已经发布成功。要先去${place}看看吗？`)) look()
  }

  /** Finds the listing among the member's own. Null means that it was deleted, undefined that its state is unknown. */
  async function find(wanted: UnpaidListing) {
    for (let number = 1, last = 1; own && number <= last; number++) {
      const data = (await own.list(number))?.data
      if (!data) return undefined
      const found = listOf(data.list).map(own.read)
      const one = found.find(row => (wanted.id ? isSame(row.id, wanted.id) : isSame(row.orderid, wanted.orderid)))
      if (one) return one
      last = Number(data.total) || 0
    }
    return own && null
  }

  /** Updates `unpaid` with the server's state of the listing. Resolves with whether the fee is paid. */
  async function isPaid() {
    const before = unpaid.value
    const found = before && (await find(before))
    if (found === undefined || before !== unpaid.value) return false
    // Without an id, the listing can only be found by its order, and paid listings have none.
    if (found ? !found.isUnpaid : !before!.id) return true
    unpaid.value = found ? { ...before!, id: found.id, orderid: isGiven(found.orderid) ? found.orderid : undefined } : undefined
    return false
  }

  // Closes the form of a paid listing, because it could only publish the same content again.
  function close() {
    if (!own) draft.forget()
    page.needs = () => false
  }
  useEvent('paid', ({ plugin }) => unpaid.value && plugin === fee.plugin && close())
  useEvent('published', post => isSame(post, unpaid.value?.id) && close())
  // If the user has paid from the list of listings, the form starts again for a new listing.
  onShow(async () => {
    if (!(await isPaid()) || page !== topPage()) return
    draft.forget()
    replacePage(page.url)
  })

  async function onRefusal(refusal: Response) {
    const session = getStored('norvak_user_token')
    // If binding has merged two accounts, the page was rebuilt with the user's input. The user then sends the form.
    if ((await bindPhoneIfMissing(refusal)) && session === getStored('norvak_user_token')) void again()
  }

  const sending = (isChange: boolean): Sending => ({
    fail: onRefusal,
    ...(isChange
      ? { lost: mayBeDone('保存'), waiting: '保存中...' }
      : { once: ['发布', draft.key], lost: offerToCheck, waiting: '发布中...' })
  })

  async function publish(content: unknown, release: (id: Id | undefined, options: Sending) => Promise<PublishResponse | undefined>) {
    const sent = JSON.stringify(content)
    const wasPaid = !!unpaid.value?.orderid && (await isPaid())
    let now = unpaid.value
    const isNew = now?.sent !== sent
    if (!now || isNew || !(now.orderid || order)) {
      // The id of the listing to update is still unknown.
      if (own && now && !now.id) return void noConnection()
      const known = now?.id ?? id
      const released = await release(known, sending(!!known))
      if (!released) return undefined
      now = {
        sent,
        id: released.id ?? known,
        orderid: released.orderid ?? now?.orderid,
        plugin: released.plugin ?? now?.plugin
      }
      if (!isSame(now.orderid, 0)) unpaid.value = now
    }
    const feeOrder = wasPaid ? 0 : (now.orderid ?? (order ? await order(now.id!) : 0))
    if (feeOrder === undefined) return undefined
    unpaid.value = isGiven(feeOrder) ? { ...now, orderid: feeOrder } : undefined
    // From now on, the user finds the listing among their own. If no list shows unpaid listings, only the draft leads back to the order.
    if (own || leave || !Number(feeOrder)) draft.forget()
    if (payNow(page, feeOrder, { ...fee, plugin: now.plugin ?? fee.plugin }, leave)) return undefined
    return { id: now.id, told: wasPaid && !isNew ? '无需再付款' : told }
  }

  return { publish, unpaid }
}
