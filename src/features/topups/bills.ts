import { listOf, type Id } from '@/app/wire'
import { findFirstError } from '@/components/form/faults'
import { knownRegion, type PickedRegion, type RegionNode } from '@/components/regions'
import { isFromSupplier, canTopUp, gridLogos, lastOrderOf, offeredSpeeds, type ElectricTopUpInfo, type PhoneTopUpInfo } from './topUps'

export type BillKind = 'phonebill' | 'electricitybill'

/** The form for paying a bill. `tab` selects the speed for phone credit, or the power grid for electricity. */
export interface BillForm {
  tab: number
  account: string
  region: PickedRegion[]
  cardtype: Id
  cardnum: string
  offer: string
}

const phoneTabs = [
  { tab: 0, title: '快充', speed: 2 },
  { tab: 1, title: '慢充', speed: 1 }
]
export const grids = [
  { tab: 0, title: '国家电网', short: '国网', eletype: 'gw', logo: gridLogos.gw },
  { tab: 1, title: '南方电网', short: '南网', eletype: 'nw', logo: gridLogos.nw }
] as const

/** The documents that the southern grid accepts for identification. */
export const documents = [
  { id: '1', name: '身份证', title: '身份证后六位' },
  { id: '2', name: '银行卡', title: '银行卡后六位' },
  { id: '3', name: '营业执照', title: '营业执照后六位' }
] as const
export const documentOf = (cardtype: Id) => documents.find(({ id }) => id === String(cardtype)) ?? documents[0]

/** The regions that a supplier serves. The supplier sends no ids, so the names serve as ids. */
export const supplierRegions = ({ arealist }: ElectricTopUpInfo): RegionNode[] =>
  listOf(arealist).map(({ city_name, city }) => {
    const children = listOf(city).map(({ city_name: name }) => ({ id: name, name }))
    return { id: city_name, name: city_name, ...(children.length && { children }) }
  })

/** The offered speeds for phone credit, the fast one first. */
export const phoneSpeeds = (info: PhoneTopUpInfo) => {
  const offered = offeredSpeeds(info)
  return phoneTabs.flatMap(({ tab, speed }) => offered.filter(({ type }) => type === speed).map(one => ({ ...one, tab })))
}

/** Form values from the member's last bill. Only external suppliers keep the last bill. */
export function lastBill(info: ElectricTopUpInfo): Partial<BillForm> {
  const last = lastOrderOf(info)
  if (!last || !isFromSupplier(info)) return {}
  const { account, mobile, province, city, eletype, cardtype, cardnum, goodsid } = last
  return {
    tab: eletype === 'nw' ? 1 : 0,
    account: account ?? mobile ?? '',
    region: knownRegion(supplierRegions(info), [{ name: province }, { name: city }]),
    cardtype: documentOf(cardtype ?? '').id,
    cardnum: cardnum ?? '',
    offer: String(goodsid ?? '')
  }
}

/** The account number without the spaces and hyphens of a copied number. */
export const accountOf = ({ account }: BillForm) => account.replace(/[\s-]/g, '')

/** The first fault of the form. */
export function billFault(
  form: BillForm,
  {
    kind,
    isChosen,
    mayPay
  }: {
    kind: BillKind
    isChosen: boolean
    /** The user has agreed to the notice, or there is none. */
    mayPay: boolean
  }
) {
  const { tab, region, cardtype, cardnum } = form
  const account = accountOf(form)
  const isPower = kind === 'electricitybill'
  return findFirstError([
    [!account, isPower ? '请输入户号' : '请输入手机号', 'account'],
    [!isPower && !canTopUp(account), '请填写正确的手机号码', 'account'],
    [isPower && !region[0]?.name, '请选择地区', 'region'],
    [isPower && tab === 1 && cardnum.length < 6, `${documentOf(cardtype).name}输入有误`, 'cardnum'],
    [!isChosen, '请选择要充值的金额', 'offer'],
    [!mayPay, '请先阅读并同意充值须知后再提交', 'agreed']
  ])
}
