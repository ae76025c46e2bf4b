import { refuse } from '../feature'
import type { World } from './index'
import { cancelUnpaid, charge, end, isOver } from './orders'
import type { Member, Party } from './people'
import { openStore } from './stores'
import { simulate, SECOND } from './time'

/** The identity documents of a member or a store. */
export interface Papers {
  state: 'review' | 'passed' | 'refused'
  /** Why the documents were refused. */
  reason?: string
  name: string
  cardnum: string
  phone: string
  pic: string[]
  /** Answers to the platform's additional form, as JSON. */
  datas?: string
}

/** The public badges of a member or a store. */
export const badgesOf = ({ certified, deposit }: Pick<Party, 'certified' | 'deposit'>) => ({
  attestation: certified ? 2 : 0,
  bondflag: Number(!!deposit)
})

const faultOf = (party: Party, { cardnum }: Papers) => {
  if ('sid' in party) return /^[0-9A-Z]{15,18}$/i.test(cardnum) ? undefined : '执照注册号与营业执照不一致，请核对后重新提交'
  return /^\d{17}[\dX]$/i.test(cardnum) ? undefined : '身份证号码有误，请核对后重新提交'
}

/** Submits documents for review. An earlier certification stays valid until the review ends. */
export function submitPapers(world: World, party: Party, papers: Omit<Papers, 'state'>) {
  const mine: Papers = { ...papers, state: 'review' }
  party.papers = mine
  simulate(world, undefined, 20 * SECOND, () => {
    if (party.papers !== mine) return
    mine.reason = faultOf(party, mine)
    mine.state = mine.reason ? 'refused' : 'passed'
    party.certified = !mine.reason
    if (party.certified && 'sid' in party && party.application === 'uncertified') openStore(world, party)
  })
}

/** Orders a deposit. Earlier unpaid orders for the same deposit are cancelled, so that nobody pays twice. */
export function orderDeposit(world: World, payer: Member, depositor: Party, price: number) {
  if (depositor.deposit) throw refuse('保证金已缴纳，无需重复缴纳')
  cancelUnpaid(world, order => order.depositor === depositor)
  return charge(world, payer, { plugin: 'attestation', title: '诚信保证金', price, depositor }, () => void (depositor.deposit = true))
}

/** Refunds a deposit to the member who paid it. */
export function returnBond(world: World, depositor: Party) {
  depositor.deposit = false
  for (const order of world.orders) if (order.depositor === depositor && order.paidAt && !isOver(order)) end(world, order, 7)
}
