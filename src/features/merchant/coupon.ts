/*
 * Converts a stored coupon to an editable form, checks the form, and converts it back to request
 * fields. The form holds the fixed dates and the number of days side by side; `time_type` decides
 * which of them is checked and sent. `couponFields` needs the settings again, because it starts
 * from the stored record and lays the form over it.
 */
import type { Fields } from '@/app/formBody'
import { formatTime, momentOf } from '@/app/time'
import type { Uploaded } from '@/app/upload'
import { isOn, recordOf, type Flag, type Id, type List } from '@/app/wire'
import { findFirstError, isReversed } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'

const texts = ['title', 'sub_title', 'deadline', 'quantity', 'get_limit', 'usetimes', 'price', 'mbrredrate', 'goodsdetail'] as const
type Texts = Record<(typeof texts)[number], string>

/** A stored coupon. Times are Unix seconds. Fields unknown to the form are sent back unchanged. */
interface StoredCoupon extends Partial<Record<keyof Texts, Id | null>> {
  time_type?: Id
  starttime?: Id
  endtime?: Id
  logo?: string
  adv?: List<string>
  status?: Flag
}

export interface CouponSettings {
  goods?: StoredCoupon | readonly []
  /** 1: part of the price can be paid with red-packet money. */
  storeredflag?: Flag
}

interface CouponForm extends Texts {
  time_type: string
  starttime: string
  endtime: string
  logo: Uploaded[]
  adv: Uploaded[]
  isOffered: boolean
}

export const FIXED_DAYS = '1'
export const validityChoices = [
  { id: FIXED_DAYS, title: '固定日期' },
  { id: '2', title: '有效期天数' }
]

export function couponForm(settings: CouponSettings = {}): CouponForm {
  const goods: StoredCoupon = recordOf(settings.goods) ?? {}
  // A stored time of 0 means no time, so it becomes an empty string instead of a date in 1970.
  const time = (seconds?: Id) => (Number(seconds) ? formatTime(seconds!) : '')
  // Missing and null texts become empty, but a stored 0 becomes "0". A `time_type` other than 2,
  // or none at all, counts as fixed dates.
  return {
    ...(Object.fromEntries(texts.map(name => [name, String(goods[name] ?? '')])) as Texts),
    time_type: Number(goods.time_type) === 2 ? '2' : FIXED_DAYS,
    starttime: time(goods.starttime),
    endtime: time(goods.endtime),
    logo: picturesOf(goods.logo),
    adv: picturesOf(goods.adv),
    isOffered: isOn(goods.status)
  }
}

/** Finds the first problem in the form. */
export function couponFault({ title, time_type, starttime, endtime, deadline }: CouponForm) {
  // Limits the checks to the chosen kind of validity. The test `!(n > 0)` for the days also
  // catches empty, negative and non-numeric input.
  const isFixed = time_type === FIXED_DAYS
  return findFirstError([
    [!title, '请输入卡券标题', 'title'],
    [isFixed && !starttime, '请选择开始时间', 'starttime'],
    [isFixed && !endtime, '请选择结束时间', 'endtime'],
    [isFixed && isReversed(starttime, endtime), '结束时间须晚于开始时间', 'endtime'],
    [!isFixed && !(Number(deadline) > 0), '请输入有效期天数', 'deadline']
  ])
}

/**
 * An empty time stays empty and is not converted.
 */
const milliseconds = (time: string) => (time ? momentOf(time) : '')

/** Sent only when they apply. */
const conditional = ['starttime', 'endtime', 'deadline', 'mbrredrate']

/** Converts the form to request fields. The server returns times in seconds, but expects milliseconds. */
export function couponFields(form: CouponForm, settings: CouponSettings, storeid: Id, id: Id | 0 = 0): Fields {
  // `typed` must not contain these fields, as they are sent conditionally or in another shape.
  const { starttime, endtime, deadline, mbrredrate, isOffered, logo, adv, ...typed } = form
  // Without this filter, a stored `deadline` would be sent even with fixed dates.
  const stored = Object.entries(recordOf(settings.goods) ?? {}).filter(([name]) => !conditional.includes(name))
  // Later entries win: typed values replace stored ones, and `id` replaces a stored id, with 0 if
  // none was passed.
  return {
    ...Object.fromEntries(stored),
    ...typed,
    id,
    storeid,
    logo: logo[0]?.image ?? '',
    adv: adv.map(({ img }) => img),
    status: Number(isOffered),
    ...(form.time_type === FIXED_DAYS ? { starttime: milliseconds(starttime), endtime: milliseconds(endtime) } : { deadline }),
    ...(isOn(settings.storeredflag) && { mbrredrate })
  }
}
