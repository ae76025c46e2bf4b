import dayjs from 'dayjs'
import { Base64 } from 'js-base64'
import type { CheckoutActions } from '@/features/checkout/actions'
import { refuse, type Feature } from '../../feature'
import type { World } from '../../world'
import { goodsOf, type Goods } from '../../world/goods'
import type { Member } from '../../world/people'

type Check = '&p=pftapimod&do=pftOrderPreCheck'

/** Stands in for an outside ticket supplier. Tickets are valid on one day and need the visitors' names. */
export function ticketDesk(world: World) {
  const checks = new Map<string, { buyer: Member; goods: Goods; num: number; day: string; names: string[] }>()
  const day = (days: number) => dayjs(world.clock.now).add(days, 'day').format('YYYY-MM-DD')

  const actions: ReturnType<Feature<Pick<CheckoutActions, Check>>> = {
    [`&p=pftapimod&do=pftOrderPreCheck`]: ({ fields, member }) => {
      const buyer = member()
      const goods = goodsOf(world, fields.pftid)
      if (!goods?.ticket) throw refuse('门票不存在或已下架')
      const num = Number(fields.num)
      const { playtime = '', namelist = '', cardidlist = '' } = fields
      if (!(playtime >= day(1) && playtime <= day(goods.ticket.days))) throw refuse('请选择可用日期内的使用时间')
      const names = namelist.split(',').filter(Boolean)
      const expected = goods.ticket.names === 'all' ? num : 1
      if (names.length !== expected || new Set(cardidlist.split(',').filter(Boolean)).size !== expected)
        throw refuse(`请填写${expected}位购票人，身份证号码不能重复`)
      const checkid = crypto.randomUUID()
      checks.set(checkid, { buyer, goods, num, day: playtime, names })
      return { checkid }
    }
  }

  return {
    actions,
    /** Makes the order form ask for a day and the visitors' names. */
    offer: ({ id, ticket }: Goods) =>
      ticket && {
        pftid: id,
        pftuid: 'local',
        UUdelaytype: 1,
        UUorder_start: day(1),
        UUorder_end: day(ticket.days),
        UUtourist_info: ticket.names === 'all' ? 2 : 1
      },
    /** The day and the visitors, for both sides of the order. Refuses tickets that the supplier has not checked. */
    checked(buyer: Member, goods: Goods, num: number, pftdatas = '') {
      const { checkid = '' } = pftdatas ? (JSON.parse(Base64.decode(pftdatas)) as { checkid?: string }) : {}
      const check = checks.get(checkid)
      if (check?.buyer !== buyer || check.goods !== goods || check.num !== num) throw refuse('门票信息已失效，请重新提交')
      checks.delete(checkid)
      return [
        { id: 'text', title: '使用日期', data: check.day },
        { id: 'text', title: '游客', data: check.names.join('、') }
      ]
    }
  }
}
