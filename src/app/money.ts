import Big from 'big.js'

type Amount = string | number | null | undefined

export const big = (amount: Amount) => {
  try {
    return new Big(amount || 0)
  } catch {
    return new Big(0)
  }
}

/** Amounts are added in exact decimals and shown with two places. */
export const money = (amount: Amount) => big(amount).toFixed(2)
export const addMoney = (...amounts: Amount[]) => amounts.reduce<Big>((sum, amount) => sum.plus(big(amount)), big(0)).toFixed(2)
export const subtractMoney = (from: Amount, ...amounts: Amount[]) => amounts.reduce<Big>((rest, amount) => rest.minus(big(amount)), big(from)).toFixed(2)
export const multiplyMoney = (amount: Amount, times: Amount) => big(amount).times(big(times)).toFixed(2)
export const compareMoney = (one: Amount, other: Amount) => big(one).cmp(big(other))
