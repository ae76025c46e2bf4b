import type { World } from './index'
import type { Order } from './orders'
import type { Party } from './people'
import { expireLater } from './points'

export const cents = (amount: unknown) => Math.round(Number(amount || 0) * 100)
export const yuan = (amount: number) => (amount / 100).toFixed(2)

/**
 * `outside`: paid with the phone's payment services. `sales`, `dealer`, `rider`, `matchmaker`: earnings from that role.
 * `store ID`: red-packet money for that store. `vip ID`: credit that a customer has prepaid at that store.
 */
export type Account = 'balance' | 'points' | 'sales' | 'dealer' | 'rider' | 'matchmaker' | 'outside' | `store ${string}` | `vip ${string}`

/** A movement of money, in cents, or of points. */
export interface Entry {
  owner: Party
  account: Account
  amount: number
  why: string
  /** Refunding this order reverses the entry. */
  order?: Order
  isRefund?: boolean
  at: number
}

/** Adds an entry to an account. All money and points move through this function. */
export function post(world: World, owner: Party, account: Account, amount: number, why: string, order?: Order, isRefund = false) {
  if (!amount) return
  const entry = { owner, account, amount, why, order, isRefund, at: world.clock.now }
  world.entries.push(entry)
  if (account === 'points' && amount > 0) expireLater(world, entry)
}

export const balance = ({ entries }: World, owner: Party, account: Account) =>
  entries.reduce((sum, entry) => (entry.owner === owner && entry.account === account ? sum + entry.amount : sum), 0)
