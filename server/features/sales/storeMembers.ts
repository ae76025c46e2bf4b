/*
 * Serves the credit that customers hold at a store: the list of cards, deductions by managers and
 * the record of changes. `cardOf` resolves a card's id first, because the caller's rights can be
 * checked only once the store is known. List and record both use the member's account that
 * `creditAt` names for the store.
 */
import type { StoreMemberActions } from '@/features/sales/memberActions'
import { answer, paged, refuse, type Feature } from '../../feature'
import type { World } from '../../world'
import { balance, cents, yuan } from '../../world/money'
import { creditAt, spendCredit } from '../../world/storeMembers'
import type { Member } from '../../world/people'
import { isManager, managers, staff, storeOf, storeOfClerk, type Store } from '../../world/stores'
import { when } from '../../world/time'

/** A card's id consists of the store's and the member's ids. */
function cardOf(world: World, vipid = '') {
  // '2-12' is member 12 of store 2. A missing id matches no card and is refused like an unknown
  // one.
  const [sid, mid] = vipid.split('-')
  const store = storeOf(world, sid)
  const card = store?.members?.find(({ member }) => member.mid === mid)
  if (!store || !card) throw refuse('会员不存在')
  return { store, ...card }
}

export const storeMembers: Feature<StoreMemberActions> = world => {
  const cardsOf = (store: Store, holder?: Member) =>
    (store.members ?? [])
      .filter(({ member }) => !holder || member === holder)
      .map(({ member, plan }) => ({
        id: `${store.sid}-${member.mid}`,
        sid: store.sid,
        avatar: member.avatar,
        nickname: member.nickname,
        logo: store.logo,
        storename: store.storename,
        typename: plan,
        balance: yuan(balance(world, member, creditAt(store)))
      }))

  return {
    '&p=storevip&do=storeVipList': call => {
      const own = call.member()
      // Type '0' shows customers their own cards from all stores; any other value requires staff
      // rights and lists the store's customers.
      const store = call.fields.type === '0' ? undefined : call.store(staff)
      const cards = store ? cardsOf(store) : world.stores.flatMap(one => cardsOf(one, own))
      return { ...paged(cards, call.fields), allnum: cards.length, clerkstatus: Number(!store || isManager(store, own)) }
    },
    '&p=storevip&do=storeVipCharging': call => {
      const { vipid, money, remark } = call.fields
      const { store, member } = cardOf(world, vipid)
      storeOfClerk(world, call.member(), store.sid, managers)
      spendCredit(world, member, store, cents(money), remark || '到店消费')
      return answer({}, '扣费成功')
    },
    '&p=storevip&do=storeVipRecord': call => {
      const { store, member } = cardOf(world, call.fields.vipid)
      if (member !== call.member()) storeOfClerk(world, call.member(), store.sid, staff)
      // The running sum relies on `world.entries` being in time order: 80.10 and then -10.10 give
      // the balances 80.10 and 70.00.
      let left = 0
      const changes = world.entries
        .filter(({ owner, account }) => owner === member && account === creditAt(store))
        .map(({ why, at, amount }) => {
          left += amount
          return { remark: why, createtime: when(at), changeprice: yuan(amount), balance: yuan(left) }
        })
      // Reversed only after the sums are done, so that page 1 starts with the newest change.
      const { list, total } = paged(changes.reverse(), call.fields)
      return { list, totalpage: total }
    }
  }
}
