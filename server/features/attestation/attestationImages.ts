/**
 * Draws the pictures of the attestation pages as SVG strings, keyed by file name. Small templates
 * supply the frame (banner, icon, card or licence) and take colours, paths or ready markup to
 * place on it. The exported record calls them while the module loads, so each constant and
 * template has to be defined above it.
 */
const FONT = 'font-family="PingFang SC,Noto Sans CJK SC,sans-serif"'
/**
 * An outline in a 48 by 48 box. The icons use it at that size and the banner enlarges it, so a
 * change here shows in both.
 */
const SHIELD = 'M24 5l15 5v12c0 10-6 17-15 21C15 39 9 32 9 22V10z'

/**
 * The sign is a path in the same 48 by 48 box, stroked in white without a fill. It is painted
 * after the outline, or it would be hidden.
 */
const shield = (colour: string, sign: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><path d="${SHIELD}" fill="${colour}"/><path d="${sign}" fill="none" stroke="#fff" stroke-width="3.500" stroke-linecap="round" stroke-linejoin="round"/></svg>`

/**
 * Takes the same kind of sign path as shield, on a rounded square and with a slightly thinner
 * stroke.
 */
const badge = (colour: string, sign: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="14" fill="${colour}"/><path d="${sign}" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/></svg>`

/**
 * Title and text go into the markup as they are, so they must not contain & or <. The shield is 48
 * × 3.8 = 182.4 units high and starts at 28, which ends it at 210.4 within the height of 240. The
 * tick takes the deep colour to match the gradient's end.
 */
const banner = (light: string, deep: string, title: string, text: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 240"><defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient></defs><rect width="750" height="240" fill="url(#g)"/><circle cx="640" cy="120" r="150" fill="#fff" opacity=".1"/><g transform="translate(548 28) scale(3.800)"><path d="${SHIELD}" fill="#fff" opacity=".9"/><path d="M17 23l5 6 10-11" fill="none" stroke="${deep}" stroke-width="3.500" stroke-linecap="round" stroke-linejoin="round"/></g><text x="48" y="112" ${FONT} font-weight="700" font-size="44" fill="#fff">${title}</text><text x="48" y="164" ${FONT} font-size="25" fill="#fff" opacity=".9">${text}</text></svg>`

/**
 * The drawing must be SVG markup in 320 by 200 coordinates. It follows the frame because later
 * elements cover earlier ones.
 */
const paper = (drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 200"><rect x="8" y="8" width="304" height="184" rx="14" fill="#eaf2fc" stroke="#c3d7ef" stroke-width="2"/>${drawing}</svg>`
/**
 * One bar for each width, 26 units apart: three widths give bars at y 42, 68 and 94.
 */
const lines = (x: number, widths: number[]) =>
  widths.map((width, at) => `<rect x="${x}" y="${42 + at * 26}" width="${width}" height="9" rx="4.500" fill="#b5cbe6"/>`).join('')
/**
 * Centred on the origin, so it needs a group that moves it into place. Without one, most of it
 * would fall outside the picture.
 */
const star = `<path d="M0-26l6.500 18h19L10 3.500l6 19L0 11l-16 11.500 6-19L-25.500-8h19z" fill="#e7a2a0"/>`

/**
 * Here words is finished markup, not plain text. The star at scale 0.6 reaches down to about 55,
 * which leaves room for the heading at 84.
 */
const licence = (words: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 200"><rect x="8" y="8" width="304" height="184" rx="8" fill="#fffaf0" stroke="#dfc38b" stroke-width="5"/><g transform="translate(160 42) scale(.600)">${star}</g><text x="160" y="84" text-anchor="middle" ${FONT} font-weight="700" font-size="23" fill="#8c6a33">营业执照</text>${words}</svg>`
/**
 * y is the baseline of the text, and x 44 lines it up with the bars of the blank licence.
 */
const written = (text: string, y: number) => `<text x="44" y="${y}" ${FONT} font-size="12" fill="#6d5a3a">${text}</text>`
/**
 * The rest of y / 4 picks the width: 96 and 140 divide evenly and give 232, while 118 leaves 2 and
 * gives 170. The middle bar is therefore the short one.
 */
const blank = [96, 118, 140]
  .map(y => `<rect x="44" y="${y + 8}" width="${y % 4 ? 170 : 232}" height="7" rx="3.500" fill="#ecdcb9"/>`)
  .join('')

/** Pictures of the attestation pages: headers, icons and sample documents. */
export const attestationImages: Record<string, string> = {
  'grrzBack.png': banner('#ff9a6c', '#ff5a36', '个人实名认证', '证件仅用于审核，不对外展示'),
  'qyrzBack.png': banner('#6ba6f5', '#2f6bd8', '企业认证', '认证商家，更受街坊信任'),
  'bondBackGz.png': banner('#ff9a6c', '#ff5a36', '诚信保证金', '为每一次服务多一份保障'),
  'bondBackQz.png': banner('#6ba6f5', '#2f6bd8', '商家诚信保证金', '让顾客买得更放心'),
  'sfzZ.png': paper(
    `${lines(32, [110, 76, 130])}<rect x="32" y="150" width="250" height="11" rx="5.500" fill="#b5cbe6"/><rect x="212" y="34" width="70" height="92" rx="8" fill="#d3e2f4"/><circle cx="247" cy="68" r="16" fill="#9bb8da"/><path d="M221 126c0-22 10-34 26-34s26 12 26 34z" fill="#9bb8da"/>`
  ),
  'sfzB.png': paper(
    `<g transform="translate(62 66)">${star}</g>${lines(118, [150, 110])}<rect x="60" y="128" width="70" height="10" rx="5" fill="#b5cbe6"/><rect x="146" y="128" width="120" height="10" rx="5" fill="#b5cbe6"/><rect x="60" y="154" width="70" height="10" rx="5" fill="#b5cbe6"/><rect x="146" y="154" width="120" height="10" rx="5" fill="#b5cbe6"/>`
  ),
  'yyzz.png': licence(blank),
  'qyal.png': licence(
    `${written('注册号　9233 0105 MA2C C0N5 3X', 110)}${written('名　称　麦田烘焙食品经营部', 131)}${written('类　型　个体工商户', 152)}<circle cx="258" cy="146" r="25" fill="none" stroke="#e0625c" stroke-width="2.500"/><g transform="translate(258 146) scale(.450)">${star}</g>`
  ),
  'merchant/rzgr.png': badge('#ff7a4f', 'M24 23a6 6 0 1 0 0-12 6 6 0 0 0 0 12zM12 37c1-7 6-10 12-10s11 3 12 10'),
  'merchant/rzqy.png': badge('#3f86ee', 'M13 37V13h14v24M27 21h8v16M10 37h28M18 19h4M18 25h4M18 31h4'),
  'merchant/rzbzj.png': badge('#f0a02e', 'M17 12l7 9 7-9M24 21v16M16 23h16M16 30h16'),
  'merchant/rzwrz.png': shield('#b4bcc8', 'M24 15v11M24 32v.100'),
  'merchant/rzdsh.png': shield('#f0a02e', 'M24 15v9l6 4'),
  'merchant/rzyrz.png': shield('#18a058', 'M17 23l5 6 10-11')
}
