/*
 * Checks the pure functions behind the gift and withdrawal forms: costs, limits, the first fault
 * to show, and the texts built from them. One set of settings, `offer`, and the channels derived
 * from it serve most withdrawal tests, which override single fields by spreading. Amounts are
 * strings, as the forms and the server supply them.
 */
import { expect, test } from 'vitest'
import { giftCost, giftFault, giftQuestion, lacksPassword, transferCost } from './gifts'
import { balanceSettings } from './withdrawalSources'
import { channelsOf, payoutFault, payoutFields, termsText, wholeSum, withdrawalFault, type WithdrawalSettings } from './withdrawals'

// 0.5 percent of 1 is 0.005, which rounds up to 0.01. An empty amount or rate counts as 0.
test.each([
  ['10', '1.5', '0.15', '10.15'],
  ['1', '0.5', '0.01', '1.01'],
  ['0.1', '200', '0.2', '0.3'],
  ['12', '', '0', '12'],
  ['', '1.5', '0', '0']
])('a gift of %s with a fee of %s percent costs a fee of %s, in total %s', (amount, percent, fee, total) => {
  expect(giftCost(amount, percent)).toEqual({ fee, total })
})

// 0.2 plus 0.1 has to give exactly 0.3, which plain floating-point numbers would miss.
test('a store pays no fee without an amount', () => {
  expect([transferCost('10', '1.5'), transferCost('0.2', '0.1'), transferCost('', '1.5')]).toEqual(['11.5', '0.3', '0'])
})

test('the form for gifts shows only the first missing field', () => {
  const receiver = { id: '2' }
  expect(giftFault({ amount: '', password: '' }, '请输入转赠积分', true)).toBe('请选中要转赠的对象')
  expect(giftFault({ receiver, amount: '', password: '' }, '请输入转赠积分', true)).toBe('请输入转赠积分')
  expect(giftFault({ receiver, amount: '1', password: '' }, '', true)).toBe('请输入支付密码')
  expect(giftFault({ receiver, amount: '1', password: '' }, '', false)).toBeUndefined()
})

const words = { money: '余额', inReview: false }
const offer: WithdrawalSettings = {
  drawPrice: '80.50',
  min_money: '1',
  max_money: '0',
  payment_set: { we_chat: '0', alipay: '1', bank_card: '1', balance: '0' }
}
/**
 * `channelsOf` keeps its own fixed order, so Alipay comes before the bank card once the two
 * disabled channels are filtered out.
 */
const [alipay, bank] = channelsOf(offer, words)

test('shows only the available withdrawal channels, with neutral names during an app review', () => {
  expect([alipay!.type, bank!.type]).toEqual(['1', '3'])
  expect(channelsOf(offer, { ...words, inReview: true }).map(({ title }) => title)).toEqual(['渠道1', '渠道2账户'])
  expect(channelsOf({ payment_set: [] }, words)).toEqual([])
})

// Both 0 and 999999999 mean no limit, so the whole 80.50 is offered, printed as 80.5. A limit of
// 50 lowers the amount and explains why.
test.each([
  ['0', { amount: '80.5' }],
  ['50', { text: '单次最大可提现金额为50', amount: '50' }],
  ['999999999', { amount: '80.5' }]
])('withdrawing everything with a maximum of %s', (max_money, told) => expect(wholeSum({ ...offer, max_money })).toEqual(told))

const account = { bank_username: '林', bank_name: '湖畔银行' }
// The rows follow the order of the checks: amount, balance, limit, channel, then the channel's
// fields in turn. Card numbers of 13 to 25 characters pass, so 12 and 26 mark the edges.
test.each([
  ['', alipay, {}, '请输入提现金额'],
  ['80.51', alipay, {}, '可提现金额不足'],
  ['60', alipay, {}, '单次最大可提现金额为50'],
  ['20', undefined, {}, '请选择提现的渠道'],
  ['20', alipay, { realname: '林' }, '请输入支付宝账号'],
  ['20', alipay, { alipay: 'a' }, '请输入真实姓名'],
  ['20', bank, { ...account, card_number: '1'.repeat(12) }, '输入的卡号不合法'],
  ['20', bank, { ...account, card_number: '1'.repeat(13) }, undefined],
  ['20', bank, { ...account, card_number: '1'.repeat(25) }, undefined],
  ['20', bank, { ...account, card_number: '1'.repeat(26) }, '输入的卡号不合法'],
  ['0', alipay, { alipay: 'a', realname: '林' }, undefined]
])('checks a withdrawal of "%s" (case %#)', (amount, channel, payout, text) => {
  expect(withdrawalFault(amount, channel, payout, { ...offer, max_money: '50' })?.text).toBe(text)
})

// The minimum itself is enough: 1.00 equals the `min_money` of 1, and only less is refused.
test('the payout after the fee has its own minimum', () => {
  expect(payoutFault('0.99', offer)).toBe('最低实得金额不能小于1元,当前实得金额0.99元')
  expect(payoutFault('1.00', offer)).toBeUndefined()
})

test('sends only the account fields of the chosen channel', () => {
  const payout = { ...account, card_number: '1', realname: '', alipay: 'a' }
  expect(payoutFields(alipay!, payout)).toEqual({ realname: '', alipay: 'a' })
  expect(payoutFields(bank!, payout)).toEqual({ ...account, card_number: '1', realname: '' })
})

// The balance's settings write "no maximum" as 99999999, one digit shorter than the value in
// `withdrawals.ts`. `balanceSettings` turns it into 0, which `termsText` leaves out.
test('the terms mention a maximum only if there is one', () => {
  const record = { nowmoney: '20', lowsetmoney: '5', maxsetmoney: '99999999', syssalepercent: '0' }
  expect(termsText(balanceSettings(record))).toBe('实得金额5元起')
  expect(termsText(balanceSettings({ ...record, maxsetmoney: '100', syssalepercent: '0.6' }))).toBe(
    '实得金额5元起，单次最高提现金额100元，提现手续费0.6%'
  )
})

// Fees in yuan keep two decimals, so 0.10 isn't shortened to 0.1.
test('the confirmation of a gift mentions the fee only if there is one', () => {
  const form = { receiver: { id: '2', nickname: '豆豆妈' }, amount: '10', password: '' }
  expect(giftQuestion(form, '元', '0.10')).toBe('是否确认向豆豆妈转赠10元？另付手续费0.10元。')
  expect(giftQuestion(form, '积分', '0')).toBe('是否确认向豆豆妈转赠10积分？')
})

// The pattern needs a word for "not" or "first" directly before the phrase for setting the
// password, so a wrong password doesn't match.
test.each([
  ['您还没有设置支付密码，请先设置', true],
  ['支付密码不正确', false],
  [undefined, false]
])('the refusal "%s" offers to set a payment password: %s', (refusal, asks) => expect(lacksPassword(refusal)).toBe(asks))
