import { refuse } from '../feature'
import type { World } from './index'
import { balance, post, type Account } from './money'
import { charge } from './orders'
import type { Member } from './people'
import type { Store } from './stores'

/** A member who has paid a store in advance. */
export interface StoreMember {
  member: Member
  /** The plan that was bought last. */
  plan: string
}

export const creditAt = (store: Store): Account => `vip ${store.sid}`

/** Sells a prepaid plan. The member can spend its price at the store. */
export const buyMembership = (world: World, member: Member, store: Store, { name, price }: { name: string; price: number }) =>
  charge(world, member, { plugin: 'storevip', title: `${store.storename} ${name}`, price, seller: store }, () => {
    const known = store.members?.find(one => one.member === member)
    if (known) known.plan = name
    else store.members = [{ member, plan: name }, ...(store.members ?? [])]
    post(world, member, creditAt(store), price, `充值 ${name}`)
  })

/** Deducts a purchase from the member's credit at the store. */
export function spendCredit(world: World, member: Member, store: Store, amount: number, why: string) {
  if (!(amount > 0)) throw refuse('请输入正确的扣费金额')
  if (amount > balance(world, member, creditAt(store))) throw refuse('会员余额不足')
  post(world, member, creditAt(store), -amount, why)
}
