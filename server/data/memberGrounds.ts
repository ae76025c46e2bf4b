/** Grounds of the member and balance cards. They are stretched over cards of any size, so they keep to soft shapes. */
const ground = (light: string, deep: string, glow: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 702 300" preserveAspectRatio="xMaxYMid slice">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient><linearGradient id="s" x2="0" y2="1"><stop stop-color="${glow}" stop-opacity=".34"/><stop offset="1" stop-color="${glow}" stop-opacity="0"/></linearGradient></defs>
<rect width="702" height="300" fill="url(#g)"/><circle cx="640" cy="40" r="190" fill="url(#s)"/><circle cx="500" cy="330" r="150" fill="url(#s)" opacity=".7"/>
<path d="M0 236C150 176 262 300 420 232S620 150 702 196" fill="none" stroke="${glow}" stroke-opacity=".22" stroke-width="2"/><path d="M0 256C150 196 262 320 420 252S620 170 702 216" fill="none" stroke="${glow}" stroke-opacity=".13" stroke-width="2"/></svg>`

/**
 * Raw SVG markup by picture file name. The first colour starts at the top left and blends into the
 * second at the bottom right; the third tints two circles and two wavy lines. For
 * 'BalanceInfo_lv.png' that is #1fae86 to #0c7f6c with #d6fff0 on top. The drawing fills the whole
 * card and stays aligned to the right edge, so a narrow card loses the left part and keeps the
 * circles, while a wide one loses equal strips above and below.
 */
export const memberGrounds: Record<string, string> = {
  'UserInfoBg.png': ground('#4a352a', '#241812', '#e9c48b'),
  'BalanceInfo_lv.png': ground('#1fae86', '#0c7f6c', '#d6fff0'),
  'BalanceInfo_huang.png': ground('#f0a02e', '#d9741a', '#fff3d2'),
  'BalanceInfo_hong.png': ground('#ff6b47', '#e03a1d', '#ffe3d3')
}

/** Small pictures of the same cards, by icon. */
export const memberIcons: Record<string, string> = {
  'customized/useravatv.jpg': 'icon/bust-in-silhouette.svg',
  'goods/community.png': 'icon/telephone-receiver.svg',
  ...Object.fromEntries(
    ['lv', 'huang', 'hong'].flatMap(theme => [
      [`BalanceInfo_${theme}_yq.png`, 'icon/love-letter.svg'],
      [`BalanceInfo_${theme}_qd.png`, 'icon/spiral-calendar.svg']
    ])
  )
}
