/*
 * Answers the app's requests about balances, points, gifts and withdrawals. Money is counted in
 * cents inside: `cents` reads it from the fields and `yuan` writes it into answers, while points
 * stay plain whole numbers. The handlers keep no state of their own but read and change the
 * `world` they close over. A failed check throws `refuse`, so the checks stand before the call
 * that moves anything. The withdrawals of the different accounts share `settingsOf` and `apply`,
 * and differ only in the owner and the account they pass.
 */
import dayjs from 'dayjs'
import type { BackOfficeActions } from '@/features/merchant/actions'
import type { WalletActions } from '@/features/wallet/actions'
import { answer, paged, refuse, type Call, type Feature, type Fields } from '../../feature'
import type { World } from '../../world'
import { salesman } from '../../world/distribution'
import { balance, cents, post, yuan, type Account } from '../../world/money'
import { place } from '../../world/orders'
import { memberOf, type Member, type Party } from '../../world/people'
import { endsSoon, pointBatches } from '../../world/points'
import { when } from '../../world/time'
import { takeTransfer, transfer } from '../../world/transfers'
import { afterFee, withdrawalTerms, withdrawMoney, type Withdrawal } from '../../world/withdrawals'

/**
 * Sums in cents, in rising order. `bonusFor` takes the last step that fits, so a step out of order
 * would give the wrong bonus.
 */
const bonuses = [
  { full: 2000, more: 0 },
  { full: 5000, more: 0 },
  { full: 10000, more: 500 },
  { full: 20000, more: 1500 },
  { full: 50000, more: 5000 },
  { full: 100000, more: 12000 }
]
/**
 * A top-up of 15000 passes the step of 10000 but not that of 20000, so it earns 500. A sum under
 * 2000 fits no step and earns 0.
 */
const bonusFor = (sum: number) => bonuses.findLast(({ full }) => sum >= full)?.more ?? 0

/** Fees for gifts: a percentage for money from a balance, and a fixed sum for stores. Gifts of points are free. */
const GIFT_PERCENT = 1
const STORE_FEE = 100
/** The least amount that must stay in a store's balance. */
const RESERVE = 5000

/**
 * Titles for withdrawals by members. A store's withdrawal also uses the account `balance`, so
 * `asRecord` gives it a title of its own.
 */
const titles: Partial<Record<Account, string>> = {
  balance: '余额提现',
  sales: '业务员佣金提现',
  dealer: '分销佣金提现',
  rider: '骑手佣金提现',
  matchmaker: '红娘佣金提现'
}
/**
 * The app expects these numbers as text; `asRecord` converts them.
 */
const states = { review: 1, paid: 2, refused: 3 }

/**
 * Cuts the list with `paged` and renames its total, because these lists report it as `pagetotal`.
 */
const pages = <T>(list: T[], fields: Fields) => {
  const { list: shown, total: pagetotal } = paged(list, fields)
  return { list: shown, pagetotal }
}

/**
 * Compares owners by identity and puts the entry added last first. `toReversed` works on the
 * filtered copy, so the world's entries keep their order.
 */
const ledger = ({ entries }: World, owner: Party, account: Account) =>
  entries.filter(entry => entry.owner === owner && entry.account === account).toReversed()

/** The member's fees for the member card in this month. */
const cardFees = ({ orders, clock }: World, owner: Member) =>
  orders.reduce((sum, { buyer, paidAt, plugin, seller, price, bill }) => {
    // `isSame` with `month` compares the year too, so the same month of last year doesn't count.
    if (buyer !== owner || !paidAt || !dayjs(paidAt).isSame(clock.now, 'month')) return sum
    // An order for the card itself has no seller and counts with its whole price. Any other order
    // counts only with the part of its bill that is for a card.
    return sum + (['opencard', 'halfcard'].includes(plugin) && !seller ? price : (bill.card ?? 0))
  }, 0)

const payoutOf = ({ profile }: Member) => ({
  realname: profile.realname,
  alipay: profile.alipay,
  bank_username: profile.bank_username,
  bank_name: profile.bank_name,
  card_number: profile.card_number
})

/**
 * These two actions are typed with the back office but are handled here, because they share
 * `settingsOf` and `apply` with the other withdrawals.
 */
type StoreWithdrawals = Pick<BackOfficeActions, '&p=store&do=getCashWithdrawalSet' | '&p=store&do=cashWithdrawalApply'>

export const wallet: Feature<WalletActions & StoreWithdrawals> = world => {
  // Sends a gift from the calling member to the member in `getmid`. Both kinds of gift pass the
  // same checks and then go to `transfer`; they differ in the unit of the amount and in the fee.
  const give = (call: Call<Fields>, account: 'balance' | 'points') => {
    const from = call.member()
    const to = memberOf(world, call.fields.getmid)
    if (!to) throw refuse('没有找到这位用户')
    const { paypassword } = from.profile
    // This must come before the comparison. With no password set, a request without `pwd` would
    // otherwise compare undefined with undefined and pass.
    if (!paypassword) throw refuse('您还没有设置支付密码，请先设置')
    if (call.fields.pwd !== paypassword) throw refuse('支付密码不正确')
    const amount = account === 'points' ? Number(call.fields.credit) : cents(call.fields.credit)
    // Refuses fractions of points, and also text that isn't a number, since NaN isn't an integer.
    if (!Number.isInteger(amount)) throw refuse('只能转赠整数积分')
    // The fee is rounded to whole cents: a gift of 1000 cents has a fee of 10, and one of 120
    // cents has a fee of 1.
    transfer(world, { from, to, account, amount, fee: account === 'balance' ? Math.round((amount * GIFT_PERCENT) / 100) : 0 })
    return {}
  }

  // `by` is the person whose payout details are shown. Its default is right only when the owner is
  // a member, so the handler for stores must pass the clerk.
  const settingsOf = (owner: Party, account: Account, by = owner as Member) => ({
    drawPrice: yuan(balance(world, owner, account)),
    min_money: yuan(withdrawalTerms.min),
    max_money: yuan(withdrawalTerms.max),
    withdrawcharge: withdrawalTerms.percent,
    payment_set: { we_chat: '1', alipay: '1', bank_card: '1', balance: '1' },
    user_info: payoutOf(by)
  })
  // Takes the sum in yuan from the form and answers with the id of the new withdrawal. `by` is
  // passed for stores, where the person who asks isn't the owner.
  const apply = (owner: Party, account: Account, { sapplymoney, payment_type }: Fields, by?: Member) => ({
    id: withdrawMoney(world, owner, account, cents(sapplymoney), String(payment_type), by).id
  })

  // `amount` is what was asked for and `real` is what is paid out after the fee. Only stores have
  // a `sid`, which tells the two kinds of owner apart.
  const asRecord = ({ id, owner, account, amount, real, channel, state, reason, at }: Withdrawal) => ({
    id,
    title: 'sid' in owner ? '店铺余额提现' : titles[account],
    money: yuan(amount),
    realmoney: yuan(real),
    payment_type: channel,
    status: String(states[state]),
    reason,
    createtime: when(at)
  })

  return {
    '&p=member&do=rechargePage': ({ member }) => ({
      credit: yuan(balance(world, member(), 'balance')),
      activity: bonuses.map(({ full, more }) => ({ kilometre: String(full / 100), kilmoney: String(more / 100) })),
      norecharge: 0,
      diymoney: '0',
      nowithdrawals: 0,
      transfer: 0,
      transferstatus: 1,
      storered: 1
    }),
    '&p=member&do=rechargeOrder': ({ fields, member }) => {
      const buyer = member()
      const price = cents(fields.money)
      // Written as a negation so that NaN is refused too; `price <= 0` would let it through.
      if (!(price > 0)) throw refuse('请输入正确的充值金额')
      const order = place(world, buyer, {
        plugin: 'member',
        title: '余额充值',
        price,
        // Nothing is credited when the order is placed, only when it is paid. The sum and its
        // bonus become two entries, so the member sees them apart in the ledger.
        onPaid() {
          post(world, buyer, 'balance', price, '余额充值')
          post(world, buyer, 'balance', bonusFor(price), '充值赠送')
        }
      })
      return { orderid: order.id, plugin: order.plugin }
    },
    '&p=member&do=creditRecord': ({ fields, member }) => {
      const own = member()
      const ofPoints = Number(fields.type) === 1
      // Points are shown as they are; only money goes through `yuan`.
      const changes = ledger(world, own, ofPoints ? 'points' : 'balance').map(({ amount, why, at }) => ({
        num: ofPoints ? amount : yuan(amount),
        remark: why,
        createtime: when(at)
      }))
      // The ledger of the balance needs just the page. The rest of the answer is for points and
      // the card fees of this month.
      if (!ofPoints) return pages(changes, fields)
      const fees = cardFees(world, own)
      return {
        ...pages(changes, fields),
        mycredit: balance(world, own, 'points'),
        set: { nksign: '1', consumption: '1' },
        transferstatus: 1,
        monfee: fees / 100,
        allmoufee: yuan(fees),
        ruledetail: '会员卡费在开通或续费时一次付清。\n有效期内享受会员价、折扣和专属礼包，到期后不会自动扣费。'
      }
    },
    '&p=halfcard&do=getStoreRedRecord': ({ fields, member }) => {
      // Each store has an account of its own for a member, named by the store's id.
      const changes = ledger(world, member(), `store ${fields.id}`)
      return pages(
        changes.map(({ amount, why, at }) => ({ changenum: yuan(amount), remark: why, createtime: when(at) })),
        fields
      )
    },
    '&p=Member&do=rdCreditRecord': ({ fields, member }) => {
      const { now } = world.clock
      const status = Number(fields.status)
      // Status 3 gives batches that end soon and status 1 gives those used up. These two are
      // decided first, because the last line handles only batches with points left.
      const found = pointBatches(world, member()).filter(batch => {
        if (status === 3) return endsSoon(world, batch)
        if (status === 1) return !batch.left
        // The comparisons bind before `===`, so status 0 keeps batches that are still valid and
        // any other status keeps expired ones. A batch with 5 points left that ended yesterday
        // gives `false === false` for status 2 and is listed.
        return batch.left > 0 && batch.until > now === (status === 0)
      })
      return pages(
        found.toReversed().map(({ entry, left, until }) => ({
          getremark: entry.why,
          endtime: dayjs(until).format('YYYY-MM-DD'),
          creditnumber: entry.amount,
          supcreditnum: left
        })),
        fields
      )
    },

    '&p=Im&do=getMemberList': ({ fields, member }) => {
      const own = member()
      // An empty search matches every nickname, so the first 20 other members are listed. An id or
      // a phone number must match completely.
      const search = fields.search?.trim() ?? ''
      return world.members
        .filter(one => one !== own && (one.nickname.includes(search) || one.mid === search || one.mobile === search))
        .slice(0, 20)
        .map(({ mid, avatar, nickname }) => ({ id: mid, avatar, nickname }))
    },
    '&p=Member&do=integralPage': ({ member }) => ({
      mycredit: balance(world, member(), 'points'),
      record: 1,
      integralsxf: '',
      hidepwd: 0
    }),
    // `record: 0` hides the list of gifts, because the balance's ledger contains gifts of money.
    '&p=member&do=balancePage': ({ member }) => ({
      mycredit: yuan(balance(world, member(), 'balance')),
      record: 0,
      integralsxf: String(GIFT_PERCENT),
      hidepwd: 0
    }),
    '&p=Member&do=integralApi': call => give(call, 'points'),
    '&p=member&do=balanceApi': call => give(call, 'balance'),
    '&p=Member&do=creditGiftRocord': ({ fields, member }) => {
      const own = member()
      const sent = Number(fields.type) === 1
      // `type` 1 lists the gifts the member sent, and any other value lists those received. Gifts
      // of money are left out.
      const found = world.transfers.filter(({ account, from, to }) => account === 'points' && (sent ? from : to) === own).toReversed()
      return pages(
        found.map(({ id, amount, from, to, at, waits }) => {
          // `from` can be a store in general. The cast relies on the filter above, since in these
          // handlers only members send points.
          const { avatar, nickname } = sent ? to : (from as Member)
          return { id, creditnum: amount, avatar, nickname, sendtime: when(at), status: Number(!waits) }
        }),
        fields
      )
    },
    '&p=Member&do=getCreditGift': ({ fields, member }) => {
      const own = member()
      // The receiver is part of the search, so nobody can take a gift meant for another member by
      // its id.
      const found = world.transfers.find(one => one.id === fields.id && one.to === own)
      if (!found) throw refuse('转赠不存在')
      takeTransfer(world, found)
      return answer({}, '领取成功')
    },

    '&p=Im&do=storeBalancePage': call => ({
      nowmoney: yuan(Math.max(0, balance(world, call.store([1, 3]), 'balance') - RESERVE)),
      givecommission: yuan(STORE_FEE),
      givemax: '500.00',
      givemin: '1.00'
    }),
    '&p=Im&do=storeBalanceApi': call => {
      const from = call.store([1, 3])
      const to = memberOf(world, call.fields.mid)
      const amount = cents(call.fields.balance)
      if (!to) throw refuse('没有找到这位用户')
      // Limits in cents, matching `givemin` and `givemax` of the page.
      if (amount < 100 || amount > 50000) throw refuse('最多可转赠500.00元，最少可转赠1.00元')
      // The fee is paid on top and the reserve must remain. A gift of 1000 needs 1000 + 100 +
      // 5000, so a balance of exactly 6100 is enough.
      if (amount + STORE_FEE > balance(world, from, 'balance') - RESERVE) throw refuse('店铺余额不足')
      // `by` keeps the clerk who sent the gift, because `from` is the store; the list of gifts
      // shows that name as `doname`.
      transfer(world, { from, to, by: call.member(), account: 'balance', amount, fee: STORE_FEE })
      return answer({}, '转赠成功')
    },
    '&p=Im&do=storeBalanceList': call => {
      const store = call.store([1, 3])
      const { list, total: totalpage } = paged(world.transfers.filter(({ from }) => from === store).toReversed(), call.fields)
      return {
        totalpage,
        list: list.map(({ to, by, at, amount, fee }) => ({
          avatar: to.avatar,
          nickname: to.nickname,
          doname: by?.nickname,
          createtime: when(at),
          givebalance: yuan(amount),
          givecommission: yuan(fee)
        }))
      }
    },

    '&p=pay&do=calculationCash': ({ fields }) => ({ realmoney: yuan(afterFee(cents(fields.money), Number(fields.percent) || 0)) }),
    '&p=storesale&do=getCashWithdrawalSet': call => settingsOf(salesman(world, call.member()), 'sales'),
    '&p=storesale&do=cashWithdrawalApply': call => apply(salesman(world, call.member()), 'sales', call.fields),
    '&p=store&do=getCashWithdrawalSet': call => settingsOf(call.store([1, 3]), 'balance', call.member()),
    '&p=store&do=cashWithdrawalApply': call => apply(call.store([1, 3]), 'balance', call.fields, call.member()),
    '&p=running&do=getCashWithdrawalSet': call => settingsOf(call.member(), 'rider'),
    '&p=running&do=cashWithdrawalApply': call => apply(call.member(), 'rider', call.fields),
    '&p=dating&do=getCashWithdrawalSet': call => settingsOf(call.member(), 'matchmaker'),
    '&p=dating&do=cashWithdrawalApply': call => apply(call.member(), 'matchmaker', call.fields),
    '&p=distribution&do=getCashWithdrawalSet': call => settingsOf(call.member(), 'dealer'),
    '&p=distribution&do=cashWithdrawalApply': call => apply(call.member(), 'dealer', call.fields),
    '&p=member&do=getCashWithdrawalSet': ({ member }) => {
      // This page reads flat fields with other names, so it can't use `settingsOf`.
      const own = member()
      return {
        ...payoutOf(own),
        nowmoney: yuan(balance(world, own, 'balance')),
        lowsetmoney: yuan(withdrawalTerms.min),
        maxsetmoney: yuan(withdrawalTerms.max),
        syssalepercent: withdrawalTerms.percent,
        wechatstatus: 1,
        alipaystatus: 1,
        bankcardstatus: 1
      }
    },
    '&p=member&do=cashWithdrawalApply': call => apply(call.member(), 'balance', call.fields),
    '&p=member&do=cashWithdrawalList': ({ fields, member }) => {
      const own = member()
      // Filters by the person who asked, not by the owner, so a withdrawal from a store's balance
      // is listed for the clerk who requested it.
      const { list, total } = paged(world.withdrawals.filter(({ by }) => by === own).toReversed(), fields)
      return { list: list.map(asRecord), total }
    }
  }
}
