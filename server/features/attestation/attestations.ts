/*
 * Handles certification and deposits for a person or a store. Each handler first resolves the
 * subject from type and sid, which also settles whether the member may act for that store. Papers
 * are then read from or filed on this subject, while a deposit becomes an order that is paid
 * through the ordinary payment requests.
 */
import type { AttestationActions } from '@/features/attestation/actions'
import { attestationAgreement } from '../../data/agreements'
import { deposits, personForm, storeForm } from '../../data/attestations'
import { answered, unanswered } from '../../data/customForm'
import { refuse, type Call, type Feature } from '../../feature'
import { storedAddress } from '../../uploads'
import { submitPapers, orderDeposit } from '../../world/attestations'
import { cents, yuan } from '../../world/money'
import type { ClerkRole } from '../../world/stores'
import { storeOfClerk } from '../../world/stores'

export const attestations: Feature<AttestationActions> = world => {
  /** The subject of the attestation: the member, or a store where the member has one of the roles. */
  const subject = ({ member }: Pick<Call, 'member'>, type: unknown, sid: unknown, roles?: ClerkRole[]) =>
    Number(type) === 1 ? member() : storeOfClerk(world, member(), sid, roles)
  // Amounts are in cents. Type 1 is a person and any other type counts as a store. The first
  // amount must exist, since getInfo shows it.
  const amountsOf = (type: unknown) => (Number(type) === 1 ? deposits.person : deposits.store)

  return {
    '&p=attestation&do=getInfo': call => {
      // Papers go before an earlier certificate: a certified subject with papers in review reports
      // '1'. Without papers the answer is '2' if certified and '0' if not.
      const { papers, certified, deposit } = subject(call, call.fields.type, call.fields.sid)
      return {
        switch: 1,
        is_attestation: String(papers ? { review: 1, passed: 2, refused: 3 }[papers.state] : certified ? 2 : 0),
        reason: papers?.reason ?? '',
        money_switch: 1,
        is_money: Number(!!deposit),
        money: yuan(amountsOf(call.fields.type)[0]!)
      }
    },
    '&p=attestation&do=infoSet': call => {
      const { type, sid, operation, name = '', cardnum = '', phone = '', pic, datas } = call.fields
      const isPerson = Number(type) === 1
      const { list, diyformid } = isPerson ? personForm : storeForm
      // Filing needs role 1 in the store, while reading passes no role limit.
      const party = subject(call, type, sid, operation === 'set' ? [1] : undefined)
      if (operation === 'set') {
        // Object.values accepts a list as well as an object with numbered keys. A picture without
        // a stored address makes the whole form incomplete.
        const pictures = Object.values(pic || {}).map(storedAddress)
        // The fixed fields are checked first and share one general message. Only then can a
        // missing answer of the custom form be named.
        const missing = !name || !cardnum || !phone || !pictures.every(Boolean) ? '完整的认证信息' : unanswered(list, datas)
        if (missing) throw refuse(`请填写${missing}`)
        submitPapers(world, party, { name, cardnum, phone, pic: pictures, datas })
      }
      // Read after filing, so that the reply to 'set' can show the new papers.
      const { papers } = party
      return {
        att_id: papers ? `a${sid}` : '',
        name: papers?.name ?? '',
        cardnum: papers?.cardnum ?? '',
        phone: papers?.phone ?? '',
        pic: papers?.pic ?? '',
        agreement: attestationAgreement,
        diyformid,
        diyform: { list: answered(list, papers?.datas) }
      }
    },
    '&p=attestation&do=attMoney': ({ fields, member }) => {
      const amounts = amountsOf(fields.type)
      // The result is not used. The call is needed because it refuses members who may not act for
      // this subject.
      subject({ member }, fields.type, fields.sid)
      return amounts.length > 1 ? { moneyarray: amounts.map(yuan) } : {}
    },
    '&p=attestation&do=bondOrder': call => {
      const { type, storeid, money } = call.fields
      const amounts = amountsOf(type)
      // With a single amount the money sent is ignored. With several it must match one exactly, as
      // cents.
      const price = amounts.length > 1 ? cents(money) : amounts[0]!
      if (!amounts.includes(price)) throw refuse('请选择保证金金额')
      return { orderid: orderDeposit(world, call.member(), subject(call, type, storeid, [1]), price)!.id }
    }
  }
}
