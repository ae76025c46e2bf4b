/*
 * Serves the errand pages for both sides: publishers create, change, cancel and review errands,
 * and riders apply, go on duty, accept and deliver them. Handlers look an order up with find, pass
 * it with the calling member to the world functions that change it, and build replies with row and
 * details. Those two take the viewer as well, because the price, the addresses and the phone
 * number depend on who is looking. Food and parcel orders share the rider lists, so an order here
 * need not have an errand of its own.
 */
import { Base64 } from 'js-base64'
import type { ErrandActions } from '@/features/errands/actions'
import type { ErrandDemand, ErrandForm } from '@/features/errands/errands'
import { errandAdverts, errandCategories, errandProjects, riderAdverts, riderProtocol, type SeededProject } from '../../data/errands'
import { answer, paged, refuse, type Feature, type Fields, type Served } from '../../feature'
import { storedAddress } from '../../uploads'
import type { World } from '../../world'
import { commentsOn } from '../../world/comments'
import {
  activeRider,
  advance,
  cancelErrand,
  changeErrand,
  drop,
  errandState,
  evaluate,
  isForRiders,
  isPublished,
  neighbourErrand,
  openErrands,
  ownRider,
  publishErrand,
  riderPay,
  take
} from '../../world/errands'
import { publish, type ListingState } from '../../world/listings'
import { balance, yuan } from '../../world/money'
import { storeOfOrder, type Order } from '../../world/orders'
import type { Member } from '../../world/people'
import { distance, nearby, streetOf, type Place } from '../../world/places'
import { when } from '../../world/time'

/**
 * An unpaid application shows the same number as one in review.
 */
const riderStates: Record<ListingState, number> = { off: 0, shown: 1, unpaid: 2, review: 2, refused: 3 }

const projectRecord = (project: SeededProject) => ({ ...project, price: yuan(project.cents) })

/** The rider's route, for errands, food and parcels. */
function wholeWay(order: Order) {
  // A published errand already holds its route. For other orders it runs from the store to the
  // delivery address, with empty text for whatever is missing and the buyer's own number if the
  // address has none.
  if (isPublished(order)) return order.errand
  const store = storeOfOrder(order)
  const { address } = order
  return {
    mobile: address?.tel ?? order.buyer.mobile,
    startaddress: store ? `${store.storename} ${store.address}` : '',
    startlat: store?.at.lat ?? '',
    startlng: store?.at.lng ?? '',
    endaddress: `${address?.detailed_address ?? ''} ${address?.houseNumber ?? ''}`,
    endlat: address?.lat ?? '',
    endlng: address?.lng ?? '',
    detail: order.remark ?? '',
    thumbs: []
  }
}

/**
 * ride is missing until someone accepts the order, and then the buyer alone passes.
 */
const isPartOf = ({ buyer, ride }: Order, viewer: Member) => buyer === viewer || ride?.rider === viewer
/** The route for one viewer. Only the buyer and the rider see exact addresses and the phone number. */
function wayOf(order: Order, viewer: Member) {
  const way = wholeWay(order)
  if (isPartOf(order, viewer)) return way
  // The blurred values must follow the spread, or the exact ones would overwrite them. For
  // example, latitude 30.2741 becomes '30.274'.
  return {
    ...way,
    mobile: '',
    startaddress: streetOf(way.startaddress),
    startlat: nearby(way.startlat),
    startlng: nearby(way.startlng),
    endaddress: streetOf(way.endaddress),
    endlat: nearby(way.endlat),
    endlng: nearby(way.endlng)
  }
}

/** A route with right-angled corners, since the city has no road data. */
function polyline(from: Place, to: Place): number[] {
  // The first pair is the start in degrees; the pairs after it are steps in millionths of a degree
  // from the previous corner. Odd corners move north or south by a third of the way, even ones
  // east or west. For a target 0.03 north and 0.06 east the steps are 10000, 0, then 0, 20000,
  // three times over.
  const CORNERS = 6
  const found = [from.lat, from.lng]
  let [lat, lng] = [0, 0]
  for (let corner = 1; corner <= CORNERS; corner++) {
    const part = (turns: number) => turns / (CORNERS / 2)
    // Rounds the offset from the start, not the single step, so rounding errors don't add up along
    // the way and the last corner meets the target.
    const north = Math.round((to.lat - from.lat) * part(Math.ceil(corner / 2)) * 1e6)
    const east = Math.round((to.lng - from.lng) * part(Math.floor(corner / 2)) * 1e6)
    found.push(north - lat, east - lng)
    ;[lat, lng] = [north, east]
  }
  return found
}

function row(order: Order, viewer: Member): Served<ErrandDemand> {
  const { startaddress, endaddress } = wayOf(order, viewer)
  // False for food and parcel orders, undefined for a project that is no longer listed. Both lead
  // to type 2 and gettype 3 below.
  const project = isPublished(order) && errandProjects.find(({ id }) => id === String(order.errand.projectid))
  return {
    id: order.id,
    orderid: order.id,
    title: order.title,
    // The buyer sees the price, the rider the rider's pay.
    price: yuan(order.buyer === viewer ? order.price : riderPay(order)),
    startaddress,
    endaddress,
    status: String(errandState(order)),
    type: project ? 1 : 2,
    gettype: project ? project.type : 3,
    identity: order.buyer === viewer ? 1 : 2
  }
}

function details(world: World, order: Order, viewer: Member): Served<ErrandDemand> {
  const way = wayOf(order, viewer)
  const { buyer, ride } = order
  // Takes the coordinates from the viewer's version of the route, so the drawn line gives an
  // outsider no more than the blurred points.
  const from = { lat: Number(way.startlat), lng: Number(way.startlng) }
  const to = { lat: Number(way.endlat), lng: Number(way.endlng) }
  // The rider's application supplies name, picture and gender; a rider without one is shown with
  // the member's profile.
  const known = ride && ownRider(world, ride.rider)?.form
  // rider is an empty list until someone accepts. Spreading false adds nothing, so route is
  // present only when the two points are more than 0.05 apart.
  return {
    ...row(order, viewer),
    ...way,
    orderno: order.tid,
    createtime: when(order.at),
    mid: buyer.mid,
    rider: ride
      ? {
          mid: ride.rider.mid,
          mobile: ride.rider.mobile,
          thumb: known?.thumb ?? ride.rider.avatar,
          ridername: known?.ridername ?? ride.rider.nickname,
          gender: known?.gender ?? 1,
          gettime: when(ride.taken)
        }
      : [],
    member: { avatar: buyer.avatar, nickname: buyer.nickname },
    ...(distance(from, to) > 0.05 && { route: { routes: [{ polyline: polyline(from, to) }] } })
  }
}

const texts = ['mobile', 'startaddress', 'startlat', 'startlng', 'endaddress', 'endlat', 'endlng', 'detail'] as const
function formOf(fields: Fields): ErrandForm {
  // Turns numbers into text, so a latitude sent as 30.2741 is stored as '30.2741', and missing
  // fields become empty and can be checked in one way.
  const text = Object.fromEntries(texts.map(name => [name, String(fields[name] ?? '')])) as Record<(typeof texts)[number], string>
  if (!text.mobile || !text.startlat || !text.endlat) throw refuse('请填写联系电话和起点、终点地址')
  return {
    ...text,
    projectid: String(fields.projectid),
    thumbs: Object.values(fields.thumbs || {}).map(path => storedAddress(String(path)))
  }
}

/** One tab covers several states. */
const isInTab = (order: Order, tab: number) => !tab || (tab === 2 ? [2, 6] : [tab]).includes(errandState(order))

/**
 * Maps the tab of the review list to star counts. A tab that isn't listed, such as 0, finds no
 * entry and shows every review.
 */
const grades: Record<number, number[]> = { 1: [4, 5], 2: [2, 3], 3: [1] }

export const errands: Feature<ErrandActions> = world => {
  // Takes ids as text or number and throws when there is no match, so callers can use the result
  // unchecked. Orders that aren't for riders count as not found.
  const find = (id: unknown) => {
    const order = world.orders.find(one => one.id === String(id) && isForRiders(one))
    if (!order) throw refuse('订单不存在')
    return order
  }
  // isOwn decides which side of the orders is listed. A missing status becomes NaN, which isInTab
  // treats like 0, so no state is filtered out.
  const list = (fields: Fields, viewer: Member, isOwn: (order: Order) => boolean) =>
    paged(
      world.orders
        .filter(order => isForRiders(order) && isOwn(order) && isInTab(order, Number(fields.status)))
        .toReversed()
        .map(order => row(order, viewer)),
      fields
    )

  return {
    '&p=running&do=projectInfo': () => ({ adv: errandAdverts, cate: errandCategories }),
    '&p=running&do=projectList': ({ fields }) =>
      errandCategories
        .filter(({ id }) => !Number(fields.cateid) || id === fields.cateid)
        .map(({ id, name }) => ({
          id,
          name,
          project: errandProjects.filter(one => one.cate === id && one.title.includes(fields.search?.trim() ?? '')).map(projectRecord)
        }))
        .filter(({ project }) => project.length),
    '&p=running&do=demandInfo': ({ fields, member }) => {
      // With an id the form is filled for editing, and the project comes from the stored errand
      // before the request is considered.
      const order = fields.id ? find(fields.id) : undefined
      if (order && order.buyer !== member()) throw refuse('只能修改自己发布的需求')
      const projectid = order?.errand?.projectid ?? fields.projectid
      const project = errandProjects.find(({ id }) => id === String(projectid))
      if (!project) throw refuse('这个项目已经下架了')
      return { project: projectRecord(project), ...(order && { demand: { id: order.id, ...order.errand! } }) }
    },
    '&p=running&do=demandApi': ({ fields, member }) => {
      const by = member({ phone: true })
      // The form is checked before anything is published or changed, so a refused form leaves no
      // order behind.
      const form = formOf(fields)
      const order = fields.id ? find(fields.id) : publishErrand(world, by, form)
      if (fields.id) changeErrand(order, by, form)
      // An orderid of 0 tells the client that there is nothing to pay, as after editing an order
      // that has left status 0.
      return { orderid: order.status === 0 ? order.id : 0 }
    },
    '&p=running&do=demandOrder': ({ fields, member }) => {
      const viewer = member()
      const order = find(fields.id)
      // Buyer and rider can open the order in any state. Others must pass activeRider, which is
      // called for its refusal, and the errand must still be open in state 1.
      if (!isPartOf(order, viewer)) {
        activeRider(world, viewer)
        if (errandState(order) !== 1) throw refuse('订单已被其他骑手接走')
      }
      return details(world, order, viewer)
    },
    '&p=running&do=snatchDemand': ({ fields, member }) => {
      const rider = member()
      // Checks the rider before looking up the order, so a member who isn't an active rider is
      // refused whatever the id.
      activeRider(world, rider)
      take(world, find(fields.id), rider)
      return answer({}, '抢单成功')
    },
    '&p=running&do=changeDemandStatus': ({ fields, member }) => {
      advance(world, find(fields.id), member(), Number(fields.status))
      return answer({}, '操作成功')
    },
    '&p=running&do=cancelDemand': ({ fields, member }) => {
      cancelErrand(world, find(fields.id), member())
      return answer({}, '需求已取消，费用原路退回')
    },
    '&p=running&do=cancelGetOrder': ({ fields, member }) => {
      drop(world, find(fields.id), member())
      return answer({}, '已取消接单')
    },
    '&p=running&do=userOrderList': ({ fields, member }) => {
      const own = member()
      return list(fields, own, order => order.buyer === own)
    },
    '&p=running&do=orderList': ({ fields, member }) => {
      const own = member()
      return list(fields, own, order => order.ride?.rider === own)
    },

    '&p=running&do=getRiderInfo': ({ member }) => {
      // Without an application rider is an empty list and no project is selected. selectflag
      // compares ids as text, the form in which postRiderInfo stores them.
      const own = ownRider(world, member())
      return {
        adv: riderAdverts,
        rider: own ? { ...own.form, status: riderStates[own.state], reason: own.reason } : [],
        cate: errandCategories.map(({ id, name }) => ({
          id,
          name,
          children: errandProjects
            .filter(({ cate }) => cate === id)
            .map(one => ({ id: one.id, name: one.title, selectflag: Number(!!own?.form.types.includes(one.id)) }))
        })),
        set: { riderprotocol: riderProtocol }
      }
    },
    '&p=running&do=postRiderInfo': ({ fields, member }) => {
      const by = member()
      // The chosen projects arrive as JSON in Base64. An empty field decodes to empty text and is
      // read as '[]', which the next check refuses; [{"id":3}] ends up as types ['3'].
      const chosen = JSON.parse(Base64.decode(fields.cateidArray ?? '') || '[]') as { id: unknown }[]
      if (!fields.ridername || !chosen.length) throw refuse('请填写姓名并选择服务类型')
      const stored = (path = '') => storedAddress(path)
      const form = {
        ridername: fields.ridername,
        gender: fields.gender ?? '1',
        mobile: fields.mobile ?? '',
        cardnum: fields.cardnum ?? '',
        thumb: stored(fields.thumb),
        cardfront: stored(fields.cardfront),
        cardback: stored(fields.cardback),
        types: chosen.map(({ id }) => String(id))
      }
      // Hands over the id of an earlier application, if there is one, so that a second submission
      // refers to it.
      publish(world, 'rider', by, form, { id: ownRider(world, by)?.id })
      return answer({}, '提交成功')
    },
    '&p=running&do=riderInfo': ({ member }) => {
      const by = member()
      const own = ownRider(world, by)
      if (!own) throw refuse('您还不是骑手，请先入驻', { tosettle: 1 })
      // Sums the rider's withdrawals in one state: those in review are shown as waiting, the paid
      // ones as completed.
      const takenOut = (state: 'review' | 'paid') =>
        world.withdrawals.reduce(
          (sum, one) => (one.owner === by && one.account === 'rider' && one.state === state ? sum + one.amount : sum),
          0
        )
      const { ridername, thumb, mobile } = own.form
      return {
        id: own.id,
        ridername,
        thumb,
        mobile,
        status: riderStates[own.state],
        nowmoney: yuan(balance(world, by, 'rider')),
        waitmoney: yuan(takenOut('review')),
        completemoney: yuan(takenOut('paid')),
        // Number of deliveries in progress.
        ordernum: world.orders.filter(order => order.ride?.rider === by && [2, 3, 6].includes(errandState(order))).length,
        curtel: '0571-88880000'
      }
    },
    '&p=running&do=riderOnline': ({ fields, member }) => {
      const rider = member()
      activeRider(world, rider)
      // onDuty holds the time of the last sign of duty, and undefined means off duty. A boolean
      // would lose the time that getNewDemand renews.
      rider.onDuty = Number(fields.status) ? world.clock.now : undefined
    },
    '&p=running&do=getNewDemand': ({ member }) => {
      const rider = member()
      activeRider(world, rider)
      const online = Number(rider.onDuty !== undefined)
      // Each request for new errands renews the time of a rider on duty, but doesn't put one on
      // duty who is off.
      if (online) rider.onDuty = world.clock.now
      // With nothing open, neighbourErrand is called first, and the list is then read again so
      // that an errand it adds is already in this reply.
      if (!openErrands(world, rider).length) neighbourErrand(world, rider)
      return { online, demandlist: openErrands(world, rider).map(order => row(order, rider)) }
    },

    '&p=running&do=getCommentPage': ({ fields, member }) => {
      const order = find(fields.id)
      // Another member's order gets the same message as one that doesn't exist.
      if (order.buyer !== member()) throw refuse('订单不存在')
      const { rider } = details(world, order, member())
      return { rider: rider || [] }
    },
    '&p=running&do=postCommentApi': ({ fields, member }) => {
      // Object.values accepts a list as well as an object with numbered keys, and a missing field
      // gives no pictures.
      const pictures = Object.values(fields.pic || {}).map(path => storedAddress(String(path)))
      evaluate(world, find(fields.id), member(), fields.content, Number(fields.score), pictures)
      return answer({}, '评价成功')
    },
    '&p=running&do=riderCommentList': ({ fields, member }) => {
      // A member without a rider application gets an empty list instead of a refusal.
      const own = ownRider(world, member())
      const stars = grades[Number(fields.status)]
      const found = (own ? commentsOn(world, own) : []).filter(one => !stars || stars.includes(one.stars ?? 0))
      return paged(
        found.map(({ by, stars: score = 5, text: content, pictures: pic = [] }) => ({
          avatar: by.avatar,
          nickname: by.nickname,
          score: String(score),
          content,
          pic
        })),
        fields
      )
    }
  }
}
