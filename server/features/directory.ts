/*
 * Serves the city's business cards and the yellow pages from fixed data, joined with members and
 * marks from the world. Names, pictures and phone numbers of cards come from the member behind
 * them, while collect totals add live marks to a stored base. Both kinds of entry share one way to
 * collect and uncollect. In the yellow pages the coordinates of a listing are replaced by a
 * distance text.
 */
import type { DirectoryActions } from '@/features/directory/actions'
import { cardTrades, cityCards, listings } from '../data/directory'
import { answer, paged, refuse, type Feature } from '../feature'
import { isMarked, mark, marksOf } from '../world/marks'
import { isHere, memberOf, type Member } from '../world/people'
import { distanceText } from '../world/places'

export const directory: Feature<DirectoryActions> = world => {
  // Filtered anew on each call, so the result follows the current state of the world.
  const cards = () => cityCards.filter(isHere(world))
  // The member must exist, because the lookup is destructured without a check.
  const faceOf = ({ id, mid, position, company, branch }: (typeof cityCards)[number]) => {
    const { nickname: name, avatar: logo } = memberOf(world, mid)!
    return { id, name, logo, position, company, branch }
  }
  // One action both adds and removes the mark, and the result of mark decides which message is
  // sent. A missing item is refused before anything is marked.
  const toggle = (member: Member, item: object | undefined) => {
    if (!item) throw refuse('这条信息已经删除了')
    return answer({}, mark(world, 'collect', member, item) ? '收藏成功' : '已取消收藏')
  }
  return {
    '&p=citycard&do=homeList': ({ fields, visitor, at }) => {
      const { is_collect, cate_one, search = '' } = fields
      // The category counts from 1, so '1' reads index 0. A missing value gives NaN and '0' gives
      // index -1; both yield undefined, which turns the trade filter off.
      const trade = cardTrades[Number(cate_one) - 1]
      const found = cards()
        .filter(card => (is_collect !== '1' || isMarked(world, 'collect', visitor(), card)) && (!trade || card.one_class_title === trade))
        .map(card => {
          // The nickname is joined in before the search filter runs, so that a search can match
          // it. An empty search matches every card.
          const { nickname: name, avatar: logo, mobile, at: home } = memberOf(world, card.mid)!
          // A stored total of 40 with two marks gives 42.
          const total_collect = card.total_collect + marksOf(world, 'collect', card).length
          return { ...card, name, logo, mobile, total_collect, distance: distanceText(at, home) }
        })
        .filter(({ name, company, position, desc }) => `${name}${company}${position}${desc}`.includes(search))
      return { ...paged(found, fields), is_have: 0 }
    },
    '&p=citycard&do=myCard': ({ fields, member }) => paged(cityCards.filter(({ mid }) => mid === member().mid).map(faceOf), fields),
    '&p=citycard&do=cardInfo': ({ fields }) => {
      const card = cards().find(({ id }) => id === fields.id)
      if (!card) throw refuse('这张名片已经删除了')
      return faceOf(card)
    },
    '&p=citycard&do=cardCollect': ({ fields, member }) =>
      toggle(
        member(),
        cards().find(({ id }) => id === fields.id)
      ),
    '&p=yellowpage&do=homeList': ({ fields, visitor, at: from }) =>
      paged(
        listings.map(listing => ({
          ...listing,
          at: undefined,
          collectNum: Number(isMarked(world, 'collect', visitor(), listing)),
          total_collect: listing.total_collect + marksOf(world, 'collect', listing).length,
          distance: distanceText(from, listing.at)
        })),
        fields
      ),
    '&p=yellowpage&do=pageCollect': ({ fields, member }) =>
      toggle(
        member(),
        listings.find(({ id }) => id === fields.id)
      )
  }
}
