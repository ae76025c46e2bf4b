/*
 * Names the roles of a store's staff and narrows them to those that can be offered for a clerk.
 */
import type { Id } from '@/app/wire'

const roles = [
  { id: '1', title: '店长' },
  { id: '2', title: '核销员' },
  { id: '3', title: '管理员' },
  { id: '4', title: '业务员' },
  { id: '5', title: '商户业务员' }
]
export const OWNER = '1'
export const SALESMAN = '5'
/**
 * An unknown or absent role gives an empty text.
 */
export const roleText = (role: Id | undefined) => roles.find(({ id }) => id === role)?.title ?? ''

/** The roles to choose from, including the clerk's current role. */
export const roleChoices = (hasSalesmen: boolean, current?: Id) =>
  roles.filter(({ id }) => id === '2' || id === '3' || (id === SALESMAN && hasSalesmen) || id === current)
