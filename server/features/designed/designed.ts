/*
 * Answers requests for designed pages, for single blocks of the home page and for gifts of red
 * packets or coupons. A page request is resolved to a page record and its blocks, and each block
 * is then filled for the viewer before it is sent. The gift actions share one lookup, which
 * refuses unknown ids before any state changes.
 */
import type { DesignedActions } from '@/features/designed/actions'
import { byPosition, filled, type Viewer } from './blocks/block'
import { designedPage } from './pages'
import { homeOf } from './homePage'
import { refuse, type Call, type Feature } from '../../feature'
import { openGift, takeGift, takeGiftBack } from '../../world/packets'
import { storePacketPage } from '../stores/storePackets'

const viewerOf = ({ visitor, at }: Pick<Call, 'visitor' | 'at'>): Viewer => ({ reader: visitor(), at })

export const designed: Feature<DesignedActions> = world => {
  // Throws instead of returning nothing, so callers can destructure the gift at once. The ids are
  // compared strictly, without conversion.
  const find = (id: unknown) => {
    const gift = world.gifts.find(one => one.id === id)
    if (!gift) throw refuse('这份礼物不存在')
    return gift
  }
  return {
    '&do=HomePage': call => {
      const { type, page_id, sid, redid } = call.fields
      const viewer = viewerOf(call)
      // A request with redid is for a store's packet page and returns here, so type and page_id
      // have no effect on it.
      if (redid) {
        const blocks = storePacketPage(world, sid, viewer).map(block => filled(world, block, viewer))
        return { page: { title: '领红包' }, adv: [], item: byPosition(blocks) }
      }
      // Without a type the home page of the city is used. Designed pages hold their blocks in an
      // array and home pages in a record, and Object.values below accepts both while keeping their
      // order.
      const { page, blocks } = type ? designedPage(type, page_id) : homeOf(call.aid)
      return { page, adv: [], item: byPosition(Object.values(blocks).map(block => filled(world, block, viewer))) }
    },
    '&do=getItemParams': call => {
      const { blocks } = homeOf(call.aid)
      const key = call.fields.item_key ?? ''
      // Checking own keys refuses inherited names such as 'toString' too, so the lookup below
      // finds a real block.
      if (!Object.hasOwn(blocks, key)) throw refuse('没有这个模块')
      return filled(world, blocks[key]!, viewerOf(call))
    },

    '&p=Order&do=transferInfo': ({ fields, visitor }) => {
      const { id, giver, packet, order, about, status, taker } = find(fields.id)
      // The reader may be absent for a guest. The result for ownget therefore tests reader first,
      // or a gift without a taker could match a guest because both are undefined.
      const reader = visitor()
      return {
        id,
        type: packet ? 2 : 1,
        avatar: giver.avatar,
        nickname: giver.nickname,
        title: packet?.title ?? order?.title ?? '',
        sub_title: about,
        objid: packet?.id ?? order?.id ?? '',
        status,
        ownget: Number(!!reader && taker === reader),
        ownflag: Number(giver === reader)
      }
    },
    '&p=Order&do=getTransfer': ({ fields, member }) => {
      takeGift(world, find(fields.id), member({ phone: true }))
    },
    // Pages of the wallet send the id of the red packet or coupon instead of the gift's.
    '&p=Order&do=cancelTransfer': ({ fields, member }) => {
      const giver = member()
      // A gift id takes precedence, and objid is used only when there is none.
      const gift = fields.id ? find(fields.id) : openGift(world, giver, fields.objid)
      // The optional access covers both a gift that was not found and one given by somebody else.
      // This must stay ahead of takeGiftBack, which receives only the gift.
      if (gift?.giver !== giver) throw refuse('现在不能取消')
      takeGiftBack(gift)
    }
  }
}
