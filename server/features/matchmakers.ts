/*
 * Handles the requests around matchmakers: applying, choosing one, the matchmaker's own centre and
 * recommending profiles to clients. The records live in the shared world and are changed through
 * its functions, while the handlers check the input and shape the answers. An application passes
 * through a fee and a review, and only the state 'shown' opens the centre and the recommendations.
 * Money is counted in cents and turned into text by yuan at the very end.
 */
import type { MatchmakerActions } from '@/features/matchmakers/actions'
import type { SentApplication } from '@/features/matchmakers/matchmakers'
import { answer, paged, refuse, type Feature } from '../feature'
import { storedAddress } from '../uploads'
import { findListing, type ListingState } from '../world/listings'
import {
  APPLICATION_FEE,
  applicationFee,
  apply,
  chooseMatchmaker,
  clientsOf,
  matchmakerOf,
  matchmakersOf,
  ownApplication,
  recommend,
  type Matchmaker
} from '../world/matchmakers'
import { balance, yuan } from '../world/money'
import type { Member } from '../world/people'

/**
 * Codes the app receives as status. A refused application and one taken off share '4', so the app
 * can't tell them apart by status alone.
 */
export const matchmakerStates: Record<ListingState, string> = { unpaid: '1', review: '2', shown: '3', refused: '4', off: '4' }

const cardOf = ({ id, form }: Matchmaker) => ({
  id,
  avatar: storedAddress(form.avatar),
  nickname: form.nickname,
  describe: form.describe,
  phone: form.phone
})

/**
 * Only these keys are taken from the sent form; anything else is dropped. The spelling of
 * 'qq_unmber' has to stay, since it is the key read from the request and stored in the form.
 */
const sentNames = ['nickname', 'phone', 'wechat_number', 'qq_unmber', 'describe', 'avatar', 'qrcode'] as const

export const matchmakers: Feature<MatchmakerActions> = world => {
  // Guards the handlers reserved for matchmakers. A member without an application and one whose
  // application isn't 'shown' get the same refusal.
  function approved(member: Member) {
    const own = ownApplication(world, member)
    if (own?.state !== 'shown') throw refuse('您还不是红娘，请先申请', { dating_is_matchmaker: 1 })
    return own
  }
  return {
    '&p=dating&do=applyMatchmaker': ({ fields, member }) => {
      const by = member()
      if (fields.type === 'post') {
        const sent = JSON.parse(fields.data ?? '{}') as Partial<SentApplication>
        // Missing values become empty strings and numbers become text, so the checks below can
        // rely on trimmed strings: a phone sent as the number 13700000000 passes as '13700000000'.
        const form = Object.fromEntries(sentNames.map(name => [name, String(sent[name] ?? '').trim()])) as unknown as SentApplication
        if (!form.nickname || !form.describe) throw refuse('请填写姓名和描述')
        if (!/^1\d{10}$/.test(form.phone)) throw refuse('请填写正确的手机号')
        const order = apply(world, by, form)
        // An order means that the fee is still to be paid. Without one the form is simply saved,
        // and the empty list tells the app there is nothing to pay.
        return order ? { orderid: order.id } : answer([], '保存成功')
      }
      const own = ownApplication(world, by)
      const fee = { pay_settle: 1, money: yuan(APPLICATION_FEE) }
      if (!own) return { ...fee, nickname: by.nickname, phone: by.mobile }
      // The stored form keeps the addresses as they were sent, while the two _show fields carry
      // the versions meant for display.
      return {
        ...fee,
        ...own.form,
        id: own.id,
        status: matchmakerStates[own.state],
        reason: own.reason ?? '',
        avatar_show: storedAddress(own.form.avatar),
        qrcode_show: storedAddress(own.form.qrcode),
        order: own.state === 'unpaid' ? { orderid: applicationFee(world, own).id } : []
      }
    },
    '&p=dating&do=matchmakerService': ({ fields, member }) => {
      const by = member()
      const own = by.matchmaker?.state === 'shown' ? by.matchmaker : undefined
      const side = fields.sideid ? matchmakerOf(world, findListing(world, 'dating', fields.sideid)) : undefined
      // Members aren't offered themselves, neither through their approved record nor through any
      // other record they submitted.
      const { list, total } = paged(
        matchmakersOf(world).filter(one => one !== own && one.by !== by),
        fields
      )
      return {
        list: list.map(cardOf),
        page_num: total,
        matchmaker: own ? cardOf(own) : [],
        sidematchmaker: side ? cardOf(side) : [],
        hideChange: false
      }
    },
    '&p=dating&do=matchmakerChange': ({ fields, member }) => {
      chooseMatchmaker(world, member(), fields.id)
      return answer({}, '切换成功')
    },
    '&p=dating&do=matchmakerCenter': ({ member }) => {
      const by = member()
      const own = approved(by)
      // The total adds up only commissions, recognised by the start of their reason, so other
      // movements of the account change commission but not total_commission. One entry of 1980
      // cents shows as '19.80'.
      const earned = world.entries.filter(
        ({ owner, account, why }) => owner === by && account === 'matchmaker' && why.startsWith('会员服务')
      )
      return {
        id: own.id,
        commission: yuan(balance(world, by, 'matchmaker')),
        total_commission: yuan(earned.reduce((sum, { amount }) => sum + amount, 0)),
        customer: clientsOf(world, own.id).length
      }
    },
    '&p=dating&do=recommendMember': ({ fields, member }) => {
      const by = member()
      const client = findListing(world, 'dating', fields.member_id)
      // includes compares objects, not ids, so findListing and clientsOf must hand out the same
      // listing objects.
      if (!clientsOf(world, approved(by).id).includes(client)) throw refuse('只能给自己的会员推荐')
      // Object.values accepts a plain array as well as an object with index keys. All listings are
      // looked up before the first one is recommended, so an error in a lookup leaves nothing half
      // done.
      const chosen = Object.values(fields.recommend_ids ?? {}).map(id => findListing(world, 'dating', id))
      if (!chosen.length) throw refuse('请选择要推荐的会员')
      for (const one of chosen) recommend(world, by, client, one)
      return answer({}, `已推荐${chosen.length}位会员`)
    }
  }
}
