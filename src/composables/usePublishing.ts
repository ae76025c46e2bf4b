import { keepDraft, keptDraft } from '@/app/drafts'
import { confirmed, mayBeDone, noConnection } from '@/app/feedback'
import { bindWhenMissing } from '@/app/phoneRelay'
import type { AskOptions, Response } from '@/app/request'
import { isGiven, isSame, listOf, type Id, type List } from '@/app/wire'
import { payNow, type PaidOrder } from '@/links/cashier'
import { showLoading } from '@/platform/dialogs'
import { replacePage, topPage } from '@/platform/pages'
import { getStored } from '@/platform/storage'
import { useEvent } from './useEvent'
import type { Unpaid, useFormDraft } from './useFormDraft'
import { usePage } from './usePage'

interface Publication<Row> {
  /** What is published, and the page where its owner finds it. */
  what: string
  place: string
  look: () => unknown
  /** Of the listing that the form was opened to change. */
  id?: Id
  /** What the cashier is told of its fee. */
  fee: PaidOrder
  /** The publisher's own listings by pages, and how one of them stands there. */
  own?: {
    list: (page: number) => Promise<{ data: { list?: List<Row>; total?: Id } } | undefined>
    read: (row: Row) => { id: Id; isUnpaid: boolean; orderid?: Id | null }
  }
  /** Orders the fee, where the server doesn't do so by itself. Resolves with 0 where there is none. */
  order?: (id: Id) => Promise<Id | 0 | undefined>
  /** From the form to the page where the listing waits, which then stands below the cashier. Without it the form stays there. */
  leave?: () => unknown
  /** Sends the form once more, after the phone that the server had missed was bound. */
  again: () => unknown
  /** What is said when it is done. */
  told?: string
}

/** What the server made of it. An `orderid` of 0: there is nothing to pay; none: it says nothing of a fee. */
type Released = Partial<Omit<Unpaid, 'sent'>>
type Sending = Required<Pick<AskOptions, 'lost' | 'fail'>>

/**
 * Publishes what a form holds, once, and leads to the cashier for its fee:
 *   const { publish } = usePublishing(draft, { what: '职位', place: '我的招聘', look: openOwnJobs, fee: { plugin: 'recruit' }, own })
 *   const done = await publish(fields, async (id, options) => (await ask(…, { ...fields, id }, options))?.data)
 * Until it is paid for, the same content goes back to the same order, and changed content changes that listing. Whoever gets no answer
 * may look first whether it is there, and is asked before it goes out again. A missing phone is bound on the way. Resolves once there is
 * nothing left to pay.
 */
export function usePublishing<Row>(
  draft: Pick<ReturnType<typeof useFormDraft>, 'key' | 'unpaid' | 'forget'>,
  { what, place, look, id, fee, own, order, leave, again, told = id ? '保存成功' : '发布成功' }: Publication<Row>
) {
  const { page, onShow } = usePage()
  const { unpaid } = draft

  const doubt = `${draft.key}-doubt`
  const settle = () => keepDraft(doubt, undefined)
  async function lookFirst() {
    keepDraft(doubt, 'true')
    if (await confirmed(`没有收到回复，${what}可能已经发布成功。要先去${place}看看吗？`)) look()
  }

  /** The listing among its publisher's own: null when it has gone, nothing when nobody knows. */
  async function find(wanted: Unpaid) {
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

  /** Takes over what has become of the listing elsewhere, and tells whether it is paid for. */
  async function isPaid() {
    const before = unpaid.value
    const found = before && (await find(before))
    if (found === undefined || before !== unpaid.value) return false
    // A listing known by its order alone isn't found any more once that is paid.
    if (found ? !found.isUnpaid : !before!.id) return true
    unpaid.value = found ? { ...before!, id: found.id, orderid: isGiven(found.orderid) ? found.orderid : undefined } : undefined
    return false
  }

  // Coming back to what is paid for would only publish it once more.
  function close() {
    if (!own) draft.forget()
    page.needs = () => false
  }
  useEvent('paid', ({ plugin }) => unpaid.value && plugin === fee.plugin && close())
  useEvent('published', post => isSame(post, unpaid.value?.id) && close())
  // It may also have been paid for from the publisher's list: then this is the place of a new one.
  onShow(async () => {
    if (!(await isPaid()) || page !== topPage()) return
    draft.forget()
    replacePage(page.url)
  })

  async function refused(refusal: Response) {
    settle()
    const session = getStored('norvak_user_token')
    // Where two accounts became one, the page is built anew with what was typed, and its user sends it.
    if ((await bindWhenMissing(refusal)) && session === getStored('norvak_user_token')) void again()
  }

  async function send(release: (options: Sending) => Promise<Released | undefined>, isChange: boolean) {
    if (keptDraft(doubt) && !(await confirmed('上次发布没有收到回复，可能已经成功。确定要再发布一次吗？'))) return undefined
    const done = showLoading(isChange ? '保存中...' : '发布中...', true)
    const released = await release({ lost: isChange ? mayBeDone('保存') : lookFirst, fail: refused })
    done()
    if (released) settle()
    return released
  }

  async function publish(content: unknown, release: (id: Id | undefined, options: Sending) => Promise<Released | undefined>) {
    const sent = JSON.stringify(content)
    const wasPaid = !!unpaid.value?.orderid && (await isPaid())
    let now = unpaid.value
    const isNew = now?.sent !== sent
    if (!now || isNew || !(now.orderid || order)) {
      // Nobody knows yet which listing to change.
      if (own && now && !now.id) return void noConnection()
      const known = now?.id ?? id
      const released = await send(options => release(known, options), !!known)
      if (!released) return undefined
      now = {
        sent,
        id: released.id ?? known,
        orderid: released.orderid ?? now?.orderid,
        plugin: released.plugin ?? now?.plugin
      }
      if (!isSame(now.orderid, 0)) unpaid.value = now
    }
    const due = wasPaid ? 0 : (now.orderid ?? (order ? await order(now.id!) : 0))
    if (due === undefined) return undefined
    unpaid.value = isGiven(due) ? { ...now, orderid: due } : undefined
    // From here on it waits among the publisher's own.
    draft.forget()
    if (payNow(page, due, { ...fee, plugin: now.plugin ?? fee.plugin }, leave)) return undefined
    return { id: now.id, told: wasPaid && !isNew ? '无需再付款' : told }
  }

  return { publish, unpaid }
}
