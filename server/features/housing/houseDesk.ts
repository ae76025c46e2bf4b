/*
 * Handles what members do with homes after publishing or visiting them: listing and deleting,
 * viewings, leads, fees, collections, history and reports. Handlers find the caller with
 * `member()` and narrow the shared `world` to what that person or store may see, then turn the
 * records into rows and cut them into pages. A sent `storeid` switches viewings and leads from the
 * member's own homes to those of the store. Changes go through functions of `world`, once the
 * caller's right to the record is checked.
 */
import type { UnconfirmedHousingActions } from '@/features/housing/unconfirmedActions'
import type { HouseManageActions } from '@/features/housing/manageActions'
import { communities } from '../../data/communities'
import { advisers } from '../../data/houses'
import { paged, refuse, type Feature } from '../../feature'
import { iconPicture } from '../../pictures'
import type { World } from '../../world'
import { housesOf, managedHouses, showHouse, type House } from '../../world/houses'
import { ownListing, withdraw } from '../../world/listings'
import { yuan } from '../../world/money'
import { end, type Order } from '../../world/orders'
import type { Member } from '../../world/people'
import { storeOfClerk } from '../../world/stores'
import { ageText, seconds, when } from '../../world/time'
import { answerViewing, cancelViewings, dropViewing, isExpired, type Viewing } from '../../world/viewings'
import { collected } from '../account/collections'
import { communityRow } from './houseDetails'
import { houseRow } from './housing'

/**
 * Stored states and the codes sent for them. Expiry isn't stored: `viewingRow` works it out and
 * sends 4.
 */
const viewingCodes = { asked: 1, agreed: 2, refused: 3 }
const reportCodes = { new: 1, asked: 2, done: 3 }

/**
 * Title, icon and the end of the page's address, which `my` completes with the common path.
 */
const tools = [
  ['我的预约', 'calendar', 'mymake/mymake'],
  ['房产管理', 'houses', 'secondeman/secondeman?newtype=0'],
  ['获客列表', 'busts-in-silhouette', 'browsetime/browsetime?type=1'],
  ['我的订单', 'receipt', 'roomtypeorder/roomtypeorder'],
  ['我的收藏', 'red-heart', 'collectionhouse/collectionhouse'],
  ['浏览记录', 'footprints', 'browsinghistory/browsinghistory'],
  ['我的反馈', 'memo', 'feedbcklist/feedbcklist'],
  ['商家入驻', 'convenience-store', 'merchantsettlement/merchantsettlement']
] as const

export const houseDesk: Feature<HouseManageActions & UnconfirmedHousingActions> = world => ({
  '&p=house&do=setStatus': ({ fields, member }) => showHouse(ownListing(world, 'house', fields.id, member()), Number(fields.status) === 1),
  '&p=house&do=del': ({ fields, member }) => {
    // Ownership comes first, since the two calls after it change the home's fee and its viewings.
    const house = ownListing(world, 'house', fields.id, member())
    withdraw(world, house)
    cancelViewings(world, house)
  },
  '&p=house&do=myMakeAppointment': ({ fields, member }) => {
    // Stays empty without a `storeid`, which selects the personal view below. A member who isn't a
    // clerk of the store is refused.
    const store = fields.storeid && storeOfClerk(world, member(), fields.storeid)
    const reader = member()
    // The personal view mixes viewings the member asked for with those of homes they published
    // privately. A home that belongs to a store is left out of the second group even if the member
    // published it; its requests appear under the `storeid`.
    const own = world.viewings.filter(({ house, by }) =>
      store ? house.store === store : by === reader || (!house.store && house.by === reader)
    )
    return paged(
      own.map(one => viewingRow(world, one)),
      fields
    )
  },
  '&p=house&do=pass': ({ fields, member }) => {
    const viewing = viewingOf(world, fields.id)
    // The right to answer comes from the home, so the visitor who asked can't accept their own
    // request.
    ownListing(world, 'house', viewing.house.id, member())
    // '3' refuses and any other status accepts.
    answerViewing(world, viewing, fields.status === '3' ? 'refused' : 'agreed', fields.reason)
  },
  '&p=house&do=cancelMakeAppointment': ({ fields, member }) => {
    const viewing = viewingOf(world, fields.id)
    // Cancelling is for the visitor; the publisher declines through `pass`.
    if (viewing.by !== member()) throw refuse('只能取消自己的预约')
    dropViewing(world, viewing)
  },
  '&p=house&do=getHistory': ({ fields, member }) => {
    const own = managedHouses(world, fields.storeid ? { store: storeOfClerk(world, member(), fields.storeid) } : { by: member() })
    // Joins homes to their visits by comparing the objects themselves, so marks must point at the
    // same house objects as the world's list. Newest visits come first across all homes.
    const looks = own
      .flatMap(house => world.marks.filter(({ kind, on }) => kind === 'visit' && on === house).map(look => ({ house, ...look })))
      .sort((one, other) => other.at - one.at)
    // A visit with no recorded duration counts as 0 seconds; one of 95 gives `min` 1 and `sec` 35.
    return paged(
      looks.map(({ house, by, at, seconds: stay = 0 }) => ({
        mid: by.mid,
        avatar: by.avatar,
        nickname: by.nickname,
        uptime: ageText(world, at),
        min: Math.floor(stay / 60),
        sec: stay % 60,
        // Only visitors who asked for a viewing have given their phone number.
        mobile: world.viewings.find(one => one.by === by && one.house === house)?.mobile ?? '',
        cid: house.id,
        type: house.form.kind,
        houseimg: houseRow(world, house).cover_image,
        housename: house.form.title
      })),
      fields
    )
  },
  '&p=house&do=my': ({ member }) => {
    const { avatar, nickname } = member()
    return {
      avatar,
      nickname,
      storeStatus: 1,
      user_set: tools.map(([title, icon, page]) => ({ title, icon: iconPicture(icon), link: `pages/subPages2/houseproperty/${page}` }))
    }
  },
  '&p=house&do=orderList': ({ fields, member }) =>
    paged(
      feesOf(world, member()).map(one => feeRow(world, one)),
      fields
    ),
  '&p=house&do=cancelOrder': ({ fields, member }) => {
    // Searching the member's own fees makes another person's order look like a missing one. Both
    // are refused by the next check, as is a fee whose status is no longer 0.
    const order = feesOf(world, member()).find(({ id }) => id === fields.id)
    if (order?.status !== 0) throw refuse('订单状态已变化')
    end(world, order, 5)
  },

  '&p=house&do=collectionList': ({ fields, member }) => {
    // Types 4 and 5 are advisers and communities, which have their own row shapes; the rest are
    // kinds of homes.
    const type = Number(fields.type)
    if (type === 4) return paged(collected(world, member(), advisers), fields)
    if (type === 5) return paged(collected(world, member(), communities).map(communityRow), fields)
    return paged(
      collected(world, member(), kindOf(world, type)).map(house => houseRow(world, house)),
      fields
    )
  },
  '&p=house&do=browsingHistory': ({ fields, member }) =>
    paged(
      collected(world, member(), kindOf(world, Number(fields.type)), 'visit').map(house => houseRow(world, house)),
      fields
    ),
  '&p=house&do=feedbackList': ({ fields, member }) =>
    paged(
      world.houseReports
        .filter(({ by }) => by === member())
        .map(({ id, by, at, kind, of, title, text, pictures, state, result = null }) => ({
          id,
          avatar: by.avatar,
          nickname: by.nickname,
          createtime: when(at),
          status: reportCodes[state],
          title,
          describe: text,
          images: pictures,
          house_id: of.id,
          house_type: kind,
          house_image: of.picture,
          house_title: of.title,
          result
        })),
      fields
    )
})

/**
 * Narrows a number from the request to the three kinds that `housesOf` accepts. Anything else, NaN
 * included, gives an empty list and so an empty page, not an error.
 */
const kindOf = (world: World, kind: number): House[] => (kind === 1 || kind === 2 || kind === 3 ? housesOf(world, kind) : [])

/**
 * Ids are compared as text, so a number from the page matches too.
 */
function viewingOf({ viewings }: World, id: unknown) {
  const found = viewings.find(one => one.id === String(id))
  if (!found) throw refuse('预约已取消')
  return found
}

/**
 * Expiry is checked when the row is built and takes precedence over the stored state, so a request
 * can change to '4' between two reads without anyone acting on it.
 */
function viewingRow(world: World, viewing: Viewing) {
  const { id, house, by, time, mobile, remark, state, reason = '' } = viewing
  return {
    id,
    user_id: by.mid,
    avatar: by.avatar,
    username: by.nickname,
    status: String(isExpired(world, viewing) ? 4 : viewingCodes[state]),
    type: String(house.form.kind),
    house_id: house.id,
    house: houseRow(world, house),
    appointment_time: seconds(time),
    mobile,
    remake: remark,
    reason
  }
}

/** The member's fees for publishing homes, the latest first. */
const feesOf = ({ orders }: World, member: Member) =>
  orders.filter(({ plugin, buyer, listing }) => plugin === 'house' && buyer === member && listing).reverse()

function feeRow(world: World, { id, listing, status, price, at }: Order) {
  // The cast relies on `feesOf`, which keeps just orders of the `house` plugin that have a
  // listing. `fightstatus` carries the kind of home, and not a state of the order.
  const house = listing as House
  return {
    id,
    orderid: id,
    orderno: id,
    status,
    price: yuan(price),
    createtime: when(at),
    title: house.form.title,
    image: houseRow(world, house).cover_image,
    fightstatus: house.form.kind,
    fkid: house.id
  }
}
