import type { World } from './index'
import type { Order } from './orders'
import type { Party } from './people'
import { expireLater } from './points'

export const cents = (amount: unknown) => Math.round(Number(amount || 0) * 100)
export const yuan = (amount: number) => (amount / 100).toFixed(2)

/** `outside` is what the phone's payment services paid; `sales`, `dealer`, `rider` and `matchmaker` are commissions; `store …` is good at that store alone, `vip …` was paid to it in advance. */
export type Account = 'balance' | 'points' | 'sales' | 'dealer' | 'rider' | 'matchmaker' | 'outside' | `store ${string}` | `vip ${string}`

/** A movement of money, in cents, or of points. */
export interface Entry {
  owner: Party
  account: Account
  amount: number
  why: string
  /** What a refund of this order takes back. */
  order?: Order
  isRefund?: boolean
  at: number
}

/** The only way in which money and points move. */
export function post(world: World, owner: Party, account: Account, amount: number, why: string, order?: Order, isRefund = false) {
  if (!amount) return
  const entry = { owner, account, amount, why, order, isRefund, at: world.clock.now }
  world.entries.push(entry)
  if (account === 'points' && amount > 0) expireLater(world, entry)
}

/** A balance is always the sum of its entries. */
export const balance = ({ entries }: World, owner: Party, account: Account) =>
  entries.reduce((sum, entry) => (entry.owner === owner && entry.account === account ? sum + entry.amount : sum), 0)
