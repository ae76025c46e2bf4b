import { openPage } from '@/app/links'
import type { BottomMenuData } from '@/app/records'
import { site } from '@/app/site'
import { listOf, type Flag, type Id, type List } from '@/app/wire'

export interface DrawPrize {
  id: Id
  title?: string | null
  image?: string | null
  /** 0: the cell holds no prize. */
  draw_goods_id?: Id
  /** Its place on the board, from 1 on. */
  serial_number: Id
}

/** A game as the operator has set it up. Pictures are named by their place under the image prefix. */
export interface DrawGame {
  /** 1 nine cells, 2 sixteen cells, 3 wheel. */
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
  /** What is offered without chances: 0 a draw all the same, 1 a draw by code, above that either. */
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
  /** 1: the customised layout. */
  newstyle?: Flag
}

/** How a game's draws and chances can be earned. */
export interface DrawWays {
  color?: string
  image?: string
  url?: string
  invitation?: List<{ usernum: Id; drawnum: Id }>
  help?: Flag
  sign?: Flag
}

/** What a member has won. Goods are claimed by an order; all else is there already, and `url` leads to it. */
export interface WonPrize {
  id: Id
  title: string
  image?: string
  createtime: string
  /** What has become of it. */
  remark?: string
  goods_id?: Id
  plugin?: Id
  url?: string
}

export const DRAW_GAME = 'pages/subPages2/drawGame/drawGame'
export const openPrizes = () => openPage('pages/subPages2/drawGame/myPrize')

/** Address of a picture that a game names: some names begin with a slash, some are whole addresses. */
export const drawPicture = (name: string) => (/^(https?:)?\/\//.test(name) ? name : site.imgfix + name.replace(/^\//, ''))

export const isBlank = ({ draw_goods_id }: DrawPrize) => Number(draw_goods_id) === 0
export const NO_PRIZE = '谢谢参与'

const isNone = (count: Id | undefined) => count !== undefined && Number(count) === 0

/** Whether the draw button asks for a code, since no chance is left. */
export const needsCode = ({ surplus_total_join_times, surplus_day_join_times, usetype }: DrawGame) =>
  isNone(surplus_total_join_times) && isNone(surplus_day_join_times) && Number(usetype) > 0

/** The points that one more draw takes at once: none while a free one is left, or where a code is asked for first. */
export const drawCost = (game: DrawGame) =>
  needsCode(game) || Number(game.surplus_day_join_times ?? game.new_surplus_day_join_times) > 0 ? 0 : Number(game.integral_consume) || 0

/** A draw as the server takes it from this kind of board, with a code or without. */
export function drawRequest({ type, usetype }: DrawGame, id: Id, code?: number) {
  if (String(type) !== '3') return { fields: { code: code || '', usetype: code === undefined ? '' : usetype }, query: { id } }
  return code === undefined ? { fields: {}, query: { id } } : { fields: { id, code, usetype } }
}

/** What keeps a typed code from being sent. */
export function codeFault(text: string): string | undefined {
  if (!text) return '请填写抽奖码'
  return /\d{8}/.test(text) ? undefined : '输入错误请重新输入'
}

/** The tiers that earn draws. */
export const inviteTiers = ({ invitation }: DrawWays) => listOf(invitation).filter(({ drawnum }) => Number(drawnum) !== 0)

/** The remainder that is never negative. */
const modulo = (value: number, by: number) => ((value % by) + by) % by

export interface Grid {
  across: number
  /** Steps of the light until it ends on the first cell; each further cell takes one more. */
  steps: number
  /** Milliseconds that a step takes at least, and by how many each one of the second half is slower. */
  wait: number
  slowdown: number
}
/** The boards with cells, by the type of the game. */
export const grids: Partial<Record<string, Grid>> = {
  1: { across: 3, steps: 27, wait: 3000 / 27, slowdown: 30 },
  2: { across: 4, steps: 49, wait: 3000 / 48, slowdown: 10 }
}

/** How the light runs to a cell, round and round, slower and slower: which cells it passes, and when, in milliseconds. */
export function rollTo({ steps, wait, slowdown }: Grid, target: number, cells: number) {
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

/** The angle at which a wheel stops with this prize on top, some turns on from where it stands. */
export const wheelAngle = (from: number, target: number, prizes: number) =>
  from + TURNS * 360 + modulo((-target * 360) / prizes - from, 360)
