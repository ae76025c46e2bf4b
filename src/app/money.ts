import Big from 'big.js'

/** An amount from the server, or one that the app has calculated. */
type Sum = string | number | null | undefined

/** Converts an amount for exact decimal arithmetic. Anything that isn't a number becomes 0. */
export const big = (amount: Sum) => {
  try {
    return new Big(amount || 0)
  } catch {
    return new Big(0)
  }
}

/** Formats an amount, such as "¥12.00" or "-¥3.50". */
export function priceText(amount: Sum): string {
  const sum = big(amount)
  return `${sum.lt(0) ? '-' : ''}¥${sum.abs().toFixed(2)}`
}

/** Cleans up a typed amount. Keeps the digits, one decimal point and at most two decimals. */
export const typedAmount = (text: string) =>
  text
    .replace(/[^\d.]/g, '')
    .replace(/^(\d*\.?\d{0,2}).*$/, '$1')
    .replace(/^(?=\.)/, '0')
    .replace(/^0+(?=\d)/, '')
