/*
 * Draws posters for sharing a page, as SVG text of 600 by 900. `posterAddress` puts a page's type,
 * id and ground into an address, and `drawPoster` answers the file name and query of such an
 * address. It lets `subject` look the record up in the world at that moment, then sets its
 * picture, title, line and price above a QR code of the page. A file name that is neither a ground
 * nor the poster gives undefined.
 */
import encodeQR from 'qr'
import { drawAgain, escape, picture } from './pictures'
import type { World } from './world'
import { shownCards } from './world/businessCards'
import { businessesOf } from './world/directory'
import { goodsOf } from './world/goods'
import { doerOf, servicePrice, servicesOf } from './world/homemaking'
import { matchmakersOf } from './world/matchmakers'
import { yuan } from './world/money'
import { storeOf } from './world/stores'

const POSTERS = '/addons/posters/'

/**
 * Light colour at the top, deep colour at the bottom. The position in this list is the number in
 * addresses, so a new order would change the look of posters already shared.
 */
const grounds = [
  ['#fff4ee', '#ffc9b3'],
  ['#eef7ff', '#b5d9f8'],
  ['#f1fbf2', '#b4e2bf'],
  ['#f7f1ff', '#d2c0f5']
] as const
export const posterGrounds = grounds.map((_, index) => `${POSTERS}ground-${index}.svg`)

/** Address of a poster. `ground` is a key of `posterGrounds` or empty. */
export const posterAddress = (type: string, id: string, ground: string, page: string) =>
  `${POSTERS}poster.svg?${new URLSearchParams({ type, id, ground: String(Math.max(0, posterGrounds.indexOf(ground))), page })}`

/** Draws the picture again, or draws `names` if the picture is a photo. */
const drawing = (address: string, names: string) => drawAgain(address, 480) ?? drawAgain(picture(names), 480)!

/**
 * The first match returns. If the record isn't found, the function falls through to the general
 * poster at the end, so there is always something to draw.
 */
function subject(world: World, type: string, id: string) {
  if (type === '8' || type === '17') {
    const store = storeOf(world, id)
    if (store) return { image: drawing(store.thumb, store.icons), title: store.storename, line: store.address, price: '' }
  }
  // Goods that cost points get no price here, because the poster prints a yuan sign before it.
  const goods = ['3', '4', '5', '6', '7', '14'].includes(type) ? goodsOf(world, id) : undefined
  if (goods)
    return {
      image: drawing(goods.logo, goods.icons),
      title: goods.title,
      line: goods.store.storename,
      price: goods.points ? '' : yuan(goods.price)
    }
  const game = type === '13' ? world.drawGames.find(one => one.id === id) : undefined
  if (game) return { image: drawing('', 'slot-machine+wrapped-gift'), title: game.title, line: '天天都有好运气，来抽一次', price: '' }
  const card = type === '11' ? shownCards(world).find(one => one.id === id) : undefined
  if (card) {
    const { name, position, company } = card.form
    return {
      image: drawing('', 'card-index+handshake'),
      title: `${name}的名片`,
      line: [company, position].filter(Boolean).join(' '),
      price: ''
    }
  }
  const business = type === '12' ? businessesOf(world).find(one => one.id === id) : undefined
  if (business) {
    const { name, desc, address, logo } = business.form
    return {
      image: drawing(logo, 'open-book+telephone-receiver'),
      title: name,
      line: desc || address,
      price: ''
    }
  }
  const service = type === '16' ? servicesOf(world).find(one => one.id === id) : undefined
  if (service) {
    // Only a store has a `sid`, which decides between the two kinds of name.
    const doer = doerOf(service)!
    return {
      image: drawing(service.form.thumb, 'broom+sparkles'),
      title: service.form.title,
      line: `${'sid' in doer ? doer.storename : doer.nickname} · ${servicePrice(service)}`,
      price: ''
    }
  }
  // The title drops everything in the nickname from the first full-width bracket on.
  const matchmaker = type === '15' ? matchmakersOf(world).find(one => one.id === id) : undefined
  if (matchmaker)
    return {
      image: drawing('', 'love-letter+red-heart'),
      title: `${matchmaker.form.nickname.replace(/（.*/, '')}请你来相亲`,
      line: '单身的朋友都在这里，红娘帮你牵线',
      price: ''
    }
  // Types 18 to 21 have no lookup above and always end here. The others come only when their
  // record wasn't found.
  const icons: Record<string, string> = {
    11: 'card-index+handshake',
    12: 'open-book+telephone-receiver',
    13: 'game-die+wrapped-gift',
    15: 'love-letter+red-heart',
    16: 'broom+sparkles',
    18: 'red-envelope+party-popper',
    19: 'handshake+shopping-bags',
    20: 'money-bag+handshake',
    21: 'love-letter+people-hugging'
  }
  const title = ['19', '20', '21'].includes(type) ? '和我一起逛身边好店' : '湖畔同城'
  return { image: drawing('', icons[type] ?? 'cityscape+heart-suit'), title, line: '杭州人的本地生活指南', price: '' }
}

/** Wraps a text into at most `most` lines of `width` Chinese characters, and cuts the rest. */
export function fit(text: string, width: number, most = 1): string[] {
  // Starts with one empty line, so even an empty text returns a line and callers may read the
  // first one.
  const lines = ['']
  let used = 0
  for (const char of text) {
    // Latin letters and digits count as 0.6: a width of 5 holds eight of them (4.8), and the ninth
    // starts a new line.
    const size = char > '\u2e7f' ? 1 : 0.6
    if (used + size > width) {
      // The ellipsis replaces the last character instead of following it, so the line doesn't
      // grow: with width 5, 小小面包师 becomes 小小面包….
      if (lines.length === most) return [...lines.slice(0, -1), `${lines.at(-1)!.slice(0, -1)}…`]
      lines.push('')
      used = 0
    }
    lines[lines.length - 1] += char
    used += size
  }
  return lines
}

/**
 * A number without a ground, or no number at all, gives the first ground.
 */
const ground = (index: number) => {
  const [light, deep] = grounds[index] ?? grounds[0]
  return `<defs><linearGradient id="poster" x2="0" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient></defs><rect width="600" height="900" fill="url(#poster)"/>`
}

export function drawPoster(world: World, name: string, query: URLSearchParams): string | undefined {
  const svg = (content: string) =>
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 900" width="600" height="900" font-family="PingFang SC,Noto Sans CJK SC,Microsoft YaHei,sans-serif">${content}</svg>`
  // Reads a single digit, so only ten grounds could have an address.
  const bare = name.match(/^ground-(\d)\.svg$/)?.[1]
  if (bare) return svg(ground(Number(bare)))
  if (name !== 'poster.svg') return undefined
  const { image, title, line, price } = subject(world, query.get('type') ?? '', query.get('id') ?? '')
  // At a font size of 34, 13.5 characters take 459, which stays within the picture's width of 480.
  const titles = fit(title, 13.5, 2)
  // A second title line needs more room, so the block starts higher: titles at 582 and 624, then
  // the line at 666.
  const top = titles.length > 1 ? 582 : 596
  // Nests a drawing by replacing its opening `<svg` and its own width and height. Keeping them
  // would repeat attributes, which makes XML invalid. Two replacements are needed because each
  // removes one attribute. The drawing must begin with `<svg`.
  const place = (drawing: string, x: number, y: number, width: number, height = width) =>
    `<svg x="${x}" y="${y}" width="${width}" height="${height}" ${drawing
      .slice(4)
      .replace(/ (width|height)="\d+"/, '')
      .replace(/ (width|height)="\d+"/, '')}`
  // Names and titles come from the world's records, so they are escaped before they enter the
  // markup.
  return svg(`${ground(Number(query.get('ground')))}
<rect x="40" y="40" width="520" height="820" rx="28" fill="#fff"/>
${place(image, 60, 60, 480)}
${titles.map((text, at) => `<text x="64" y="${top + at * 42}" font-size="34" font-weight="700" fill="#1f2329">${escape(text)}</text>`).join('')}
<text x="64" y="${top + titles.length * 42}" font-size="22" fill="#646c78">${escape(fit(line, 21)[0]!)}</text>
${price && `<text x="64" y="${titles.length > 1 ? 730 : 716}" font-size="52" font-weight="700" fill="#ff5a36"><tspan font-size="30">¥</tspan>${escape(price)}</text>`}
<text x="64" y="800" font-size="22" fill="#1f2329">长按或扫码查看</text>
<text x="64" y="830" font-size="18" fill="#646c78">湖畔同城 · 吃喝玩乐都在这里</text>
${place(encodeQR(query.get('page') ?? '', 'svg'), 396, 690, 144)}`)
}
