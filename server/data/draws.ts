/*
 * Fills the world with eight prize games and plays some of them in the past. Small builders make
 * the prize cells, three layouts arrange them, and the rows pair a layout with limits and a
 * running time. playDraws turns the rows into games first and then hands draws to `ago`, which
 * takes a time before the start and the scene to play there. That order matters, because the draws
 * are made on the games stored in the world.
 */
import type { World } from '../world'
import { drawCell, openFrom, type Cell } from '../world/draws'
import { memberOf } from '../world/people'
import { DAY, HOUR, MINUTE } from '../world/time'

const points = (count: number): Cell => ({ title: `${count} 积分`, icon: 'coin', points: count })
/**
 * Takes yuan but stores cents: packet(3, 20) is titled 3元红包 and holds cut 300 and full 2000.
 */
const packet = (cut: number, full: number): Cell => ({
  title: `${cut}元红包`,
  icon: 'red-envelope',
  packet: { cut: cut * 100, full: full * 100 }
})
const goods = (id: string, title: string, icon: string): Cell => ({ title, icon, goods: id })
const nothing: Cell = { title: '', icon: '' }

const bread = goods('102', '手工可颂六只装', 'croissant')
const skewers = goods('106', '炭烤羊肉串二十串 配精酿两杯', 'cut-of-meat')
const photos = goods('112', '证件照当天取 精修两张', '')
const biscuits = goods('803', '手工曲奇一罐', 'cookie')

const cells = {
  nine: [points(5), nothing, bread, packet(3, 20), points(20), nothing, skewers, points(10), packet(8, 60)],
  sixteen: [
    ...[points(5), packet(2, 15), nothing, biscuits, points(10), photos, nothing, packet(5, 40)],
    ...[points(20), nothing, bread, points(5), packet(10, 80), nothing, skewers, points(50)]
  ],
  wheel: [points(10), nothing, biscuits, packet(5, 40), points(20), nothing, bread, packet(2, 15)]
}

type Row = [id: string, title: string, cells: Cell[], free: number, from: number, until: number]
/**
 * The last step of playDraws opens from `drawGames[0]`, so the row with id '1' has to stay first.
 * Times are offsets from the start, negative ones before it.
 */
const rows: Row[] = [
  ['1', '天天九宫格', cells.nine, 3, -20 * DAY, 40 * DAY],
  ['2', '街坊十六宫格', cells.sixteen, 2, -20 * DAY, 40 * DAY],
  ['3', '幸运大转盘', cells.wheel, 1, -20 * DAY, 40 * DAY],
  ['4', '周末九宫格', cells.nine, 2, -2 * DAY, 12 * DAY],
  ['5', '福利大放送', cells.sixteen, 2, -2 * DAY, 12 * DAY],
  ['6', '会员转盘', cells.wheel.slice(0, 7), 2, -2 * DAY, 12 * DAY],
  ['7', '新年开门红', cells.nine, 3, 3 * DAY, 9 * DAY],
  ['8', '秋日大转盘', cells.wheel, 3, -20 * DAY, -5 * DAY]
]

export function playDraws(world: World, ago: (time: number, scene: () => void) => void, start: number) {
  world.drawGames = rows.map(([id, title, cells, free, from, until]) => ({
    id,
    title,
    cells,
    free,
    most: 10,
    cost: 20,
    from: start + from,
    until: start + until,
    codes: ['20250801', '20250802', '20250803'],
    draws: [],
    wins: [],
    friends: []
  }))
  const person = (mid: string) => memberOf(world, mid)!
  const xiaoman = person('1')
  for (const game of world.drawGames) {
    if (game.from > start) continue
    // 林小满 draws first and wins the prize of the third cell.
    if (game.id === '1') ago(2 * DAY, () => void drawCell(world, game, xiaoman))
    const visitors = ['16', '14', '23', '12', '29', '13', '18']
    // An ended game gets its visits six days back instead of one. Game 8 closed five days before
    // the start, so its first visit, 6 days and 8 hours back, still falls within its run.
    visitors.forEach((mid, index) =>
      ago((game.until < start ? 6 : 1) * DAY + (8 - index) * HOUR, () => void drawCell(world, game, person(mid)))
    )
  }
  ;['12', '14', '16'].forEach((mid, index) =>
    ago((3 - index) * 50 * MINUTE, () => openFrom(world, world.drawGames[0]!, person(mid), xiaoman))
  )
}
