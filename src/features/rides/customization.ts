/*
 * Describes the wishes a user can attach to a car: the options offered, the choices sent back, and
 * the rows to display. One name links the three, so `seatnum` finds its options in
 * `carinfo.seatnum` and its choice in `seatnumid`.
 */
import type { Id, List } from '@/app/wire'

export interface CustomOption {
  id: Id
  title: string
  sketch?: string
}

/**
 * These options are at the top level under the name plus `array`, such as `contactarray`, while
 * those of `Equipment` are inside `carinfo` under the plain name.
 */
type Preference = 'contact' | 'carmusic' | 'communicate'
type Equipment = 'seatnum' | 'luggage' | 'seatset' | 'lighttype' | 'musictype' | 'temperature' | 'pettype' | 'housekeep'
export type CustomField = `${Preference | Equipment}id`

/** The options that a car model offers. */
export type CustomOptions = { [Name in `${Preference}array`]?: List<CustomOption> } & {
  /**
   * May be an empty array, an empty string or null, so rule these out before reading a list.
   */
  carinfo?: { [Name in Equipment]?: List<CustomOption> } | readonly [] | '' | null
  /** Suggested phrases for the remark. */
  keyword?: List<string>
}

/** The options chosen for a car, as sent with the booking. */
export type TripCustomization = { carid: Id; remark: string; callname: string } & Record<CustomField, Id>

/**
 * Merges into the existing interface, which ties the result name `wishes` to this type.
 */
declare module '@/composables/useResult' {
  interface PageResults {
    wishes: TripCustomization
  }
}

interface Wish<Name extends string> {
  name: Name
  /** Placeholder of the row. */
  hint: string
  /** Heading of the list of options. */
  title: string
  icon: string
}

export const preferences: readonly Wish<Preference>[] = [
  { name: 'contact', hint: '电话联系', title: '请选择联系方式', icon: 'custom_dianhua.png' },
  { name: 'carmusic', hint: '精选音乐', title: '请选择车内音乐', icon: 'custom_yy.png' },
  { name: 'communicate', hint: '标准沟通', title: '请选择沟通方式', icon: 'custom_gt.png' }
]

/**
 * The compiler rejects unknown names here, but doesn't notice if a name from the union has no row.
 */
export const equipment: readonly Wish<Equipment>[] = [
  { name: 'seatnum', hint: '请选择乘车人数', title: '请选择人数', icon: 'custom_rs.png' },
  { name: 'luggage', hint: '请选择行李件数', title: '请选择行李件数', icon: 'custom_xl.png' },
  { name: 'seatset', hint: '请选择座椅调节', title: '请选择座椅调节', icon: 'custom_zy.png' },
  { name: 'lighttype', hint: '请选择氛围灯光', title: '请选择气氛灯光', icon: 'custom_dg.png' },
  { name: 'musictype', hint: '请选择音乐风格', title: '请选择音乐风格', icon: 'custom_yyfg.png' },
  { name: 'temperature', hint: '请选择车内温度', title: '请选择车内温度', icon: 'custom_wd.png' },
  { name: 'pettype', hint: '请选择是否有宠物', title: '请选择是否有宠物', icon: 'custom_cw.png' },
  { name: 'housekeep', hint: '请选择管家着装', title: '请选择着装', icon: 'custom_gj.png' }
]
