/*
 * Shows a store's red packet page, hands the packet out, and pays reserved money into a member's
 * store balances. The page and the claim share one key per store, so an earlier claim both fills
 * the form with the old answers and blocks a second one. A claim runs its checks first, then
 * lowers the stock and records the packet. Reserved money is tracked separately, in a set that
 * lives as long as the feature.
 */
import type { StoreListActions } from '@/features/stores/listActions'
import { answered, unanswered } from '../../data/customForm'
import { packetForm, packetPage } from './packetPage'
import { answer, refuse, type Feature } from '../../feature'
import type { Block, Viewer } from '../designed/blocks/block'
import type { World } from '../../world'
import { balance, post, yuan } from '../../world/money'
import { givePacket, takenFrom } from '../../world/packets'
import type { Member } from '../../world/people'
import { storeOf, type Store } from '../../world/stores'
import { storeBlock } from './storefront'

type PacketActions = Pick<StoreListActions, '&p=Im&do=getStoreRedPack' | '&p=halfcard&do=getStoreRedList'>

/**
 * Names the offer under which a packet is recorded. Claiming writes it and takenBy looks it up, as
 * does packetOffer in storeDetail.ts, so the text must stay the same in these places.
 */
const offerOf = ({ sid }: Store) => `store ${sid}`
const takenBy = (world: World, store: Store, member: Member | undefined) => takenFrom(world, offerOf(store), member)

/** The store's red packet page. Members who took the packet see their earlier answers. */
export function storePacketPage(world: World, sid: unknown, { reader, at }: Viewer): Block[] {
  const store = storeOf(world, sid)
  if (!store) throw refuse('这家店铺不存在')
  // Holds the earlier claim if there is one. The form block then carries its id and answers, and
  // otherwise the number 0.
  const taken = takenBy(world, store, reader)
  return [
    { id: 'merchant_information', data: storeBlock(world, store, reader, at) },
    ...packetPage(store),
    {
      id: 'custom_form',
      params: { id: packetForm.id, diyform: { list: packetForm.list } },
      data: (taken ? { formid: taken.id, diyform: { list: answered(packetForm.list, taken.answers) } } : 0) as object
    }
  ]
}

/** Red packet money that stores have reserved for members, in cents. Opening the list of store balances pays it out. */
const putAside = [
  { mid: '1', sid: '1', cut: 800 },
  { mid: '1', sid: '13', cut: 350 },
  { mid: '1', sid: '2', cut: 500 },
  { mid: '12', sid: '6', cut: 1200 }
]

export const storePackets: Feature<PacketActions> = world => {
  // A copy for this world: deleting from the set leaves the shared array whole, so another world
  // starts with the full amounts.
  const waiting = new Set(putAside)
  return {
    '&p=Im&do=getStoreRedPack': ({ fields, member }) => {
      const owner = member({ phone: true })
      const store = storeOf(world, fields.sid)
      const packet = store?.packet
      // The id must match the store's current packet, so a request for a different one is refused
      // like an empty stock.
      if (!store || !packet || packet.id !== fields.id || packet.left < 1) throw refuse('红包已经被领完了')
      if (takenBy(world, store, owner)) throw refuse('您已经领取过了')
      const missing = unanswered(packetForm.list, fields.datas)
      if (missing) throw refuse(`请填写${missing}`)
      // Stands after the checks, so a refused claim uses up no packet. Since at least one was
      // left, the count cannot fall below 0 here.
      packet.left--
      const { cut, full } = packet
      givePacket(world, owner, {
        title: `${store.storename}红包`,
        cut,
        full,
        days: 30,
        where: store.storename,
        store,
        offer: offerOf(store),
        answers: fields.datas
      })
      return answer({}, '领取成功，下单时可用')
    },
    '&p=halfcard&do=getStoreRedList': ({ fields, member }) => {
      const owner = member()
      const found = [...waiting].filter(({ mid }) => mid === owner.mid)
      for (const one of found) {
        // Removed before paying, so opening the list again pays nothing twice. Member '1' first
        // receives 800 + 350 + 500 = 1650 cents across three stores with success 3, and 0 the next
        // time.
        waiting.delete(one)
        post(world, owner, `store ${one.sid}`, one.cut, '商户会员红包')
      }
      // Read after the payments above, so fresh money shows at once. A balance text of "0.00"
      // becomes the number 0 and drops the store from the list.
      const list = world.stores
        .map(({ sid, logo, storename }) => ({ id: sid, logo, storename, balance: yuan(balance(world, owner, `store ${sid}`)) }))
        .filter(one => Number(one.balance) && one.storename.includes(fields.search ?? ''))
      return { list, success: found.length }
    }
  }
}
