import type { InjectionKey } from 'vue'
import type { Page } from './pages'

/** Injection key for the page that contains a component. */
export const pageKey: InjectionKey<Page> = Symbol('page')
