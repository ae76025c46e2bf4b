/**
 * Supplies the pictures of the checkout pages as two tables keyed by image path. One holds SVG
 * text drawn here, the other points to files of the icon set. Three helpers build the repeated
 * shapes on a 48 by 48 canvas: white lines on a coloured tile, a tick in a circle and a short word
 * on a tile. They insert colours, paths and words into the markup unescaped, so these must be
 * plain constants without quotes or angle brackets. Many keys end in `.png` although their value
 * is SVG, so the ending says nothing about the format.
 */
export const badge = (colour: string, path: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="12" fill="${colour}"/><path d="${path}" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/></svg>`
/**
 * With `done` false the circle keeps its coloured outline but loses the fill and the tick, so one
 * colour serves for both the chosen and the unchosen state. The radius of 21 plus half the stroke
 * of 3 reaches 22.5, which stays inside the half width of 24.
 */
const tick = (colour: string, done = true) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><circle cx="24" cy="24" r="21" fill="${done ? colour : 'none'}" stroke="${colour}" stroke-width="3"/>${done ? '<path d="M14 25l7 7 13-15" fill="none" stroke="#fff" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round"/>' : ''}</svg>`

/**
 * The text is centred on x 24. At font size 18 two Chinese characters take about 36 of the 48
 * units; a third would need about 54 and be cut off.
 */
const sign = (colour: string, word: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="12" fill="${colour}"/><text x="24" y="30.500" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="600" font-size="18" fill="#fff">${word}</text></svg>`

/** Drawings for the cashier and the order pages, where the icon set has none. */
export const checkoutDrawings: Record<string, string> = {
  // Backgrounds of the order form and of the bargain rules.
  'submit_bg.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 180" preserveAspectRatio="none"><defs><linearGradient id="a" x2="1"><stop stop-color="#ff8a5c"/><stop offset="1" stop-color="#ff5a36"/></linearGradient><linearGradient id="b" x2="0" y2="1"><stop offset=".45" stop-color="#f5f6f8" stop-opacity="0"/><stop offset="1" stop-color="#f5f6f8"/></linearGradient></defs><rect width="375" height="180" fill="url(#a)"/><rect width="375" height="181" fill="url(#b)"/></svg>',
  'wfBack.png':
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 560 120"><rect width="560" height="120" rx="20" fill="#fff1ed"/><circle cx="500" cy="20" r="70" fill="#ffd9cc"/><circle cx="60" cy="110" r="46" fill="#ffe4da"/><text x="280" y="76" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="700" font-size="42" fill="#e8431f">砍价玩法</text></svg>',
  'merchant/payCheck.svg': tick('#ff5a36'),
  'merchant/paySucImg.png': tick('#18a058'),
  'merchant/balancePay.svg': badge('#ff9f1a', 'M12 18h24v18H12zM12 18l18-6v6M29 27h7'),
  'merchant/wechatPay.svg': badge('#2aae67', 'M13 24l8 8 14-16'),
  'merchant/payPal.svg': badge('#1677ff', 'M14 17h20M24 12v5M16 24h16M32 24c-3 8-9 12-17 12M18 30c6 0 12 3 17 6'),
  'merchant/MerchantVip.png': badge('#3a2a22', 'M12 18l6 8 6-11 6 11 6-8-3 18H15z'),
  'zgdx.png': sign('#2f6bd8', '电信'),
  'zgyd.png': sign('#18a058', '移动'),
  'zglt.png': sign('#e8431f', '联通'),
  'dianfeigj.png': sign('#14857b', '国网'),
  'dianfeinf.png': sign('#3456a8', '南网'),
  'checkout/selectmember.png': tick('#e9c48b'),
  'checkout/not-selectmember.png': tick('#e9c48b', false)
}

/**
 * Maps an image path to an icon for pictures that need no drawing of their own. Several paths may
 * share one icon, such as the two that lead to the mobile phone, so changing a value affects just
 * its own key.
 */
export const checkoutIcons: Record<string, string> = {
  'hfcz.png': 'icon/mobile-phone.svg',
  'huafeicz.png': 'icon/mobile-phone.svg',
  'dianfeicz.png': 'icon/light-bulb.svg',
  'noneMores.png': 'icon/ticket.svg',
  'paidinfo.gif': 'icon/money-bag.svg',
  'merchant/juan.png': 'icon/admission-tickets.svg',
  'merchant/pj.png': 'icon/star.svg',
  'merchant/sh.png': 'icon/package.svg',
  'merchant/qx.png': 'icon/multiply.svg',
  'merchant/fk.png': 'icon/credit-card.svg',
  'merchant/wc.png': 'icon/check-mark-button.svg',
  'merchant/tk.png': 'icon/money-with-wings.svg',
  'merchant/sy.png': 'icon/ticket.svg',
  'merchant/kd.png': 'icon/delivery-truck.svg',
  'merchant/where.png': 'icon/round-pushpin.svg',
  'merchant/store.png': 'icon/convenience-store.svg',
  'merchant/call.png': 'icon/telephone-receiver.svg'
}
