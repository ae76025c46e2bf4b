/*
 * Finds what a member has marked and serves the favourites as pages. `collected` matches the
 * world's marks against a list of things, and the count for the user centre and both actions build
 * on it, so they agree on what is a favourite.
 */
import type { CollectionActions } from '@/features/account/collectionActions'
import { paged, type Feature } from '../../feature'
import type { World } from '../../world'
import { badgesOf } from '../../world/attestations'
import { shownCards } from '../../world/businessCards'
import { listingsOf } from '../../world/listings'
import type { MarkKind } from '../../world/marks'
import type { Member } from '../../world/people'
import { distanceText } from '../../world/places'
import { postCard } from '../posts/posts'

/** The things that a member has marked, by default as favourites, the latest first. */
export function collected<T extends object>({ marks }: World, member: Member, things: readonly T[], as: MarkKind = 'collect'): T[] {
  // `filter` makes a new array, so sorting it leaves `world.marks` in its own order.
  const kept = marks
    .filter(({ kind, by }) => kind === as && by === member)
    .sort((one, other) => one.at - other.at)
    .map(({ on }) => on)
  // Filtering `things` drops marks whose object is not in that list. Objects are compared by
  // identity, so callers must pass the world's own records, not copies. If A was marked before B,
  // `kept` is [A, B] and the result is B, A.
  return things.filter(one => kept.includes(one)).sort((one, other) => kept.indexOf(other) - kept.indexOf(one))
}

/**
 * Other favourites, such as homes, are not part of this number.
 */
export const countCollected = (world: World, member: Member) =>
  [world.stores, listingsOf(world, 'post'), shownCards(world)].reduce(
    (sum, things: readonly object[]) => sum + collected(world, member, things).length,
    0
  )

export const collections: Feature<CollectionActions> = world => ({
  '&p=member&do=storeCollect': ({ fields, member, at }) => {
    // `total` is a number of pages, not of stores: 11 stores at the default size of 10 give 2.
    const { list, total } = paged(collected(world, member(), world.stores), fields)
    return {
      pagetotal: total,
      list: list.map(store => ({
        store: {
          id: store.sid,
          logo: store.logo,
          storename: store.storename,
          score: store.score,
          hourstatus: Number(!store.closed),
          attestation: badgesOf(store),
          distance: distanceText(at, store.at),
          storehours: `营业时间：${store.hours}`
        }
      }))
    }
  },
  '&p=pocket&do=getCollectionList': ({ fields, member, at }) => {
    const own = member()
    return paged(
      collected(world, own, listingsOf(world, 'post')).map(post => postCard(world, post, own, at)),
      fields
    )
  }
})
