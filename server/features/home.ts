/*
 * Delivers the home page and decides which red packets a reader is offered there, if any. Both
 * offer routes ask the same two questions, whether the reader has paid for an order and whether
 * the offer was already taken, and answer either with a list from offered or with nothing.
 * Claiming goes through getRedPack, which gives the packets under the name of their offer; that
 * name is what hasTaken later looks for.
 */
import type { HomeActions } from '@/features/home/actions'
import { homeOf } from './designed/homePage'
import { festivalAt, festivals, newcomerPackets, packetColors, type Festival } from '../data/packets'
import { refuse, type Feature } from '../feature'
import { picture } from '../pictures'
import { yuan } from '../world/money'
import { givePacket, takenFrom } from '../world/packets'
import type { Member } from '../world/people'
import { takeOffered } from './vouchers/packets'

const PAUSE_MINUTES = 24 * 60

/**
 * Replaces the raw packets by display entries and keeps the festival's other fields. Amounts are
 * in hundredths of a yuan: a cut of 800 becomes "8", and a full of 3000 reads "满 30 元可用" once the
 * ".00" is dropped.
 */
const offered = ({ packets, ...festival }: Festival) => ({
  ...festival,
  switch: 1,
  list: packets.map(({ id, title, cut, full, days, where }) => ({
    id,
    title,
    cut_money: String(cut / 100),
    full_money: `满 ${yuan(full).replace('.00', '')} 元可用`,
    redpack_type: 1,
    usetime_text: `领取后 ${days} 天内有效`,
    use_where: where
  })),
  color: packetColors,
  intervalmin: PAUSE_MINUTES
})
const nothing = { switch: 0, list: [], next: '', intervalmin: PAUSE_MINUTES }

export const home: Feature<HomeActions> = world => {
  const hasTaken = (member: Member | undefined, offer: string) => !!takenFrom(world, offer, member)
  // Unpaid orders do not count, so a member stays new until the first payment.
  const isNew = (reader: Member | undefined) => !world.orders.some(({ buyer, paidAt }) => buyer === reader && paidAt)

  return {
    '&do=newHomePage': ({ aid }) => {
      const { page, blocks } = homeOf(aid)
      return { page, adv: [], item: Object.keys(blocks) }
    },
    '&p=redpack&do=newRedPackInfo': ({ visitor }) => {
      const reader = visitor()
      // A get_status of 1 means there is nothing to claim, be it taken already or not meant for
      // this reader.
      if (!isNew(reader) || hasTaken(reader, 'newcomer')) return { ...nothing, get_status: 1 }
      const image = picture('red-envelope+party-popper+sparkles', 640, 260, { title: '新人红包', text: '见面有礼，先省一笔', tone: 1 })
      return { ...offered({ packets: newcomerPackets, image }), get_status: 0, next: '' }
    },
    '&p=redpack&do=festivalRedPackDesc': ({ visitor }) => {
      const reader = visitor()
      const festival = festivalAt(world.clock.now)
      // New members are offered the newcomer packets first.
      const isOver = hasTaken(reader, festival.current) || (isNew(reader) && !hasTaken(reader, 'newcomer'))
      return isOver ? nothing : { ...offered(festival), next: '' }
    },
    '&p=redpack&do=getRedPack': ({ fields, member }) => {
      const owner = member({ phone: true })
      // Source '1' is handled entirely by takeOffered. Of the rest, '3' names a festival, and any
      // other value means the newcomer packets.
      if (fields.red_pack_source === '1') return takeOffered(world, owner, fields.id)
      const offer = fields.red_pack_source === '3' ? String(fields.festival_id) : 'newcomer'
      const packets = offer === 'newcomer' ? newcomerPackets : festivals.find(({ current }) => current === offer)?.packets
      // Several packets can be claimed at once as "a,b". Ids that are not in the offer are
      // dropped, and the claim is refused only if none remain.
      const ids = fields.id?.split(',') ?? []
      const chosen = packets?.filter(({ id }) => ids.includes(id)) ?? []
      if (!chosen.length) throw refuse('活动已结束')
      // Checked once before the loop, since the packets given there carry this same offer. A claim
      // closes the offer as a whole, even if only some of its packets were chosen.
      if (hasTaken(owner, offer)) throw refuse('您已经领取过了')
      for (const { title, cut, full, days, where } of chosen) givePacket(world, owner, { title, cut, full, days, where, offer })
    }
  }
}
