import type { InjectionKey } from 'vue'
import type { Page } from './pages'

/** The page that a component stands on. */
export const pageKey: InjectionKey<Page> = Symbol('page')
