import { postPrices } from '../../data/posts'
import { refuse } from '../../feature'
import type { World } from '../../world'
import { feeOrder, putOnTop, type Listing } from '../../world/listings'
import { isMarked, mark } from '../../world/marks'
import { cents, post as enter } from '../../world/money'
import { charge, end, isOver, place, type Order } from '../../world/orders'
import type { Member } from '../../world/people'
import { fillPurse } from '../../world/purses'

type Wanted = Partial<Record<'payfor' | 'num' | 'money' | 'redpagestatus' | 'geredstatus' | 'addressid' | 'specid', string>>

/** In cents. Larger tips are probably typing errors. */
const MOST_TIP = 50_000

/** The order for the item of a post. An unpaid order reserves the item too. */
export const saleOf = (world: World, post: Listing) =>
  world.orders.find(order => order.listing === post && order.lines.length > 0 && !isOver(order))

/** Orders an option of a post. Returns undefined if the option is free and done at once. */
export function buyForPost(world: World, buyer: Member, post: Listing<'post'>, wanted: Wanted): Order | undefined {
  const fee = (title: string, price: number, then: () => unknown) => {
    // Reuses an open order, so that nobody pays twice. The buyer may have changed a choice that has no effect on the price.
    const open = world.orders.find(order => order.listing === post && order.buyer === buyer && order.status === 0 && order.title === title)
    if (open?.price === price) return Object.assign(open, { onPaid: then })
    if (open) end(world, open, 5)
    return charge(world, buyer, { plugin: 'pocket', title, price, listing: post }, then)
  }
  const own = () => post.by === buyer || fail('只能推广自己发布的信息')
  const mayPromote = () => own() && saleOf(world, post)?.paidAt && fail('已经卖出，不用再推广了')
  switch (Number(wanted.payfor)) {
    case 1:
      own()
      if (post.state !== 'unpaid') throw refuse('这条信息已经付过费了')
      return feeOrder(world, post, { plugin: 'pocket', title: '信息发布费' })
    case 2: {
      mayPromote()
      const option = postPrices.top.find(({ day }) => day === Number(wanted.num)) ?? fail('请选择置顶天数')
      return fee(`信息置顶${option.day}天`, cents(option.price), () => putOnTop(world, post, option.day))
    }
    case 3: {
      mayPromote()
      const option = postPrices.packets.find(({ num }) => num === Number(wanted.num)) ?? fail('请选择红包')
      if (post.form.purse) throw refuse('这条信息已经有红包了')
      const total = cents(option.red_price)
      const how = { even: wanted.redpagestatus === '1', afterShare: wanted.geredstatus === '1' }
      return fee('帖子红包', total, () => !post.form.purse && fillPurse(world, post, { total, num: option.num, ...how }))
    }
    case 4:
      mayPromote()
      return fee('信息刷新', cents(postPrices.refresh), () => void (post.at = world.clock.now))
    case 5:
      return fee(
        '解锁图片和视频',
        cents(post.form.videoprice),
        () => !isMarked(world, 'unlock', buyer, post) && mark(world, 'unlock', buyer, post)
      )
    case 6:
      mayPromote()
      return fee('全局推广', cents(postPrices.channel), () => void (post.form.fullchnnel = 1))
    case 7:
      return buyItem(world, buyer, post, wanted.addressid)
    case 8: {
      const amount = cents(wanted.money)
      if (!(amount > 0)) throw refuse('请输入打赏金额')
      if (amount > MOST_TIP) throw refuse('一次最多打赏 500 元')
      const isForAuthor = !Number(wanted.specid) && !!post.by
      // Reads the author when the tip is paid, because the account may have been merged into another by then.
      const then = () => void (isForAuthor && enter(world, post.by!, 'balance', amount, `${buyer.nickname}打赏`))
      return fee(isForAuthor ? '打赏作者' : '打赏平台', amount, then)
    }
  }
  throw refuse('没有这项业务')
}

/** The first sentence of the post, cut to the length of an order's title. */
function titleOf(content: string) {
  const [sentence = ''] = content.split(/[。！？!?\n]/)
  return sentence.length > 20 ? `${sentence.slice(0, 19)}…` : sentence
}

function fail(message: string): never {
  throw refuse(message)
}

function buyItem(world: World, buyer: Member, post: Listing<'post'>, addressid?: string): Order | undefined {
  if (post.by === buyer) throw refuse('不能购买自己的物品')
  const sale = saleOf(world, post)
  if (sale?.paidAt) throw refuse('来晚了，已经卖出')
  if (sale && sale.buyer !== buyer) throw refuse('已被别人拍下，对方没有付款的话会重新出售')
  const address = world.addresses.find(({ id, owner }) => id === addressid && owner === buyer)
  if (!address) throw refuse('请选择收货地址')
  // A buyer who returns from the cashier continues with the same order.
  if (sale) return Object.assign(sale, { address })
  const price = cents(post.form.transfermoney)
  const order = place(world, buyer, {
    plugin: 'pocket',
    title: titleOf(post.form.content),
    price,
    seller: post.by,
    lines: [{ of: post, num: 1, unit: price }],
    listing: post,
    address
  })
  return price ? order : undefined
}
