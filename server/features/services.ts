/*
 * Serves the lists of houses, home services, jobs, dating, rides, phone book entries and city
 * cards from imported arrays. A handler narrows its array where the request asks for it and then
 * pages the result. The two collect actions share the `collected` set, and the city card list
 * reads the same set to show a visitor's own cards.
 */
import { datingMembers } from '../data/dating'
import { cardTrades, cityCards, listings } from '../data/directory'
import { demands, homemakingServices, providers } from '../data/homemaking'
import { newHouses, oldHouses, rentals } from '../data/houses'
import { jobs } from '../data/jobs'
import { trips } from '../data/rides'
import { answer, paged, type Call, type Feature, type Fields } from '../feature'

/** Homemaking lists name their number of pages in a way of their own. */
function pagedAtHome<T>(list: T[], fields: Fields) {
  const { list: items, total } = paged(list, fields)
  return { list: items, page_number: total }
}

/**
 * Searches the JSON text of an item's values, so numbers, ids and nested fields match too, but the
 * names of its top-level fields don't. Without a text the list is returned as it is.
 */
const matching = <T extends object>(list: T[], text = '') =>
  text ? list.filter(item => JSON.stringify(Object.values(item)).includes(text)) : list

export const services: Feature = ({ collected }) => {
  // The key must have the same layout as in `toggle`, for example "7/card/3" for member 7 and card
  // 3. Otherwise collected cards would not be found again.
  const isCollected = (call: Call, kind: string, id: string) => collected.has(`${call.visitor()?.mid}/${kind}/${id}`)
  function toggle(call: Call, kind: string, id: string) {
    const key = `${call.member().mid}/${kind}/${id}`
    // `delete` returns true only if the key was there, so one call both tests for the mark and
    // removes it.
    if (collected.delete(key)) return answer({}, '已取消收藏')
    collected.add(key)
    return answer({}, '收藏成功')
  }

  // In the number filters for rentals, dating and rides, a missing, empty or zero value means no
  // filter, because `Number` then gives NaN or 0.
  return {
    '&p=house&do=newHouseList': ({ fields }) => paged(matching(newHouses, fields.title), fields),
    '&p=house&do=oldHouseList': ({ fields }) => paged(matching(oldHouses, fields.title), fields),
    '&p=house&do=rentingList': ({ fields }) =>
      paged(
        rentals.filter(house => !Number(fields.type) || house.type === Number(fields.type)),
        fields
      ),

    '&p=housekeep&do=getNewStorelist': ({ fields }) => pagedAtHome(providers, fields),
    '&p=housekeep&do=getStorelist': ({ fields }) =>
      pagedAtHome(
        providers.filter(({ mid }) => !mid),
        fields
      ),
    '&p=housekeep&do=getArtificerlist': ({ fields }) =>
      pagedAtHome(
        providers.filter(({ mid }) => mid),
        fields
      ),
    '&p=housekeep&do=getServicelist': ({ fields }) => pagedAtHome(homemakingServices, fields),
    '&p=housekeep&do=getDemandlist': ({ fields }) => pagedAtHome(demands, fields),

    '&p=recruit&do=homeList': ({ fields }) => paged(matching(jobs, fields.keyword), fields),
    '&p=dating&do=homeList': ({ fields }) => ({
      ...paged(
        datingMembers.filter(member => !Number(fields.gneder) || member.gneder === Number(fields.gneder)),
        fields
      ),
      university: 0
    }),

    '&p=vehicle&do=homeList': ({ fields }) => {
      // The data has no field for this type. It follows from `transport_type`: a trip with 3
      // counts as type 2, and one with 1 or 2 as type 1.
      const type = Number(fields.type)
      const kind = Number(fields.transport_type)
      // 1 those who look for a car, 2 those who drive one.
      const found = trips.filter(
        ({ transport_type }) => (!type || (transport_type > 2 ? 2 : 1) === type) && (!kind || transport_type === kind)
      )
      // `count` covers all matching trips, not just those on the page.
      return { ...paged(found, fields), count: found.length, adv: [], payclose: 0 }
    },

    '&p=yellowpage&do=homeList': ({ fields }) => paged(listings, fields),
    '&p=yellowpage&do=pageCollect': call => toggle(call, 'business', call.query.id ?? ''),
    '&p=citycard&do=homeList': call => {
      const own = String(call.fields.is_collect) === '1' ? cityCards.filter(({ id }) => isCollected(call, 'card', id)) : cityCards
      // `cate_one` counts from 1, so "1" picks the first trade. A missing value or "0" gives
      // undefined, and the filter below then lets every trade through.
      const trade = cardTrades[Number(call.fields.cate_one) - 1]
      return {
        ...paged(
          matching(own, call.fields.search).filter(({ one_class_title }) => !trade || one_class_title === trade),
          call.fields
        ),
        is_have: 0
      }
    },
    '&p=citycard&do=cardCollect': call => toggle(call, 'card', String(call.fields.id))
  }
}
