import { openPage } from '@/app/links'
import type { BottomMenuData } from '@/app/records'
import { site } from '@/app/site'
import { listOf, type Flag, type Id, type List } from '@/app/wire'

export interface DrawPrize {
  id: Id
  title?: string | null
  image?: string | null
  /** 0: a blank, without a prize. */
  draw_goods_id?: Id
  /** Position on the board, counted from 1. */
  serial_number: Id
}

/** The operator's settings of a game. Picture paths are relative to the image prefix. */
export interface DrawGame {
  /** 1: nine cells, 2: sixteen cells, 3: wheel. */
  type?: Id
  bg_color?: string
  background_image?: string
  share_image?: List<string>
  wheel_bg?: List<string>
  background_music?: string
  use_music?: string
  start_image?: string
  not_prize_image?: string
  prize_image?: string
  button_draw?: string
  button_more?: string
  button_prize?: string
  button_color?: string
  button_shadow?: string
  visit?: Id
  pv?: Id
  prize?: Id
  user_integral?: Id
  integral_consume?: Id
  surplus_total_join_times?: Id
  surplus_day_join_times?: Id
  surplus_day_parin_times?: Id
  new_surplus_day_join_times?: Id
  /** What a member without free draws can use. 0: a normal draw, 1: a draw code, above 1: either. */
  usetype?: Id
  introduce?: string
}

interface Friend {
  avatar?: string
  nickname: string
}

export interface DrawGameHome {
  info?: DrawGame
  record?: List<{ id: Id; nickname: string; title: string }>
  shop?: List<{ id: Id; logo?: string; storename: string; goods_logo?: string; goods_name?: string }>
  help?: { total_friends?: Id; total_integral?: Id; list?: List<Friend & { total_integral: Id }> } | readonly []
  invitation?: { total?: Id; list?: List<Friend & { create_time: string }> } | readonly []
  prize?: List<DrawPrize>
  menu?: { id?: Id; data?: BottomMenuData } | readonly []
  /** 1: use the customised layout. */
  newstyle?: Flag
}

export interface DrawWays {
  color?: string
  image?: string
  url?: string
  invitation?: List<{ usernum: Id; drawnum: Id }>
  help?: Flag
  sign?: Flag
}

/** A won prize. Goods must be ordered. Other prizes are already credited, and `url` opens them. */
export interface WonPrize {
  id: Id
  title: string
  image?: string
  createtime: string
  /** Status text. */
  remark?: string
  goods_id?: Id
  plugin?: Id
  url?: string
}

export const DRAW_GAME = 'pages/subPages2/drawGame/drawGame'
export const openPrizes = () => openPage('pages/subPages2/drawGame/myPrize')

/** The URL of a game's picture. Servers send relative paths, paths with a leading slash, and full URLs. */
export const drawPicture = (name: string) => (/^(https?:)?\/\//.test(name) ? name : site.imgfix + name.replace(/^\//, ''))

export const isBlank = ({ draw_goods_id }: DrawPrize) => Number(draw_goods_id) === 0
export const NO_PRIZE = '谢谢参与'

const isNone = (count: Id | undefined) => count !== undefined && Number(count) === 0

/** Whether the member has no free draws left and may enter a code. */
export const needsCode = ({ surplus_total_join_times, surplus_day_join_times, usetype }: DrawGame) =>
  isNone(surplus_total_join_times) && isNone(surplus_day_join_times) && Number(usetype) > 0

/** The points that the next draw costs. 0 while free draws are left, or if the app asks for a code first. */
export const drawCost = (game: DrawGame) =>
  needsCode(game) || Number(game.surplus_day_join_times ?? game.new_surplus_day_join_times) > 0 ? 0 : Number(game.integral_consume) || 0

/** The request of a draw. Wheels send other fields than grids. */
export function drawRequest({ type, usetype }: DrawGame, id: Id, code?: number) {
  if (String(type) !== '3') return { fields: { code: code || '', usetype: code === undefined ? '' : usetype }, query: { id } }
  return code === undefined ? { fields: {}, query: { id } } : { fields: { id, code, usetype } }
}

/** The error message for a typed code, if the code is invalid. */
export function codeError(text: string): string | undefined {
  if (!text) return '请填写抽奖码'
  return /\d{8}/.test(text) ? undefined : '输入错误请重新输入'
}

/** The invitation tiers that earn draws. */
export const inviteTiers = ({ invitation }: DrawWays) => listOf(invitation).filter(({ drawnum }) => Number(drawnum) !== 0)

/** Like `%`, but never negative. */
const modulo = (value: number, by: number) => ((value % by) + by) % by

export interface Grid {
  across: number
  /** Steps that the highlight takes to end on the second cell. The first cell takes one step less, each further cell one more. */
  steps: number
  /** Minimum duration of a step in milliseconds. In the second half, each step takes `slowdown` longer than the step before. */
  wait: number
  slowdown: number
}
/** Grids by game type. */
export const grids: Partial<Record<string, Grid>> = {
  1: { across: 3, steps: 27, wait: 3000 / 27, slowdown: 30 },
  2: { across: 4, steps: 49, wait: 3000 / 48, slowdown: 10 }
}

/** The path of the highlight to the target cell, slowing down: each cell with its time in milliseconds. */
export function highlightPath({ steps, wait, slowdown }: Grid, target: number, cells: number) {
  const last = steps + target - 1
  const path: { cell: number; at: number }[] = []
  let at = 0
  let delay = 30
  for (let step = 1; step <= last; step++) {
    path.push({ cell: modulo(target - (last - step), cells), at })
    const half = (last + 1) / 2
    if (step < half) delay--
    if (step > half) delay += slowdown
    at += wait + Math.max(0, delay)
  }
  return { path, duration: at }
}

const TURNS = 5

/** The final angle of the wheel: the target prize on top, after some full turns from the current angle. */
export const nextWheelAngle = (from: number, target: number, prizes: number) =>
  from + TURNS * 360 + modulo((-target * 360) / prizes - from, 360)
