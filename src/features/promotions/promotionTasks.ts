import { formatTime } from '@/app/time'
import { isOn, listOf, type Flag, type Id, type List } from '@/app/wire'

export interface HallTask {
  id: Id
  title: string
  starttime?: string
  endtime?: string
  detail?: string | null
}

interface TaskRecord {
  title: string
  detail?: string | null
  /** 1: running. */
  status?: Flag
  prizecredit?: Id
  /** Number of members who accepted the task. */
  prizenum?: Id
  advs?: List<{ thumb: string }>
  showlocation?: Flag
  arealist?: List<{ name: string }>
  bgcolor?: string
  /** The member's participation. Empty until the member accepts the task. */
  joinflag?: { status?: Id } | readonly [] | '' | null
}

export interface OwnTask {
  tid: Id
  status?: Id
  prizecredit?: Id
  /** When the proof was submitted (`createtime`) and reviewed (`checktime`), in Unix seconds. */
  createtime?: Id | null
  checktime?: Id | null
  nickname?: string
  mobile?: string
  image?: string
  task_info?: { title?: string; starttime?: string; endtime?: string }
}

/** Actions of the promotion tasks. Send them with `askTasks`, not with `ask`. */
export interface TaskActions {
  '&p=treasure&do=getTaskList': (fields: { page: number; pagesize: number }) => TaskList<HallTask>
  '&p=treasure&do=treasurePage': (fields: { tid: Id }) => { info: TaskRecord }
  '&p=treasure&do=getPrize': (fields: { tid: Id }) => unknown
  '&p=treasure&do=finishPrize': (fields: { tid: Id; mobile: string; nickname: string; image: string }) => unknown
  '&p=treasure&do=myTaskList': (fields: { page: number; pagesize: number }) => TaskList<OwnTask>
}

/** Some servers send a bare array, others wrap it in a record. */
export type TaskList<T> = List<T> | { list: List<T> }

export const TASKS_A_PAGE = 10

export const tasksIn = <T>(data: TaskList<T> | undefined) =>
  listOf(data && typeof data === 'object' && 'list' in data ? (data.list as List<T>) : (data as List<T>))

/** The server sends no number of pages. A page that isn't full is the last. */
export function taskPage<T>(data: TaskList<T> | undefined) {
  const list = tasksIn(data)
  return { list, total: list.length < TASKS_A_PAGE ? 0 : null }
}

const states: Record<string, { text: string; look: string; button?: string }> = {
  '-1': { text: '待提交', look: 'waiting' },
  0: { text: '审核中', look: 'checked', button: '审核中' },
  1: { text: '已完成', look: 'done', button: '已完成' },
  2: { text: '已拒绝', look: 'refused', button: '审核失败' }
}

export const stateOf = ({ status }: OwnTask) => states[String(status)] ?? { text: '未知状态', look: 'waiting' }
export const needsProof = ({ status }: OwnTask) => Number(status) === -1
export const isReviewed = ({ status }: OwnTask) => ['1', '2'].includes(String(status))

/** The button of a task. Without an `action` the button is disabled and shows the review status. */
export function taskButton({ status, joinflag }: TaskRecord): { text: string; action?: 'take' | 'send' } | undefined {
  const own = joinflag && 'status' in joinflag ? String(joinflag.status) : undefined
  if (isOn(status) && own === undefined) return { text: '立即领取', action: 'take' }
  if (isOn(status) && own === '-1') return { text: '立即提交', action: 'send' }
  const text = states[own ?? '']?.button
  return text ? { text } : undefined
}

export const taskTime = (seconds: Id | null | undefined) => (Number(seconds) ? formatTime(seconds!, 'rule') : '--')
