import type { Id } from '@/app/wire'
import { navigationTo } from '@/app/links'
import type { Route } from '@/routes'

/** Opens the link of a block's item, if the item has one. */
export const openLink = (url: string | null | undefined) => void (url && navigationTo({ url }))

const searchPages: Record<string, Route> = {
  1: 'pages/subPages/search/search',
  2: 'pages/subPages2/hirePlatform/serchWork/serchWork',
  3: 'pages/subPages2/blindDate/member/all',
  4: 'pages/subPages2/homemaking/homemaSearch/homemaSearch',
  5: 'pagesA/econdaryClassification/econdaryClassification',
  6: 'pages/subPages2/houseproperty/anewhouse/anewhouse'
}

/** The settings of a search box that affect where it leads. */
export interface SearchParams {
  search_type?: Id
  url?: string
  placeholder?: string
  textcontent?: string
  is_suspension?: Id
}

/** Opens the search page of a search box. Search boxes built into the app have a `url` in place of a type. */
export const openSearch = ({ search_type, url }: SearchParams = {}) => openLink(searchPages[search_type ?? ''] ?? url)
