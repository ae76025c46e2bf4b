/*
 * Maps the ids of goods blocks to the components that render them. Some ids point straight to a
 * block component, which receives the block as it is. The others go through `framed`, which draws
 * a styled div and translates the block into the props of a goods component that knows nothing
 * about blocks. All components are async, so their code is loaded only when a page first renders
 * such a block.
 */
import { defineAsyncComponent, h, type Component, type FunctionalComponent } from 'vue'
import type { Id } from '@/app/wire'
import { blockItems, type DiyBlock } from '@/features/designed/diyPage'
import { double, px } from '@/features/designed/lengths'

/**
 * Holds every style value of the frame, colours such as `bgColor` included, and any of them may be
 * missing.
 */
type Lengths = Record<string, Id | undefined>

/** Wraps a goods component of another feature in the block's designed frame. */
function framed(
  load: () => Promise<{ default: Component }>,
  props: (block: DiyBlock) => object,
  frame: (style: Lengths) => object = () => ({})
): Component {
  // Created once per `framed` call. Inside `Framed` it would be a new component type at each
  // render, and Vue would remount the content every time.
  const View = defineAsyncComponent(load)
  // Runs again at each render, so a changed block reaches both the frame and the props. A block
  // without style gives `frame` an empty object, so the destructuring below can't fail.
  const Framed: FunctionalComponent<{ block: DiyBlock }> = ({ block }) =>
    h('div', { style: frame(block.style ?? {}) }, [h(View, props(block))])
  // Declares `block` as a prop of the function component. Vue then treats whatever else is passed
  // as attributes and puts them on the div.
  Framed.props = ['block']
  return Framed
}

/**
 * These three take the block itself and get no frame from here, so they are used without `framed`.
 */
const styled = defineAsyncComponent(() => import('../GoodsStyleBlock.vue'))
const row = defineAsyncComponent(() => import('../GoodsRowBlock.vue'))
const mixed = defineAsyncComponent(() => import('../PublicGoodsBlock.vue'))

const shelf = framed(
  () => import('@/features/goods/CategoryShelf.vue'),
  block => ({ block })
)

const delivery = framed(
  () => import('@/features/goods/DeliveryGoods.vue'),
  block => ({ block }),
  ({ bgColor, marginBottom, padding }) => ({ background: bgColor, marginBottom: px(marginBottom), padding: px(padding) })
)

/**
 * The frame's CSS padding comes from the style's `margin`, unlike in `delivery`. The style's own
 * `padding` is handed to the component instead, so the two must not be merged.
 */
const points = framed(
  () => import('@/features/goods/IntegralGoods.vue'),
  block => ({ goods: blockItems(block), padding: block.style?.padding, block: block.id }),
  ({ bgColor, marginBottom, margin }) => ({ background: bgColor, marginBottom: px(marginBottom), padding: px(margin) })
)

/** For team buys, the third and fourth style are swapped. */
export const goodsBlocks: Record<string, Component> = {
  rush_goods: styled,
  rush_goods2: styled,
  rush_goods3: styled,
  rush_goods4: row,
  rush_goods5: shelf,
  groupon_goods: styled,
  groupon_goods2: styled,
  groupon_goods3: styled,
  groupon_goods4: row,
  groupon_goods5: shelf,
  bargain_goods: styled,
  bargain_goods2: styled,
  bargain_goods3: styled,
  bargain_goods4: row,
  bargain_goods5: shelf,
  fightgroup_goods: styled,
  fightgroup_goods2: styled,
  fightgroup_goods3: row,
  fightgroup_goods4: styled,
  fightgroup_goods5: shelf,
  coupon_goods: styled,
  coupon_goods2: styled,
  coupon_goods3: styled,
  coupon_goods4: styled,
  public_goods: mixed,
  public_goods2: mixed,
  citydelivery_goods: delivery,
  citydelivery_goods2: delivery,
  citydelivery_goods3: delivery,
  citydelivery_goods4: delivery,
  integral_goods: points,
  integral_goods2: points,
  integral_goods3: points,
  integral_goods4: points,
  activity_goods: framed(
    () => import('@/features/goods/ActivityCards.vue'),
    block => ({ activities: blockItems(block), button: block.params?.battext }),
    ({ marginBottom, margin, bgColor }) => ({ marginBottom: double(marginBottom), padding: double(margin), background: bgColor })
  ),
  packages: framed(
    () => import('@/features/goods/GiftPackages.vue'),
    block => ({ gifts: blockItems(block), frame: block.style ?? {} }),
    ({ marginBottom, bgColor }) => ({ marginBottom: double(marginBottom), background: bgColor })
  ),
  discount_card: framed(
    () => import('@/features/goods/DiscountCards.vue'),
    block => ({ discounts: blockItems(block), frame: block.style ?? {} }),
    ({ marginBottom, background }) => ({ marginBottom: double(marginBottom), background })
  ),
  pluginfunction: framed(
    () => import('@/features/goods/PartnerGoods.vue'),
    ({ params }) => ({ kind: Number(params?.pagetype) || 1, type: params?.type })
  )
}
