/*
 * Defines the store blocks, most of them as a block id, a style and a fixed choice of store ids.
 * The helpers cards and pictured turn those ids into data functions, so stores are looked up and
 * distances worked out for each viewer when a block is filled. Blocks made with cards keep the
 * written order, while those made with pictured are sorted by distance if the viewer's position is
 * known.
 */
import { picture } from '../../../pictures'
import { storeCard } from '../../stores/stores'
import { distance } from '../../../world/places'
import { storeOf } from '../../../world/stores'
import { byPosition, type Block } from './block'

/**
 * Returns a function instead of the cards because the world and the viewer are known only when the
 * block is filled. Every sid listed must exist in the world, since the lookup result is used
 * without a check.
 */
const cards =
  (...sids: number[]): Block['data'] =>
  (world, { at }) =>
    byPosition(sids.map(sid => storeCard(world, storeOf(world, sid)!, at)))
/** Stores with wide pictures, the nearest first. */
const pictured =
  (...sids: number[]): Block['data'] =>
  (world, { at }) =>
    byPosition(
      sids
        .map(sid => storeOf(world, sid)!)
        .sort((one, other) => (at ? distance(at, one.at) - distance(at, other.at) : 0))
        .map(store => {
          // The wide thumb replaces the logo only where the card has one, so an empty logo stays
          // empty. When the position is unknown, the comparator above returns 0 and the stable
          // sort leaves the stores in the order of the sids.
          const card = storeCard(world, store, at)
          return { ...card, logo: card.logo && store.thumb }
        })
    )

export const storesBlocks: Record<string, Block> = {
  storeLines: { id: 'shop', style: { marginBottom: '0.5', margin: '24' }, data: cards(1, 13, 2, 8) },
  ratedStores: {
    id: 'shop2',
    params: { show_sales: 1 },
    style: { marginBottom: '0.5', margin: '24' },
    data: cards(3, 13, 5)
  },
  storeStrip: { id: 'shop3', params: { show_sales: 1 }, style: { marginBottom: '10' }, data: pictured(3, 8, 13, 1, 22) },
  storeGrid: { id: 'shop4', params: { show_sales: 1 }, style: { marginBottom: '10' }, data: pictured(1, 13, 6, 17) },
  storePanel: {
    id: 'shop5',
    params: { show_sales: 0 },
    style: {
      marginBottom: '10',
      top_image: picture('cityscape-at-dusk+clinking-beer-mugs+sparkles', 750, 260, {
        title: '夜猫子必吃',
        text: '开到凌晨的街坊小店',
        tone: 4
      }),
      title: '附近好店',
      titleColor: '#1F2329',
      link: 'pages/mainPages/store/list',
      bgColor: '#ffffff'
    },
    data: pictured(3, 22, 13, 11, 14, 12)
  },
  storePictures: {
    id: 'shop6',
    params: { show_sales: 1 },
    style: { marginBottom: '10', bgColor: '#ffffff' },
    data: pictured(5, 13, 20, 2)
  },
  storeList: {
    id: 'options3',
    style: {},
    data: byPosition([
      { title: '附近好店', order: '2' },
      { title: '评分最高', order: '3' },
      { title: '吃点好的', order: '1', classs: '1' },
      { title: '休闲时光', order: '1', classs: '4' },
      { title: '生活服务', order: '1', classs: '6' },
      { title: '动起来', order: '4', classs: '7' }
    ])
  }
}
