/*
 * Turns fixed announcements into news listings dated back from the start time, each with a fresh
 * id from the world and one square picture per icon.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import type { Listing } from '../world/listings'
import { DAY, HOUR } from '../world/time'

/**
 * Hours count back from the start, plus half an hour, so 3 means 3.5 hours earlier. A row without
 * icons gets an empty picture list.
 */
const rows: [sid: string, hours: number, content: string, ...icons: string[]][] = [
  ['1', 3, '今天的笋是凌晨从安吉拉来的，腌笃鲜只做二十份，晚上来的街坊先打个电话留一份。', 'pot-of-food', 'leafy-green', 'meat-on-bone'],
  ['1', 50, '周三会员日照旧八折。'],
  ['1', 24 * 9, '后厨重新刷了墙、换了抽油烟机，明天中午恢复营业，谢谢大家等我们。', 'cooking'],
  ['2', 8, '新出炉：黑芝麻海盐可颂，每天早上八点和下午三点各一炉。', 'croissant', 'bread'],
  ['2', 60, '可颂课还剩两个位置，爸爸妈妈可以带孩子一起来。', 'croissant'],
  ['8', 20, '今年最后一批向日葵到了，个头小一点，颜色更好看。', 'sunflower', 'bouquet', 'tulip', 'rose']
]

/** Recent news of the stores. */
export const cityNews = (world: World, start: number): Listing<'news'>[] =>
  rows.map(([sid, hours, content, ...icons]) => ({
    id: world.nextId(),
    kind: 'news',
    at: start - (hours * DAY) / 24 - HOUR / 2,
    state: 'shown',
    topUntil: 0,
    stock: 0,
    sold: 0,
    form: { sid, content, pic: icons.map(icon => picture(icon, 600, 600)) }
  }))
