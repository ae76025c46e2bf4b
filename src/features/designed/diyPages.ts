import { inject, provide, type Component, type InjectionKey } from 'vue'
import type { DiyPageRecord } from './diyPage'

/** What the blocks of one designed page share with their renderer. */
export interface DiyHost {
  page: () => DiyPageRecord
  cityId: () => string
  /** The address chosen for post lists. */
  address: () => { text: string; id: string }
  /** The page's own views of blocks, by their ids. They outweigh the renderer's. */
  views: () => Record<string, Component>
  /** Hands a search text to the page, which filters its own list. */
  search(text: string): void
  /** A block changed something that the page shows elsewhere too. */
  changed(what: 'goods' | 'posts'): void
}

const hostKey: InjectionKey<DiyHost> = Symbol('designed page')
const alone: DiyHost = {
  page: () => ({}),
  cityId: () => '',
  address: () => ({ text: '', id: '' }),
  views: () => ({}),
  search: () => {},
  changed: () => {}
}

export const provideDiyHost = (host: DiyHost) => provide(hostKey, host)
export const useDiyHost = () => inject(hostKey, alone)
