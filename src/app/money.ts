import Big from 'big.js'

type Amount = string | number | null | undefined

/** Money is counted in exact decimals. What is no amount counts as nothing. */
export const big = (amount: Amount) => {
  try {
    return new Big(amount || 0)
  } catch {
    return new Big(0)
  }
}
