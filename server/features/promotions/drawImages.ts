/*
 * Builds the pictures of the draw games as SVG text. Small helpers return fragments or whole
 * images, and the image table is filled once, when the module loads. Its keys end in .png or .jpg,
 * yet the values are SVG markup. The icon table holds paths instead, in the same form that
 * drawPicture is called with here.
 */
import { drawPicture } from '../../pictures'

/**
 * With a viewBox but no width or height, the picture scales to the place that shows it. The
 * content goes in as it is, so it must be well-formed markup. Texts inside inherit the font
 * settings.
 */
const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="700">${content}</svg>`
/**
 * Nests a finished icon by writing its position and size into the root tag; replace with a string
 * changes the first match alone. The root must not have these attributes itself, because a
 * repeated attribute is invalid XML. A name that yields no picture would throw while the module
 * loads.
 */
const icon = (name: string, x: number, y: number, size: number) =>
  drawPicture(`icon/${name}.svg`, new URLSearchParams())!.replace('<svg ', `<svg x="${x}" y="${y}" width="${size}" height="${size}" `)
/**
 * Runs from top to bottom, since x2 is 0 and y2 is 1. The id has to be unique within one picture;
 * separate pictures can reuse 'a'.
 */
const fade = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

/** Lamps along the rim of a board. The bottom may stay free for text. */
function lamps(x: number, y: number, width: number, height: number, colours: [string, string], hasFoot = true) {
  // Lamps sit about 62 units apart: a width of 670 gives 11 gaps of about 60.9. Below 31 the count
  // rounds to 0 and the positions become NaN.
  const across = Math.round(width / 62)
  const down = Math.round(height / 62)
  // The corners belong to the top and bottom rows, so the sides start one step down and have one
  // lamp fewer than gaps. A 670 square gets 12, 12, 10 and 10 lamps.
  const spots = [
    ...Array.from({ length: across + 1 }, (_, index) => [x + (index * width) / across, y]),
    ...Array.from({ length: hasFoot ? across + 1 : 0 }, (_, index) => [x + (index * width) / across, y + height]),
    ...Array.from({ length: down - 1 }, (_, index) => [x, y + ((index + 1) * height) / down]),
    ...Array.from({ length: down - 1 }, (_, index) => [x + width, y + ((index + 1) * height) / down])
  ]
  // Colours alternate in list order, row by row, and not around the rim.
  return spots.map(([cx, cy], index) => `<circle cx="${cx}" cy="${cy}" r="9" fill="${colours[index % 2]}"/>`).join('')
}

/**
 * The rim lies between the outer edge at 21 and the field at 59, so the lamps start at 40, its
 * middle.
 */
const classicBoard = svg(
  750,
  750,
  `<defs>${fade('a', '#ffb347', '#f2601d')}</defs><rect x="21" y="21" width="708" height="708" rx="48" fill="#b3261a" opacity=".35" transform="translate(0 10)"/><rect x="21" y="21" width="708" height="708" rx="48" fill="url(#a)"/><rect x="59" y="59" width="632" height="632" rx="26" fill="#d8402a"/>${lamps(40, 40, 670, 670, ['#fff6d8', '#ffe066'])}`
)

/** The wheel's stand, with rays behind the wheel. */
const stand = (light: string, foot: string) =>
  svg(
    750,
    750,
    `<defs><radialGradient id="a" gradientUnits="userSpaceOnUse" cx="375" cy="375" r="375"><stop offset=".6" stop-color="${light}"/><stop offset="1" stop-color="${light}" stop-opacity="0"/></radialGradient></defs><g fill="url(#a)">${Array.from({ length: 12 }, (_, index) => `<path d="M375 375 325-20h100z" transform="rotate(${index * 30} 375 375)"/>`).join('')}</g><path d="M250 600h250l60 118H190z" fill="${foot}"/><rect x="160" y="706" width="430" height="34" rx="17" fill="${foot}"/>`
  )

/**
 * top, width and height describe the area for the cells; whole is the height of the picture. The
 * plate behind the cells is 16 units larger on each side: a width of 440 gives left 155 and a
 * plate from 139 to 611.
 */
const customBoard = (top: number, width: number, height: number, whole: number, title: string) => {
  const left = (750 - width) / 2
  // If the cells start further down, prizes fill the space below the ribbon.
  const prizes = top > 250 ? ['wrapped-gift', 'trophy', 'money-bag', 'party-popper'] : []
  return svg(
    750,
    whole,
    `<defs>${fade('a', '#ff9ecb', '#f0529c')}</defs><rect x="75" y="70" width="600" height="${whole - 90}" rx="48" fill="url(#a)"/>${lamps(100, 95, 550, whole - 170, ['#fff', '#ffe066'], false)}<rect x="${left - 16}" y="${top - 16}" width="${width + 32}" height="${height + 32}" rx="24" fill="#b92f76"/><path d="M150 40h450l-26 44 26 44H150l26-44z" fill="#ffe066"/><text x="375" y="101" text-anchor="middle" font-size="46" fill="#b92f76">${title}</text>${prizes.map((name, index) => icon(name, 165 + index * 110, 154, 90)).join('')}`
  )
}

/**
 * The last 8 units of the height are kept for the shadow. Empty words make the && yield an empty
 * string, so no text element is written.
 */
const pill = (width: number, height: number, from: string, to: string, words = '', colour = '#fff') =>
  svg(
    width,
    height,
    `<defs>${fade('a', from, to)}</defs><rect y="8" width="${width}" height="${height - 8}" rx="${height / 2}" fill="#000" opacity=".14"/><rect width="${width}" height="${height - 8}" rx="${(height - 8) / 2}" fill="url(#a)"/>${words && `<text x="${width / 2}" y="${height / 2 + height * 0.1}" text-anchor="middle" font-size="${height * 0.38}" fill="${colour}">${words}</text>`}`
  )
const way = (name: string, words: string, from: string, to: string) =>
  svg(
    340,
    100,
    `<defs>${fade('a', from, to)}</defs><rect width="340" height="100" rx="24" fill="url(#a)"/>${icon(name, 24, 20, 60)}<text x="208" y="62" text-anchor="middle" font-size="32" fill="#fff">${words}</text>`
  )
const tile = (name: string, words: string, colour: string) =>
  svg(
    150,
    150,
    `<rect width="150" height="150" rx="30" fill="#fff"/>${icon(name, 41, 18, 68)}<text x="75" y="126" text-anchor="middle" font-size="26" fill="${colour}">${words}</text>`
  )
/**
 * The keys are built from kind, so its spelling and capitals are part of the file names.
 */
const tiles = (kind: string, colour: string) => ({
  [`${kind}_hqjh.png`]: tile('wrapped-gift', '获取机会', colour),
  [`${kind}_myjp.png`]: tile('trophy', '我的奖品', colour),
  [`${kind}_gzsm.png`]: tile('open-book', '规则说明', colour),
  [`${kind}_hb.png`]: tile('framed-picture', '生成海报', colour)
})

/** Pictures of the draw games. */
export const drawGameImages: Record<string, string> = {
  'cjbj.png': classicBoard,
  'wheelbj.png': stand('#ff7d6b', '#b3261a'),
  'newrbg.png': stand('#ff9ecb', '#b92f76'),
  'new9bg.png': customBoard(190, 440, 390, 821, '幸运九宫格'),
  'new16bg.png': customBoard(284, 465, 605, 1130, '福利大放送'),
  'startdraw.png': svg(
    750,
    750,
    `<circle cx="375" cy="375" r="190" fill="#fff" opacity=".94"/>${icon('party-popper', 285, 225, 180)}<text x="375" y="476" text-anchor="middle" font-size="48" fill="#e8361c">好运来了</text>`
  ),
  'kjbj2.png': svg(
    600,
    720,
    `<defs>${fade('a', '#ff6a4a', '#e2361f')}</defs><rect width="600" height="720" rx="44" fill="#fff4e0"/><path d="M0 44A44 44 0 0 1 44 0h512a44 44 0 0 1 44 44v170Q300 310 0 214z" fill="url(#a)"/><g fill="#ffe066"><circle cx="70" cy="150" r="8"/><circle cx="520" cy="170" r="10"/><circle cx="130" cy="60" r="6"/><circle cx="470" cy="70" r="6"/></g>`
  ),
  'ljcj.png': pill(440, 116, '#ffe27a', '#ffb02e', '立即抽奖', '#b3261a'),
  'customized_ljcj.png': pill(440, 116, '#fff3b0', '#ffd23e', '立即抽奖', '#b92f76'),
  'hsbtn.png': pill(240, 88, '#ffe7a3', '#ffc95c'),
  'cjredbtn.png': pill(240, 88, '#ff7a4d', '#e8361c'),
  'hqgdbtn.png': way('wrapped-gift', '更多机会', '#ff9a4a', '#f2601d'),
  'schbbtn.png': way('framed-picture', '生成海报', '#ff7d92', '#e2365f'),
  ...tiles('formulate', '#b92f76'),
  ...tiles('Customized_turntable', '#b92f76'),
  'cjfxbj.jpg': svg(
    750,
    360,
    `<defs>${fade('a', '#ff8a5c', '#ff5a36')}</defs><rect width="750" height="360" fill="url(#a)"/><g fill="#fff" opacity=".1"><circle cx="690" cy="40" r="170"/><circle cx="60" cy="340" r="130"/></g>${icon('wrapped-gift', 480, 90, 190)}<text x="60" y="170" font-size="54" fill="#fff">多一次机会</text><text x="60" y="232" font-size="30" fill="#fff" font-weight="400">邀请好友、签到、购物都能攒</text>`
  )
}

export const drawGameIcons = {
  'xxhg.png': 'icon/four-leaf-clover.svg',
  'wzjbj.png': 'icon/sad-but-relieved-face.svg',
  'j.png': 'icon/1st-place-medal.svg',
  'y.png': 'icon/2nd-place-medal.svg',
  't.png': 'icon/3rd-place-medal.svg',
  'invitefriendstodraw.png': 'icon/people-hugging.svg',
  'wxhaoyou.png': 'icon/megaphone.svg',
  'qiandao.png': 'icon/spiral-calendar.svg',
  'gouwudai.png': 'icon/shopping-bags.svg'
}
