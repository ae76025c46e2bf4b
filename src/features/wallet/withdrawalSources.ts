/*
 * Chooses which server requests a withdrawal page uses, by its route and query. `withdrawalSource`
 * returns a pair of functions: `settings` loads the limits and channels, and `apply` submits the
 * withdrawal. Nothing is requested until one of them is called. The member's own balance has other
 * field names, which `balanceSettings` converts, so pages can treat the sources alike.
 */
import { getStored } from '@/platform/storage'
import { ask, type Answer, type AskOptions } from '@/app/request'
import { big } from '@/app/money'
import type { Id } from '@/app/wire'
import type { BalanceCash, WithdrawalFields } from './actions'
import type { WithdrawalSettings } from './withdrawals'

interface WithdrawalQuery {
  /** 1: salesman, 2: rider. */
  type?: string
  /**
   * Sent as `riderid`, and only if `type` is 2.
   */
  id?: string
}

/** The requests for withdrawing one kind of money. */
interface WithdrawalSource {
  settings: () => Promise<{ data: WithdrawalSettings } | undefined>
  /**
   * `options` goes on to `ask` unchanged, so a caller can learn of a lost answer through it.
   */
  apply: (fields: WithdrawalFields, options: AskOptions) => Promise<Answer<{ id?: Id }> | undefined>
}

/** Converts the field names of the balance's settings to those of all other sources. */
export const balanceSettings = ({
  nowmoney,
  lowsetmoney,
  maxsetmoney,
  syssalepercent,
  wechatstatus,
  alipaystatus,
  bankcardstatus,
  ...user_info
}: BalanceCash): WithdrawalSettings => ({
  drawPrice: nowmoney,
  min_money: lowsetmoney,
  max_money: big(maxsetmoney).eq(99999999) ? '0' : maxsetmoney,
  withdrawcharge: syssalepercent,
  payment_set: { we_chat: wechatstatus, alipay: alipaystatus, bank_card: bankcardstatus },
  user_info
})

const ownBalance: WithdrawalSource = {
  settings: async () => {
    // `balanceSettings` destructures `data` and would throw without it, hence `needsData`. A
    // missing answer is passed on as `undefined`.
    const answer = await ask('&p=member&do=getCashWithdrawalSet', {}, { needsData: true })
    return answer && { data: balanceSettings(answer.data) }
  },
  apply: (fields, options) => ask('&p=member&do=cashWithdrawalApply', fields, options)
}

const dealer: WithdrawalSource = {
  settings: () => ask('&p=distribution&do=getCashWithdrawalSet'),
  apply: (fields, options) => ask('&p=distribution&do=cashWithdrawalApply', fields, options)
}

const matchmaker: WithdrawalSource = {
  settings: () => ask('&p=dating&do=getCashWithdrawalSet'),
  apply: (fields, options) => ask('&p=dating&do=cashWithdrawalApply', fields, options)
}

const salesman: WithdrawalSource = {
  settings: () => ask('&p=storesale&do=getCashWithdrawalSet'),
  apply: (fields, options) => ask('&p=storesale&do=cashWithdrawalApply', fields, options)
}

/** The earnings of the merchant's current store. */
function store(): WithdrawalSource {
  // Read once per source, so the settings and the application concern the same store even if the
  // stored choice changes in between.
  const storeid = getStored('checkStoreid')
  return {
    settings: () => ask('&p=store&do=getCashWithdrawalSet', { storeid }),
    apply: (fields, options) => ask('&p=store&do=cashWithdrawalApply', { ...fields, storeid }, options)
  }
}

function rider({ type, id }: WithdrawalQuery): WithdrawalSource {
  // With type 2 and id 7 this gives `{ riderid: 7 }`. For other types it is empty and adds nothing
  // to the requests.
  const own = Number(type) === 2 ? { riderid: id } : {}
  return {
    settings: () => ask('&p=running&do=getCashWithdrawalSet', own),
    // `own` is spread last, so it wins over a field of the same name.
    apply: (fields, options) => ask('&p=running&do=cashWithdrawalApply', { ...fields, ...own }, options)
  }
}

/** The source for the page's route and query. */
export function withdrawalSource(route: string, query: WithdrawalQuery): WithdrawalSource {
  if (route === 'pages/subPages/dealer/withdraw/withdraw') return dealer
  if (route === 'pages/subPages2/blindDate/withdraw') return matchmaker
  if (route === 'pages/subPages/merchant/merchantCash/merchantCash') return store()
  // Unknown routes end here too and get the member's own balance.
  if (route !== 'pagesA/Sendexpress/CustommadeWithdraw/CustommadeWithdraw') return ownBalance
  // A missing type counts as 1, the salesman. Any other number goes to `rider`.
  return Number(query.type ?? 1) === 1 ? salesman : rider(query)
}
