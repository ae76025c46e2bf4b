import { pageLink } from '@/app/links'
import type { Id } from '@/app/wire'

/** The page of a goods. Orders and lists know points goods as kind 8. */
export const goodsLink = (id: Id | undefined, kind: Id | undefined) =>
  pageLink('pages/subPages/goods/index', { id, type: Number(kind) === 8 ? 'integral' : kind })

/** The page of an activity to sign up for. */
export const activityLink = (id: Id | undefined) => pageLink('pages/subPages2/coursegoods/coursegoods', { id })
