/*
 * Serves the market's home pages, its district filter, a stall's details and the collecting of
 * goods. The district filter lists a district only if at least one offered item of type 2 belongs
 * to a store there.
 */
import type { StallActions } from '@/features/stalls/actions'
import { regionTree } from '../../data/cities'
import { aboutMarket, marketHome, villageHome } from '../../data/stalls'
import { answer, refuse, type Feature } from '../../feature'
import { goodsOf, isOffered } from '../../world/goods'
import { mark, visit } from '../../world/marks'
import { unread } from '../../world/messages'
import { storeOf } from '../../world/stores'
import { standsIn } from '../stores/stores'

export const stalls: Feature<StallActions> = world => ({
  '&p=Im&do=newHomePage': () => marketHome,
  '&p=Im&do=newIndexInfo': ({ visitor }) => {
    // A visitor who isn't a member gets no unread messages and an empty avatar instead of a
    // refusal.
    const reader = visitor()
    return { ...villageHome, news_total: reader ? unread(world, reader) : 0, avatar: reader?.avatar ?? '' }
  },
  '&p=im&do=mmAboutInfo': () => aboutMarket,
  '&p=groupon&do=distidList': () =>
    regionTree
      .flatMap(({ area }) => area.flatMap(({ dist }) => dist))
      .filter(({ id }) => world.goods.some(item => item.type === '2' && isOffered(world, item) && standsIn(item.store, id)))
      .map(({ id, name }) => ({ distid: id, name })),
  '&p=Store&do=getStoreinfo': ({ fields, visitor }) => {
    const store = storeOf(world, fields.sid)
    if (!store) throw refuse('这个小摊已经收摊了')
    // Recorded after the check above, so a request for an unknown stall leaves no visit.
    visit(world, visitor(), store)
    const { storename, pictures, introduction, album } = store
    return { storename, adv: pictures, introduction, album }
  },
  '&p=Goods&do=goodsCollection': ({ fields, member }) => {
    const item = goodsOf(world, fields.id)
    if (!item) throw refuse('商品不存在或已下架')
    // The same request collects and removes: a truthy result from `mark` means the item is now
    // collected.
    return answer({}, mark(world, 'collect', member(), item) ? '收藏成功' : '取消成功')
  }
})
