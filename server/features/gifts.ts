/*
 * Shows a gift to whoever opens its link, and lets it be taken or cancelled. All three handlers
 * work on one in-memory list, built when the feature is created, and look a gift up through find,
 * which refuses unknown ids. A gift's status starts at 0 and changes once, to 1 when taken or to 2
 * when cancelled.
 */
import { neighbours } from '../data/posts'
import { refuse, type Feature } from '../feature'
import { picture } from '../pictures'

/** Coupons and red packets on their way from one member to another, by the id in the shared link. Number 3 is the seeded member's own. */
export const gifts: Feature = world => {
  const [, neighbour, icon] = neighbours[0]!
  const from = { mid: '', nickname: neighbour, avatar: picture(icon, 200, 200) }
  const transfers = [
    {
      id: '1',
      type: 1,
      giver: from,
      title: '火锅满 100 减 30',
      sub_title: '山城老灶火锅（湖滨店）可用',
      objid: '301',
      status: 0,
      taker: ''
    },
    { id: '2', type: 2, giver: from, title: '8 元红包', sub_title: '满 30 元可用', objid: '302', status: 0, taker: '' },
    { id: '3', type: 2, giver: world.members[0]!, title: '15 元红包', sub_title: '满 80 元可用', objid: '303', status: 0, taker: '' }
  ]
  const find = (id: unknown) => {
    // Ids are compared as text, so 3 and "3" find the same gift.
    const transfer = transfers.find(one => one.id === String(id))
    if (!transfer) throw refuse('这份礼物不存在')
    return transfer
  }

  return {
    '&p=Order&do=transferInfo': ({ fields, visitor }) => {
      // Giver and taker are kept out of the spread, so the reader gets the giver's avatar and
      // nickname and two flags, but neither member's id.
      const { giver, taker, ...transfer } = find(fields.id)
      // Without a visitor there is no mid, and both flags come out as 0.
      const mid = visitor()?.mid
      return {
        ...transfer,
        avatar: giver.avatar,
        nickname: giver.nickname,
        ownget: mid && taker === mid ? 1 : 0,
        ownflag: mid && giver.mid === mid ? 1 : 0
      }
    },
    '&p=Order&do=getTransfer': ({ fields, member }) => {
      const transfer = find(fields.id)
      const { mid, mobile } = member()
      if (!mobile) throw refuse('未绑定手机号')
      // Any status other than 0 closes the gift, so a second taker is refused, and so is the
      // giver.
      if (transfer.status || transfer.giver.mid === mid) throw refuse('来晚了，已经不能领取')
      Object.assign(transfer, { status: 1, taker: mid })
    },
    '&p=Order&do=cancelTransfer': ({ fields, member }) => {
      const transfer = find(fields.id)
      // Once taken, a gift has status 1 and can no longer be cancelled by its giver.
      if (transfer.giver.mid !== member().mid || transfer.status) throw refuse('现在不能取消')
      transfer.status = 2
    }
  }
}
