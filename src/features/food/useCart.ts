import { events } from '@/app/events'
import { confirmed, showSuccess } from '@/app/feedback'
import { ask } from '@/app/request'
import { listOf, type Id, type List } from '@/app/wire'
import { useEvent } from '@/composables/useEvent'
import { usePage } from '@/composables/usePage'
import { useRecord } from '@/composables/useRecord'
import { getStored } from '@/platform/storage'
import { findLine, withQuantityChanged, type CartItem, type StoreCart } from './cart'

type CartAnswer = { list?: List<StoreCart> }

/**
 * The member's food cart, which is stored on the server. It is reloaded whenever the page is shown, and after each change.
 * Quantities change as soon as the server confirms. Amounts follow once no change is pending.
 */
export function useCart() {
  const { page, onShow } = usePage()
  let edition = 0
  let writing = 0
  /** How many of a cart line are being removed right now. Prevents removing more than the cart holds. */
  const removing = new Map<string, number>()

  const record = useRecord(
    async (): Promise<{ data: CartAnswer } | undefined> => {
      const mine = edition
      // Guests have no cart, and the request would ask them to log in.
      const answer = getStored('norvak_user_token') ? await ask('&p=citydelivery&do=cartinfo', {}, { quiet: true }) : { data: {} }
      // Ignores responses to requests from before the latest change. That change reloads the cart.
      return mine === edition || !answer ? answer : { data: { list: carts.value } }
    },
    {
      read: ({ list }: CartAnswer) => listOf(list).map(cart => ({ ...cart, cartinfo: cart.cartinfo ?? { totalmoney: 0, totalnum: 0 } })),
      now: false
    }
  )
  const carts = record.record
  const load = () => void (writing || record.reload())
  onShow(load)
  useEvent('cartChanged', () => page.shown && load())

  /** Sends a change. Resolves to whether it succeeded. */
  async function change(send: () => Promise<{ data: unknown } | undefined>, done?: () => void) {
    writing++
    edition++
    const answer = await send()
    writing--
    if (answer) {
      done?.()
      events.emit('cartChanged', answer.data)
    } else load()
    return !!answer
  }

  const cartOf = (sid: Id | undefined) => carts.value?.find(cart => String(cart.sid) === String(sid))

  /** Adds or removes one. */
  async function step(sid: Id | undefined, { goodid, specid, specs }: CartItem, by: 1 | -1) {
    const item = { goodid, specid: specid || '0', specs: specs ?? '' }
    const key = Object.values(item).join()
    const gone = removing.get(key) ?? 0
    const cart = cartOf(sid)
    if (by < 0 && gone >= Number(findLine(cart, item)?.num ?? 0)) return false
    if (by < 0) removing.set(key, gone + 1)
    const isDone = await change(
      () => ask('&p=citydelivery&do=addShopCart', {}, { query: { ...item, addtype: by > 0 ? 1 : 0 } }),
      () => (carts.value = carts.value?.map(one => (String(one.sid) === String(sid) ? withQuantityChanged(one, item, by) : one)))
    )
    if (by < 0) removing.set(key, removing.get(key)! - 1)
    return isDone
  }

  return {
    carts,
    record,
    cartOf,
    step,
    /** Sets the quantity. The user has typed it or tapped plus or minus. */
    async set(sid: Id | undefined, item: CartItem, num: number) {
      const now = Number(findLine(cartOf(sid), item)?.num ?? 0)
      if (Math.abs(num - now) === 1) return step(sid, item, num > now ? 1 : -1)
      const { goodid, specid, specs } = item
      return change(() => ask('&p=citydelivery&do=changeShopCart', { goodid, specid: specid || 0, num, ...(specs && { specs }) }))
    },
    /** Asks for confirmation first. Without `sid`, empties the carts of all stores. */
    async clear(question: string, sid?: Id) {
      if (!(await confirmed(question))) return
      if (await change(() => ask('&p=citydelivery&do=deteShopCart', {}, { query: sid === undefined ? {} : { sid } })))
        showSuccess(sid === undefined ? '清空成功' : '移除成功')
    }
  }
}

export type Cart = ReturnType<typeof useCart>
