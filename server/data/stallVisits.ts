/*
 * Adds the treasure hunts to the world and replays one member's activity on the stall market over
 * six days. Stores, goods, articles and the member must already be in the world, because some
 * lookups run at once and others inside the scenes passed to `ago`.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import { goodsOf } from '../world/goods'
import { checkIn, huntOf, takeTreasure, type Hunt } from '../world/hunts'
import { mark, visit } from '../world/marks'
import { memberOf } from '../world/people'
import { storeOf } from '../world/stores'
import { DAY, HOUR } from '../world/time'

function cityHunts(world: World): Hunt[] {
  // Stores are looked up while the hunts are being built, so the stalls must be open by then.
  const places = (...sids: string[]) => sids.map(sid => ({ store: storeOf(world, sid)! }))
  return [
    {
      id: '21',
      title: '老街夜市',
      places: places('51', '52', '53', '54', '56', '55'),
      need: 4,
      points: 200,
      colour: '#ffe3c2',
      adverts: [
        picture('world-map+compass+red-paper-lantern', 750, 360, { title: '老街寻宝', text: '逛四个小摊，换 200 积分', tone: 0 }),
        picture('wrapped-gift+sparkles', 750, 360, { title: '人人有份', text: '集齐就能领，不抽签', tone: 1 })
      ],
      detail:
        '<ol><li>走到小摊附近，点“打卡”；</li><li>打满 4 个小摊，就能领取 200 积分；</li><li>每个小摊只能打卡一次，奖励每人一份。</li></ol><p>下雨天有的摊主不出摊，出发前先看看他们的营业时间。</p>'
    },
    {
      id: '22',
      title: '桂花巷',
      places: places('51', '52'),
      need: 2,
      points: 50,
      colour: '',
      adverts: [],
      detail: ''
    }
  ]
}

/** Simulates the visits, favourites and finds of 林小满 on the stall market. */
export function playStallVisits(world: World, ago: (time: number, scene: () => void) => void) {
  const xiaoman = memberOf(world, '1')!
  // Has to come before the scenes below, which find the hunts by id.
  world.hunts.push(...cityHunts(world))
  // A favourite is always preceded by a visit to the same goods.
  const keep = (id: string) => {
    visit(world, xiaoman, goodsOf(world, id)!)
    mark(world, 'collect', xiaoman, goodsOf(world, id)!)
  }
  ago(6 * DAY, () => keep('253'))
  ago(5 * DAY, () => keep('254'))
  // The same two stalls are checked in for both hunts. That completes hunt 22, which needs 2, so
  // its treasure can be taken after the loop, while hunt 21 stays at 2 of 4.
  ago(3 * DAY, () => {
    for (const id of ['22', '21']) {
      const hunt = huntOf(world, id)!
      for (const sid of ['51', '52']) checkIn(world, hunt, sid, xiaoman)
    }
    takeTreasure(world, huntOf(world, '22')!, xiaoman)
  })
  const seen = [
    ...['51', '54', '55', '2'].map(sid => storeOf(world, sid)!),
    ...world.articles.slice(0, 3),
    ...['255', '256', '101', '257', '251'].map(id => goodsOf(world, id)!)
  ]
  // The first entry is visited 48 hours ago and each next one two hours later, so with three
  // articles the twelfth falls 26 hours ago. A 25th entry would reach the present.
  for (const [index, one] of seen.entries()) ago(2 * DAY - index * 2 * HOUR, () => visit(world, xiaoman, one))
  ago(HOUR, () => keep('252'))
}
