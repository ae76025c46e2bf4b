/*
 * Holds the wallet's pictures as finished SVG text and a table from image names to icon paths. The
 * wide backgrounds come from `card`, and the payment symbols come from the checkout's `badge`,
 * which takes a colour and a path.
 */
import { badge } from '../checkout/checkoutImages'

/**
 * Draws a diagonal gradient from `light` to `deep` with two faint circles in `shine`. The id `g`
 * is the same in every card, so two cards set inline in one page would share a gradient.
 */
const card = (light: string, deep: string, shine: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 702 250" preserveAspectRatio="xMidYMid slice"><defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient></defs><rect width="702" height="250" fill="url(#g)"/><g fill="${shine}" fill-opacity=".14"><circle cx="630" cy="30" r="130"/><circle cx="560" cy="250" r="70"/></g></svg>`

/** Pictures of the pages for balance, points and withdrawals. */
export const walletDrawings: Record<string, string> = {
  'IntegralDetails_beusable.png': card('#1a9a6c', '#0f7250', '#fff'),
  'IntegralDetails_Used.png': card('#e0606a', '#c23a47', '#fff'),
  'IntegralDetails_Expiressoon.png': card('#fff0c9', '#ffdb94', '#fff'),
  'IntegralDetails_expired.png': card('#eceef2', '#dfe3e9', '#fff'),
  'checkout/weixin.png': badge('#2aae67', 'M13 24l8 8 14-16'),
  'checkout/zhifubao.png': badge('#1677ff', 'M14 17h20M24 12v5M16 24h16M32 24c-3 8-9 12-17 12M18 30c6 0 12 3 17 6'),
  'checkout/card.png': badge('#3456a8', 'M11 15h26v18H11zM11 22h26M16 28h6'),
  'checkout/yue.png': badge('#ff9f1a', 'M12 18h24v18H12zM12 18l18-6v6M29 27h7')
}

export const walletIcons = {
  'merchant/yejl.png': 'icon/receipt.svg',
  'merchant/yezz.png': 'icon/wrapped-gift.svg',
  'merchant/yetx.png': 'icon/money-with-wings.svg',
  'merchant/jfdh.png': 'icon/wrapped-gift.svg',
  'merchant/jfqd.png': 'icon/spiral-calendar.svg',
  'merchant/jfsc.png': 'icon/shopping-bags.svg'
}
