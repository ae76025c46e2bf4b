import { inject, provide, type Component, type InjectionKey } from 'vue'
import type { DiyPageRecord } from './diyPage'

/** What a designed page provides to its blocks. */
export interface DiyHost {
  page: () => DiyPageRecord
  cityId: () => string
  /** The delivery address for lists of posts. */
  address: () => { text: string; id: string }
  /** Components that the page uses for some blocks, by block id. They take precedence over the default ones. */
  views: () => Record<string, Component>
  /** Passes a search text to the page, which filters its own list. */
  search(text: string): void
  /** Tells the page that a block has changed data that is also shown elsewhere. */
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
