/** Backgrounds of the member and balance cards. They have soft shapes, because cards of any size stretch them. */
const ground = (light: string, deep: string, glow: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 702 300" preserveAspectRatio="xMaxYMid slice">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient><linearGradient id="s" x2="0" y2="1"><stop stop-color="${glow}" stop-opacity=".34"/><stop offset="1" stop-color="${glow}" stop-opacity="0"/></linearGradient></defs>
<rect width="702" height="300" fill="url(#g)"/><circle cx="640" cy="40" r="190" fill="url(#s)"/><circle cx="500" cy="330" r="150" fill="url(#s)" opacity=".7"/>
<path d="M0 236C150 176 262 300 420 232S620 150 702 196" fill="none" stroke="${glow}" stroke-opacity=".22" stroke-width="2"/><path d="M0 256C150 196 262 320 420 252S620 170 702 216" fill="none" stroke="${glow}" stroke-opacity=".13" stroke-width="2"/></svg>`

/** The heading of the card's privileges. */
const heading = (words: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 44"><path d="M10 22h66" stroke="#b98a45" stroke-opacity=".5" stroke-width="2"/><path d="M244 22h66" stroke="#b98a45" stroke-opacity=".5" stroke-width="2"/><path d="M84 16l6 6-6 6-6-6zM236 16l6 6-6 6-6-6z" fill="#b98a45"/><text x="160" y="32" text-anchor="middle" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="700" font-size="28" fill="#5a3a17">${words}</text></svg>`

/** The dark background behind the member card. */
const velvet =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 560" preserveAspectRatio="xMidYMin slice"><defs><linearGradient id="v" x2="0" y2="1"><stop stop-color="#1d1410"/><stop offset="1" stop-color="#47332a"/></linearGradient><radialGradient id="g" cx=".85" cy="0" r=".8"><stop stop-color="#e9c48b" stop-opacity=".22"/><stop offset="1" stop-color="#e9c48b" stop-opacity="0"/></radialGradient></defs><rect width="750" height="560" fill="url(#v)"/><rect width="750" height="560" fill="url(#g)"/></svg>'

/**
 * The keys end in .png, but the values are SVG text, so whatever delivers them has to go by the
 * content and not by the ending. 'UserInfoBg.png' is the name memberCardHome sends as cardimg, so
 * renaming it means changing both places. The three colours of ground are the top left, the bottom
 * right and the tint of circles and waves. The words given to heading go into the markup unescaped
 * and must not contain < or &. A further BalanceInfo theme needs a background here and its name in
 * the list of memberIcons.
 */
export const memberGrounds: Record<string, string> = {
  'memberBacImg.png': velvet,
  'memberImg.png': heading('会员特权'),
  'newmemberImg.png': heading('优待特权'),
  'UserInfoBg.png': ground('#4a352a', '#241812', '#e9c48b'),
  'BalanceInfo_lv.png': ground('#1fae86', '#0c7f6c', '#d6fff0'),
  'BalanceInfo_huang.png': ground('#f0a02e', '#d9741a', '#fff3d2'),
  'BalanceInfo_hong.png': ground('#ff6b47', '#e03a1d', '#ffe3d3')
}

/** Icons of the member card pages. */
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
