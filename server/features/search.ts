/*
 * Runs one search text through four kinds of finders (goods, stores, services with articles, and
 * posts) and returns the hits as tabs with one page of cards. Kinds without hits drop out, so the
 * tabs of a reply depend on the text. When the typed text finds neither goods nor stores, shorter
 * words are tried one after another and their results go in front. Services recognised by name are
 * then put at the top of kind 3, before the tab asked for is chosen and paged.
 */
import { errandProjects } from '../data/errands'
import { findServices } from '../data/services'
import { paged, type Call, type Feature } from '../feature'
import type { World } from '../world'
import { businessesOf } from '../world/directory'
import { kindNames, servicePrice, servicesOf } from '../world/homemaking'
import { listingsOf } from '../world/listings'
import { yuan } from '../world/money'
import type { Member } from '../world/people'
import type { Place } from '../world/places'
import { articleCard, findArticles } from './articles'
import { categoryNames } from './directory/directory'
import { findGoods, goodsCard } from './goods/goods'
import { housePages } from './housing/houseDetails'
import { houseRow } from './housing/housing'
import { jobCard } from './jobs'
import { findPosts, postCard } from './posts/posts'
import { findStores, storeCard } from './stores/stores'

/** Card styles of search results, by plugin. */
const cardStyles: Record<string, string> = { rush: 'rush', groupon: 'groupon', nkfightgroup: 'fight', coupon: 'coupon', bargain: 'bargain' }

/**
 * The keys are the `kind` values of house listings. The names take part in the match, so "租房"
 * finds a rental even if its title doesn't contain the word.
 */
const homeNames = { 1: '新房', 2: '二手房', 3: '租房' }

/** A search result that is listed among the articles and opens its own page. */
const line = (title: string, display_img = '', one_name: string, url: string) => ({
  id: url,
  listshow: 1 as const,
  title,
  display_img,
  one_name,
  url
})

/** Finds offers that are neither goods nor posts. */
function findOffers(world: World, search: string) {
  // `join` turns missing values into empty text and flattens nested lists, so callers can pass
  // optional fields and arrays as they are. An empty search is included in any text and therefore
  // keeps every offer.
  const has = (...texts: unknown[]) => texts.join().includes(search)
  return [
    ...servicesOf(world)
      .filter(({ form }) => has(form.title, kindNames(form.catearray)))
      .map(service =>
        line(
          service.form.title,
          service.form.thumb,
          `到家服务 ${servicePrice(service)}`,
          `pages/subPages2/homemaking/homemakingDetails/homemakingDetails?id=${service.id}`
        )
      ),
    ...businessesOf(world)
      .filter(({ form }) => has(form.name, form.desc, Object.values(categoryNames(form))))
      .map(({ id, form }) => line(form.name ?? '', form.logo, form.address, `pages/subPages2/phoneBook/logistics/logistics?id=${id}`)),
    ...errandProjects
      .filter(({ title, descinfo }) => has(title, descinfo))
      .map(({ id, title, thumb, cents }) =>
        line(title, thumb, cents ? `跑腿代办 ¥${yuan(cents)}` : '跑腿代办', `pagesA/Sendexpress/AgentDetails/AgentDetails?agentId=${id}`)
      ),
    ...listingsOf(world, 'job')
      .map(job => jobCard(world, job))
      .filter(({ title, release }) => has('招聘', title, release.name))
      .map(({ id, title, salary, release }) =>
        line(title ?? '', release.logo, `招聘 ${salary}`, `pages/subPages2/hirePlatform/recruitmentDetails/recruitmentDetails?id=${id}`)
      ),
    ...listingsOf(world, 'house')
      .filter(({ form }) => has(homeNames[form.kind], form.title, form.address, form.apartment_name))
      .map(house => {
        // The filter above reads the raw form, while the result shows the values `houseRow`
        // prepares. `kind` chooses the details page and is also sent to it as `type`.
        const { id, title, cover_image, address } = houseRow(world, house)
        const { kind } = house.form
        return line(title, cover_image, address, `${housePages[kind]}?house_id=${id}&type=${kind}`)
      })
  ]
}

type Find = (world: World, search: string, at?: Place, reader?: Member) => unknown[]
/**
 * The order here is the order of the tabs, and the first kind with hits is the one shown by
 * default. `type` is compared with the text in `fields.type`, so it has to stay a string.
 */
const kinds: { type: string; name: string; find: Find }[] = [
  {
    type: '1',
    name: '商品',
    // Each kind of goods is searched on its own, so the hits stay grouped in this order. A plugin
    // without an entry in `cardStyles` gets an undefined `goods_type`.
    find: (world, search, at, reader) =>
      (['1', '2', '3', '5', '7'] as const)
        .flatMap(kind => findGoods(world, kind, { search }))
        .map(item => goodsCard(world, item, at, reader))
        .map(info => ({ goods_type: cardStyles[info.plugin], info }))
  },
  { type: '2', name: '商家', find: (world, search, at) => findStores(world, { search }, at).map(store => storeCard(world, store, at)) },
  {
    type: '3',
    name: '服务和头条',
    find: (world, search) => [
      ...findOffers(world, search),
      ...findArticles(world, { keyword: search }).map(article => articleCard(world, article))
    ]
  },
  {
    type: '4',
    name: '帖子',
    find: (world, search, at) => findPosts(world, { keyword: search }).map(post => postCard(world, post, undefined, at))
  }
]

/**
 * These are goods and stores. A hit in either of them ends the search for shorter words.
 */
const isSold = (type: string) => type === '1' || type === '2'

export const search: Feature = world => {
  // Each call searches all four kinds again, so every shorter word costs a full search.
  const findAll = (text: string, at?: Place, reader?: Member) =>
    kinds.map(({ type, name, find }) => ({ type, name, hits: find(world, text, at, reader) })).filter(({ hits }) => hits.length)
  return {
    '&do=Search': ({ fields, at, visitor }: Call) => {
      const reader = visitor()
      const text = String(fields.search ?? '').trim()
      const services = text ? findServices(text) : []
      let found = findAll(text, at, reader)
      // Users often type more than the word that matches, such as "搬家公司", "奶茶店" or "修空调", or another name of a service.
      const shorter = [
        ...services.flatMap(({ name, words }) => [...words.filter(word => text.includes(word)), name]),
        text.slice(0, -1),
        text.slice(1)
      ]
      // For "修空调" the last two words tried are "修空" and "空调". The words and names of matching
      // services come before such cuts, so the more exact words get the first chance.
      for (const word of shorter) {
        // Single characters would match far too much, so a two-character text has no usable cuts.
        // The check runs again for each word, which skips the remaining words once goods or stores
        // are found.
        if (word.length < 2 || found.some(({ type }) => isSold(type))) continue
        // Posts must match the typed text. Shorter words only add other kinds of results.
        const others = findAll(word, at, reader).filter(({ type }) => (found.length ? isSold(type) : type !== '4'))
        // No kind can appear twice here. With earlier results only goods and stores are added, and
        // the check above has shown that `found` contains neither.
        found = [...others, ...found]
      }
      // A search for a service's name lists the service itself first.
      if (services.length) {
        // The `!` holds as long as `kinds` has an entry of type 3.
        const { type, name } = kinds.find(({ type }) => type === '3')!
        const ways = services.map(({ name, picture, link }) => line(name, picture, '进入服务', link))
        const others = found.find(one => one.type === type)?.hits ?? []
        // The old entry of this kind is removed after its hits are merged into the new one, so the
        // reply keeps a single tab for it.
        found = [{ type, name, hits: [...ways, ...others] }, ...found.filter(one => one.type !== type)]
      }
      // A missing type, or one without hits, falls back to the first tab. If nothing was found,
      // `asked` is undefined and an empty list is paged.
      const asked = found.find(({ type }) => type === fields.type) ?? found[0]
      return { tabinfo: found.map(({ type, name }) => ({ type, name })), ...paged(asked?.hits ?? [], fields) }
    }
  }
}
