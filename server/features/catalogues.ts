/*
 * Answers the requests for category lists and the front of the points mall. Fixed data and the
 * goods tree are reshaped to the field names each page expects, and nothing is changed.
 */
import type { CatalogueActions } from '@/features/catalogues/actions'
import { activityKinds } from '../data/activities'
import { goodsTree } from '../data/catalogue'
import { mallFace } from '../data/pointsMall'
import { storeCategories } from '../data/storeCards'
import type { Feature } from '../feature'
import { balance } from '../world/money'

/** Sort orders. Requests send their index. */
const orders = ['综合', '销量', '价格', '最新'].map(name => ({ name }))

/**
 * Type '14' gets the activity kinds, any other type the store categories with cate_one as id. The
 * tree handlers copy named fields only, so a new field must be added here to reach the page.
 */
export const catalogues: Feature<CatalogueActions> = world => ({
  '&p=goods&do=getGoodsCateList': ({ fields }) => ({
    data: orders,
    params: { class_list: fields.type === '14' ? activityKinds : storeCategories.map(({ cate_one, name }) => ({ id: cate_one, name })) }
  }),
  '&p=rush&do=getCateList': () => goodsTree(world, '1').map(({ id, name, list }) => ({ id, name, list })),
  '&p=Im&do=twoCateList': ({ fields }) => ({
    list: goodsTree(world, fields.plugin === 'groupon' ? '2' : '1').map(({ id, name, banner, list }) => ({ id, name, banner, child: list }))
  }),
  '&p=consumption&do=homeInfo': ({ visitor }) => {
    const reader = visitor()
    // Visitors who are not signed in get an empty string, not a zero balance.
    return { ...mallFace, integral: reader ? balance(world, reader, 'points') : '' }
  }
})
