import Big from 'big.js'

/** From the server, or one that the app has counted. */
type Sum = string | number | null | undefined

/** Money is counted in exact decimals. What is no amount counts as nothing. */
export const big = (amount: Sum) => {
  try {
    return new Big(amount || 0)
  } catch {
    return new Big(0)
  }
}

/** A sum as text: "¥12.00", "-¥3.50". */
export function priceText(amount: Sum): string {
  const sum = big(amount)
  return `${sum.lt(0) ? '-' : ''}¥${sum.abs().toFixed(2)}`
}

/** What counts of a typed amount: digits, one point and no more than two places behind it. */
export const typedAmount = (text: string) =>
  text
    .replace(/[^\d.]/g, '')
    .replace(/^(\d*\.?\d{0,2}).*$/, '$1')
    .replace(/^(?=\.)/, '0')
    .replace(/^0+(?=\d)/, '')
