/*
 * Gives authors their own posts with state, fee order and buyer, and lets them delete, refresh or
 * promote them. ownCard extends the public postCard with what only the author needs, and uses
 * saleOf and buyForPost for the orders behind a post. The handlers that change a post get it
 * through ownListing, which takes the member as well as the id.
 */
import type { PostListActions } from '@/features/posts/listActions'
import { postCategories, postPrices } from '../../data/posts'
import { paged, refuse, type Feature } from '../../feature'
import { picture } from '../../pictures'
import { buyForPost, saleOf } from './postDeals'
import { postCard, postsToShow } from './posts'
import type { World } from '../../world'
import { ownListing, ownListings, withdraw, type Listing, type ListingState } from '../../world/listings'
import { hasCard, memberOf, type Member } from '../../world/people'
import { addressText } from '../../world/places'
import { returnPurse } from '../../world/purses'
import { DAY } from '../../world/time'

/**
 * Refused and withdrawn posts share code 2, so a list filtered by 2 holds both.
 */
const codes: Record<ListingState, number> = { shown: 0, review: 1, refused: 2, off: 2, unpaid: 5 }

/** The post's card for its author. */
function ownCard(world: World, post: Listing<'post'>, owner: Member) {
  const { form, state, reason } = post
  const card = postCard(world, post, owner, owner.at)
  const sale = saleOf(world, post)
  // saleOf also returns an unpaid order that merely reserves the item. The buyer's contact details
  // appear only after payment.
  const address = sale?.paidAt ? sale.address : undefined
  // The fee order is requested only for unpaid posts, because buyForPost throws for any other
  // state. Reading the list can thus create an order.
  return {
    ...card,
    status: codes[state],
    reason: reason ?? '',
    // The open order for the fee, or a new one if the order has expired.
    orderid: state === 'unpaid' ? (buyForPost(world, owner, post, { payfor: '1' })?.id ?? 0) : 0,
    fullchnnel: Number(form.fullchnnel ?? 0),
    redpackstatus: Number(!!form.purse),
    share_title: (form.share_title as string | undefined) ?? '',
    shareimg: form.img[0] ?? '',
    buynickname: address?.name ?? '',
    buymobile: address?.tel ?? '',
    address: address ? addressText(address) : ''
  }
}

export const ownPosts: Feature<PostListActions> = world => ({
  '&p=pocket&do=userList': ({ fields, member, visitor, at }) => {
    // The mere presence of mid selects the public view: a value names the author, and an empty one
    // means the caller. Without mid, the caller gets the detailed cards.
    if (fields.mid !== undefined) {
      const author = fields.mid ? memberOf(world, fields.mid) : member()
      return paged(
        postsToShow(world, author).map(post => postCard(world, post, visitor(), at)),
        fields
      )
    }
    const owner = member()
    // A missing or negative status asks for posts in all states.
    const wanted = Number(fields.status ?? -1)
    const found = ownListings(world, 'post', owner).filter(({ state }) => wanted < 0 || codes[state] === wanted)
    return paged(
      found.map(post => ownCard(world, post, owner)),
      fields
    )
  },
  '&p=pocket&do=homeInfo': () => ({
    adv: [
      { img: picture('speech-balloon+houses', 750, 280, { title: '街坊信息', text: '邻里之间，互通有无' }) },
      { img: picture('shield+handshake', 750, 280, { title: '交易先验货', text: '当面看好再付款' }) }
    ],
    cate_list: postCategories.map(({ id, title }) => ({
      id,
      adv: id === '1' ? [picture('package+sparkles', 750, 280, { title, text: '用不上的，换个人喜欢' })] : []
    }))
  }),
  '&p=pocket&do=delete': ({ fields, member }) => {
    const post = ownListing(world, 'post', fields.id, member())
    // An order that is still unpaid blocks deletion too, since only status 3 with a payment more
    // than 7 days old passes.
    const sale = saleOf(world, post)
    // The post shows the buyer's address, and the buyer may still return the item.
    if (sale && !(sale.status === 3 && sale.paidAt! < world.clock.now - 7 * DAY)) throw refuse('物品已被拍下，交易满 7 天后才能删除')
    returnPurse(world, post)
    withdraw(world, post)
  },
  '&p=pocket&do=refreshPocket': ({ fields, member }) => {
    const owner = member()
    const post = ownListing(world, 'post', fields.id, owner)
    // Without a card, only the price is returned and the post keeps its time; the paid refresh
    // runs through buyForPost. Card holders move the post to the present at once, for "0.00".
    if (!hasCard(world, owner)) return { prcie: postPrices.refresh }
    post.at = world.clock.now
    return { prcie: '0.00' }
  },
  '&p=pocket&do=channelPocket': ({ fields, member }) => {
    // The result is not needed; the call only has to succeed before the price is given.
    ownListing(world, 'post', fields.id, member())
    return { prcie: postPrices.channel }
  }
})
