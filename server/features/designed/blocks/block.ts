import type { DiyBlock } from '@/features/designed/diyPage'
import type { World } from '../../../world'
import type { Member } from '../../../world/people'
import type { Place } from '../../../world/places'

/** The member who opens a page, and their position. */
export interface Viewer {
  reader?: Member
  at?: Place
}

/** A block of a designed page. Functions compute the parts that depend on the city's state or the viewer. */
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

/** The heading above a block. With a link, the heading has a "more" button. */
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

/** Items by position, as designed pages store lists. */
export const byPosition = <T extends object>(items: T[]): Record<string, T> =>
  Object.fromEntries(items.map((item, index) => [`C${index}`, item]))
