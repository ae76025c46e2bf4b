import type { DiyBlock } from '@/features/designed/diyPage'
import type { World } from '../../../world'
import type { Member } from '../../../world/people'
import type { Place } from '../../../world/places'

/** Who looks at a page, and from where. */
export interface Viewer {
  reader?: Member
  at?: Place
}

/** A block of a designed page as the designer stores it. What changes from day to day and from reader to reader is asked for when it is shown. */
export interface Block {
  id: string
  params?: object | ((world: World) => object)
  style?: object
  data?: object | ((world: World, viewer: Viewer) => object)
  [more: string]: unknown
}

export const filled = (world: World, { data, params, ...block }: Block, viewer: Viewer): DiyBlock => ({
  ...block,
  params: typeof params === 'function' ? params(world) : params,
  data: (typeof data === 'function' ? data(world, viewer) : data) as DiyBlock['data']
})

/** The heading above a block; with a link it says "more". */
export const titled = (mainText: string, viceText = '', link?: string): Block => ({
  id: 'title2',
  params: { mainText, viceText, link },
  style: { mainAlign: 'left' }
})

/** The round search box at the top of a page. */
export const searchStyle = {
  background: '#ffffff',
  searchstyle: 'round',
  inputbackground: '#F3F4F6',
  iconcolor: '#646C78',
  color: '#646C78',
  marginBottom: '0'
}

/** Items by position, as the designer stores them. */
export const byPosition = <T extends object>(items: T[]): Record<string, T> =>
  Object.fromEntries(items.map((item, index) => [`C${index}`, item]))
