import type { Id } from '@/app/wire'
import { navigationTo } from '@/app/links'
import type { Route } from '@/routes'

/** Opens the link of a block's item; an item without one does nothing. */
export const openLink = (url: string | null | undefined) => void (url && navigationTo({ url }))

const searchPages: Record<string, Route> = {
  1: 'pages/subPages/search/search',
  2: 'pages/subPages2/hirePlatform/serchWork/serchWork',
  3: 'pages/subPages2/blindDate/member/all',
  4: 'pages/subPages2/homemaking/homemaSearch/homemaSearch',
  5: 'pagesA/econdaryClassification/econdaryClassification',
  6: 'pages/subPages2/houseproperty/anewhouse/anewhouse'
}

/** What the search boxes of designed pages read. */
export interface SearchParams {
  search_type?: Id
  url?: string
  placeholder?: string
  textcontent?: string
  is_suspension?: Id
}

/** Opens the search page of a search box. Boxes built into the app name a link in place of a type. */
export const openSearch = ({ search_type, url }: SearchParams = {}) => openLink(searchPages[search_type ?? ''] ?? url)
