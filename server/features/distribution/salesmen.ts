/*
 * Answers requests about a member's invitations and their rewards, and about a salesman's
 * customers, stores, orders and commission. A handler finds out who is calling, filters the shared
 * world by that member and turns the matches into rows for the client. Money stays a number while
 * it is summed and goes through yuan at the end. The salesman handlers pass the member through
 * salesman() first and use its result as the owner in later lookups.
 */
import type { SalesActions } from '@/features/distribution/actions'
import dayjs from 'dayjs'
import { inviteRules, salesHelp } from '../../data/distribution'
import { paged, type Feature } from '../../feature'
import { posterAddress } from '../../posters'
import type { World } from '../../world'
import { commission, commissionState, customersOf, earned, earningOrders, INVITE_REWARD, salesman } from '../../world/distribution'
import { balance, yuan, type Entry } from '../../world/money'
import type { Member } from '../../world/people'
import type { Store } from '../../world/stores'
import { when } from '../../world/time'
import { salePrice } from '../../world/orders'
import { pictureOf } from '../orders/orders'

const pages = <T>(list: T[], fields: { page?: string }) => {
  const { list: shown, total: pagetotal } = paged(list, fields)
  return { list: shown, pagetotal }
}

export const customerRow = ({ avatar, nickname, joined }: Member) => ({ avatar, nickname, createtime: when(joined) })

/** A store and its owner, for the store's salesman. */
export function boundStore({ clock }: World, { sid, logo, storename, clerks, alliance, closed }: Store) {
  // Role 1 marks the owner, and a store without one shows a general title. createtime is computed,
  // not read: sid '3' in March 2026 gives three weeks before 1 March, 8 February. It moves when
  // the month changes, and sid must be numeric.
  const owner = clerks.find(({ role }) => role === 1)?.member
  return {
    id: sid,
    logo,
    enabled: Number(!closed),
    realname: owner?.nickname ?? '店主',
    levelname: alliance ? '联盟商户' : '',
    storename,
    createtime: when(dayjs(clock.now).startOf('month').subtract(Number(sid), 'week').valueOf())
  }
}

/**
 * Shows the order's buyer, or the entry's owner when there is no order. The sign moves from price
 * into type: -250 gives type 2 and the price of 250.
 */
export const commissionRow = ({ owner, order, amount, why, at }: Entry) => {
  const { avatar, nickname } = order?.buyer ?? (owner as Member)
  return { avatar, nickname, reason: why, createtime: when(at), type: amount > 0 ? 1 : 2, price: yuan(Math.abs(amount)) }
}

/**
 * Recognises invitation rewards by how their reason begins, so an entry must be written with the
 * INVITE_REWARD prefix to be counted here.
 */
const rewardsOf = ({ entries }: World, member: Member) =>
  entries.filter(({ owner, account, why }) => owner === member && account === 'balance' && why.startsWith(INVITE_REWARD)).toReversed()

export const salesmen: Feature<SalesActions> = world => {
  const storesOf = (member: Member) =>
    world.stores.flatMap(store => {
      // Role 5 links a store to its salesman. enabled comes after the spread so that the clerk's
      // own flag replaces the one boundStore takes from closed.
      const clerk = store.clerks.find(one => one.member === member && one.role === 5)
      return clerk ? [{ ...boundStore(world, store), enabled: Number(clerk.enabled) }] : []
    })

  return {
    '&p=member&do=myPromotionPage': ({ member, origin }) => {
      const own = member()
      return {
        invitnum: customersOf(world, own).length,
        invitimg: posterAddress('21', own.mid, '', `${origin}/#/pages/mainPages/index/index?head_id=${own.mid}`),
        ruledetail: inviteRules
      }
    },
    '&p=member&do=myPromotionList': ({ fields, member }) =>
      pages(
        customersOf(world, member()).map(({ avatar, nickname, joined }) => ({ avatar, nickname, invittime: when(joined) })),
        fields
      ),
    '&p=member&do=myIncomePage': ({ member }) => {
      const own = member()
      // Without a unit every reward counts. With one, isSame compares calendar days or months, so
      // at 00:10 a reward from 23:50 the evening before has left daymoney.
      const since = (unit?: 'day' | 'month') =>
        yuan(
          rewardsOf(world, own).reduce((sum, { amount, at }) => (!unit || dayjs(at).isSame(world.clock.now, unit) ? sum + amount : sum), 0)
        )
      return {
        allmoney: since(),
        daymoney: since('day'),
        moumoney: since('month'),
        invitnum: customersOf(world, own).length,
        ruledetail: inviteRules
      }
    },
    '&p=member&do=myIncomeList': ({ fields, member }) =>
      pages(
        rewardsOf(world, member()).map(({ why, at, amount }) => ({ remark: why, createtime: when(at), num: yuan(amount) })),
        fields
      ),

    '&p=storesale&do=StoreSaleInfo': call => {
      const own = salesman(world, call.member())
      const { mid: id, avatar, nickname, mobile } = own
      return {
        member: {
          id,
          avatar,
          nickname,
          mobile,
          salenowmoney: yuan(balance(world, own, 'sales')),
          saleallmoney: yuan(earned(world, own, 'sales'))
        },
        set: { saledetail: salesHelp },
        statistical: {
          daymoney: yuan(earned(world, own, 'sales', 'day')),
          monthmoney: yuan(earned(world, own, 'sales', 'month')),
          usernum: customersOf(world, own).length,
          storenum: storesOf(own).length,
          ordernum: earningOrders(world, own, 'sales').length
        }
      }
    },
    '&p=storesale&do=myTeam': call => paged(customersOf(world, salesman(world, call.member())).map(customerRow), call.fields),
    '&p=storesale&do=myStore': call => paged(storesOf(salesman(world, call.member())), call.fields),
    '&p=storesale&do=myPromOrder': call => {
      const own = salesman(world, call.member())
      // Pages before mapping, so pictures and commission are worked out for the shown orders
      // alone, while total still counts the whole list.
      const { list, total } = paged(earningOrders(world, own, 'sales'), call.fields)
      return {
        total,
        list: list.map(order => ({
          avatar: order.buyer.avatar,
          nickname: order.buyer.nickname,
          issettlement: Number(commissionState(order) === 'settled'),
          goodsimg: pictureOf(order),
          goodsname: order.title,
          price: yuan(salePrice(order)),
          storesalemoney: yuan(commission(world, order, own, 'sales')),
          orderno: order.id,
          paytime: when(order.paidAt)
        }))
      }
    },
    '&p=storesale&do=detailedCommission': call => {
      // Invitation rewards are booked to 'balance' and so don't appear among these 'sales'
      // entries.
      const own = salesman(world, call.member())
      const { list, total } = paged(
        world.entries.filter(({ owner, account }) => owner === own && account === 'sales').toReversed(),
        call.fields
      )
      return { list: list.map(commissionRow), total }
    }
  }
}
