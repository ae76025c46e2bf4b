/*
 * Translates a rider's registration between the server's format and the entry form. `riderForm`
 * turns a stored record and the tree of service types into form values, `riderFault` finds the
 * first thing to correct, and `riderFields` turns the form into the fields to send. The form holds
 * only the ids of service types, so sending needs the tree again.
 */
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { base64Json } from '@/app/text'
import { isOn, isSame, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { Uploaded } from '@/app/upload'
import { findFirstError } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'

interface ServiceType {
  id: Id
  name: string
  /** The rider offers this service. */
  selectflag?: Flag
}
type ServiceTree = List<{ id: Id; name: string; children?: List<ServiceType> }>

/** The stored registration of a rider. */
interface RiderRecord {
  ridername: string
  /** "1" male, "2" female. */
  gender: Id
  mobile: string
  cardnum: string
  thumb: string
  cardfront: string
  cardback: string
  /** 0 suspended, 1 active, 2 under review, 3 rejected. */
  status: Id
  reason?: string
}

export interface RiderRegistration {
  adv?: List<{ thumb: string; link?: string }>
  /**
   * An empty list, an empty string and null all mean that there is no registration, so read this
   * through `recordOf`.
   */
  rider?: RiderRecord | readonly [] | '' | null
  cate?: ServiceTree
  set?: { riderprotocol?: string } | readonly [] | null
}

export interface RiderInfo {
  id: Id
  thumb?: string
  ridername?: string
  mobile?: string
  status: Id
  nowmoney?: Amount
  waitmoney?: Amount
  completemoney?: Amount
  ordernum?: Id
  curtel?: string
}

/**
 * The status is looked up as a number, so "1" and 1 both give 入驻中. 3 has no entry and gets the
 * fallback, as does an unlisted number such as 7.
 */
export const riderStatus = (status: Id) => ({ 0: '已歇业', 1: '入驻中', 2: '审核中' })[Number(status)] ?? '被驳回'

/**
 * A rider can only choose entries of the second level; the categories above them are dropped here.
 */
const leaves = (tree: ServiceTree | undefined) => listOf(tree).flatMap(({ children }) => listOf(children))

/**
 * Each call makes a new `types` array, so two forms never share one. The casts matter because
 * `RiderForm` is derived from this return value.
 */
export const blankRider = () => ({
  ridername: '',
  gender: '1',
  mobile: '',
  types: [] as Id[],
  cardnum: '',
  thumb: undefined as Uploaded | undefined,
  cardfront: undefined as Uploaded | undefined,
  cardback: undefined as Uploaded | undefined,
  agreed: false
})
export type RiderForm = ReturnType<typeof blankRider>

export function riderForm({ rider, cate }: RiderRegistration): Partial<RiderForm> {
  // The chosen types come from the flags in the tree, not from the rider's record, so they are
  // there even without a record.
  const types = leaves(cate)
    .filter(({ selectflag }) => isOn(selectflag))
    .map(({ id }) => id)
  const known = recordOf(rider)
  if (!known) return { types }
  const { ridername, gender, mobile, cardnum } = known
  const picture = (name: 'thumb' | 'cardfront' | 'cardback') => picturesOf(known[name])[0]
  return {
    types,
    ridername,
    gender: String(gender),
    mobile,
    cardnum,
    thumb: picture('thumb'),
    cardfront: picture('cardfront'),
    cardback: picture('cardback'),
    agreed: true
  }
}

/** An identity card number. The century in the year of birth is optional. */
const CARD_NUMBER = /^[1-9]\d{5}(18|19|2[0-2])?\d{2}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}[\dXx]$/

/**
 * The order decides which message appears: an empty field is checked before its format. Both sides
 * of the card share the field `cards`.
 */
export const riderFault = (form: RiderForm) =>
  findFirstError([
    [!form.ridername, '请填写姓名', 'ridername'],
    [!form.mobile, '请填写手机号', 'mobile'],
    [!canBeCalled(form.mobile), WRONG_PHONE, 'mobile'],
    [!form.types.length, '请至少选择一个服务类型', 'types'],
    [!form.cardnum, '请填写身份证号', 'cardnum'],
    [!CARD_NUMBER.test(form.cardnum), '请填写正确的身份证号', 'cardnum'],
    [!form.thumb, '请上传头像', 'thumb'],
    [!form.cardfront, '请上传身份证正面', 'cards'],
    [!form.cardback, '请上传身份证背面', 'cards'],
    [!form.agreed, '请同意入驻协议', 'agreed']
  ])

/**
 * `agreed` ends up in `pictures` and is not sent. A missing picture is sent as an empty string.
 */
export function riderFields({ ridername, gender, mobile, cardnum, types, ...pictures }: RiderForm, tree: ServiceTree | undefined) {
  const known = leaves(tree)
  return {
    ridername,
    gender,
    mobile,
    cardfront: pictures.cardfront?.image ?? '',
    cardback: pictures.cardback?.image ?? '',
    cardnum,
    thumb: pictures.thumb?.image ?? '',
    // The server expects whole entries, not ids.
    cateidArray: base64Json(types.flatMap(id => known.filter(one => isSame(one.id, id)).map(one => ({ ...one, checked: true }))))
  }
}
