import { refuse } from '../feature'
import type { House } from './houses'
import type { World } from './index'
import { marksOf, visit } from './marks'
import type { Member } from './people'
import { isManager } from './stores'
import { simulate, SECOND } from './time'

/** A request to view a home at a certain time. */
export interface Viewing {
  id: string
  house: House
  by: Member
  time: number
  mobile: string
  remark: string
  state: 'asked' | 'agreed' | 'refused'
  /** Why the request was refused. */
  reason?: string
}

/** The viewing time has passed without an answer. */
export const isExpired = ({ clock }: World, { state, time }: Viewing) => state === 'asked' && time < clock.now

/** Asks to view a home. The request is granted after 30 seconds, unless a user runs the home's store. */
export function askForViewing(world: World, house: House, by: Member, wish: Pick<Viewing, 'time' | 'mobile' | 'remark'>): Viewing {
  if (!(wish.time > world.clock.now)) throw refuse('请选择以后的看房时间')
  const twin = world.viewings.some(one => one.house === house && one.by === by && one.state === 'asked' && !isExpired(world, one))
  if (twin) throw refuse('您已预约过这套房源，请等待确认')
  const viewing: Viewing = { ...wish, id: world.nextId(), house, by, state: 'asked' }
  world.viewings.unshift(viewing)
  simulate(world, house.store, 30 * SECOND, () => void (viewing.state === 'asked' && (viewing.state = 'agreed')))
  return viewing
}

export function answerViewing(world: World, viewing: Viewing, state: 'agreed' | 'refused', reason = '') {
  if (viewing.state !== 'asked' || isExpired(world, viewing)) throw refuse('预约状态已变化')
  Object.assign(viewing, { state, reason })
}

/** Withdraws a request that nobody has answered. */
export function dropViewing(world: World, viewing: Viewing) {
  if (viewing.state !== 'asked') throw refuse('预约状态已变化')
  world.viewings.splice(world.viewings.indexOf(viewing), 1)
}

/** Refuses all viewings of a deleted home. */
export function cancelViewings({ viewings }: World, house: House) {
  for (const one of viewings)
    if (one.house === house && one.state !== 'refused') Object.assign(one, { state: 'refused', reason: '房源已删除' })
}

/** Records a visit to a home's page. The publisher and the store's managers don't count as visitors. */
export const enterHouse = (world: World, by: Member | undefined, house: House) =>
  by && by !== house.by && !(house.store && isManager(house.store, by)) && visit(world, by, house)

/** Records how long a visitor stayed on a home's page. */
export function leaveHouse(world: World, by: Member, house: House) {
  const look = marksOf(world, 'visit', house).find(one => one.by === by)
  if (look) look.seconds = Math.round((world.clock.now - look.at) / SECOND)
}

/** A member's report about a home or a community. */
export interface HouseReport {
  id: string
  by: Member
  at: number
  /** 1 to 3 for the kinds of homes, 4 for a community. */
  kind: number
  of: { id: string; title: string; picture: string }
  title: string
  text: string
  pictures: string[]
  state: 'new' | 'asked' | 'done'
  /** The platform's reply. */
  result?: string
}

/** Files a report. The platform contacts the publisher after ten seconds and replies after a minute. */
export function reportHouse(world: World, report: Omit<HouseReport, 'id' | 'at' | 'state'>) {
  const taken: HouseReport = { ...report, id: world.nextId(), at: world.clock.now, state: 'new' }
  world.houseReports.unshift(taken)
  simulate(world, undefined, 10 * SECOND, () => (taken.state = 'asked'))
  simulate(world, undefined, 60 * SECOND, () => answerReport(taken))
  return taken
}

export const answerReport = (report: HouseReport) =>
  void Object.assign(report, { state: 'done', result: '感谢您的反馈，我们已联系发布方核实并更正。' })
