/*
 * Turns fixed rows into tables linked to their stores. Ids come from the row position, so add new
 * rows at the end or later tables change their ids.
 */
import type { Table } from '../world/foodOrders'
import type { World } from '../world'
import { storeOf } from '../world/stores'

const rows: [sid: string, name: string, seats: number, fee: number][] = [
  ['1', '一楼 3 号桌', 4, 200],
  ['1', '二楼临湖包厢（需提前一天预订，可坐家里老人的轮椅）', 12, 500],
  ['2', '窗边 1 号桌', 2, 0],
  ['2', '院子 2 号桌', 4, 100],
  ['3', 'A8', 6, 200]
]

/** Restaurant tables where guests order food. */
export const cityTables = (world: World): Table[] =>
  rows.map(([sid, name, seats, fee], index) => ({ id: String(index + 1), store: storeOf(world, sid)!, name, seats, fee }))
