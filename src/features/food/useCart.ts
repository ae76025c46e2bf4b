import { events } from '@/app/events'
import { confirmed, showSuccess } from '@/app/feedback'
import { ask } from '@/app/request'
import { isSame, listOf, type Id, type List } from '@/app/wire'
import { useEvent } from '@/composables/useEvent'
import { usePage } from '@/composables/usePage'
import { useRecord } from '@/composables/useRecord'
import { getStored } from '@/platform/storage'
import { findLine, linesOf, withQuantityChanged, type NewLine, type StoreCart } from './cart'
import type { Dish } from './dishes'

type CartAnswer = { list?: List<StoreCart> }

/**
 * The member's food cart, which is stored on the server. It is reloaded whenever the page is shown, and after each change.
 * Quantities change at once, and back if the server refuses. The exact amounts follow once no change is pending.
 */
export function useCart() {
  const { page, onShow } = usePage()
  let edition = 0
  let writing = 0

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
  async function change(send: () => Promise<{ data: unknown } | undefined>) {
    writing++
    edition++
    const answer = await send()
    writing--
    if (answer) events.emit('cartChanged', answer.data)
    else load()
    return !!answer
  }

  const cartOf = (sid: Id | undefined) => carts.value?.find(cart => isSame(cart.sid, sid))

  /** Sets the quantity of a line, or adds the line. */
  async function set(sid: Id | undefined, line: NewLine, num: number) {
    const { goodid, specid, specs } = line
    const item = { goodid, specid: specid || '0' }
    const by = num - Number(findLine(cartOf(sid), line)?.num ?? 0)
    const show = (more: number) => (carts.value = withQuantityChanged(carts.value!, sid!, line, more))
    const hasLoaded = !!carts.value
    if (hasLoaded) show(by)
    const isDone = await change(() =>
      Math.abs(by) === 1
        ? ask('&p=citydelivery&do=addShopCart', {}, { query: { ...item, specs: specs ?? '', addtype: by > 0 ? 1 : 0 } })
        : ask('&p=citydelivery&do=changeShopCart', { ...item, num, ...(specs && { specs }) })
    )
    if (!isDone && hasLoaded) show(-by)
    return isDone
  }

  return {
    carts,
    record,
    cartOf,
    set,
    /** Adds or removes a dish without sizes or extras. The cart may still have it in a size that is no longer sold. */
    addDish(sid: Id | undefined, { id: goodid, name, picture: thumb, price }: Dish, by: number) {
      const cart = cartOf(sid)
      const line = findLine(cart, { goodid }) ?? linesOf(cart).find(one => by < 0 && isSame(one.goodid, goodid))
      return set(sid, line ?? { goodid, name, thumb, price }, Number(line?.num ?? 0) + by)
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
