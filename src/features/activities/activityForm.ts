import type { Fields } from '@/app/formBody'
import { base64Json } from '@/app/text'
import { formatTime } from '@/app/time'
import type { Uploaded } from '@/app/upload'
import { isOn, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import { findFirstError, isReversed } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'
import { withoutLocated } from '@/composables/addressPoint'

/** An option of the activity while it is edited. Other fields from the server are sent back unchanged. */
export interface SpecLine {
  id?: Id
  name: string
  price: string
  minnum: string
  maxnum: string
}

/** An activity as the server stores it. Times are Unix seconds. */
interface StoredActivity {
  title?: string
  cateid?: Id
  price?: Amount
  thumb?: string
  logo?: string
  advs?: List<string>
  thumbs?: List<string>
  activestarttime?: Id
  activeendtime?: Id
  enrollstarttime?: Id
  enrollendtime?: Id
  addresstype?: Id
  address?: string
  lat?: Id
  lng?: Id
  maxpeoplenum?: Id
  minpeoplenum?: Id
  diyformid?: Id
  /** 1: open to members. */
  status?: Flag
  detail?: string | null
  enrolldetail?: string | null
  specarray?: List<SpecLine>
}

export interface EditorRecord {
  catelist?: List<{ id: Id; name: string }>
  diyform?: List<{ id: Id; title: string }>
  /** Missing for a new activity. */
  activity?: StoredActivity | readonly [] | '' | null
}

const times = ['activestarttime', 'activeendtime', 'enrollstarttime', 'enrollendtime'] as const
const texts = ['title', 'price', 'address', 'lat', 'lng', 'maxpeoplenum', 'minpeoplenum', 'diyformid', 'detail', 'enrolldetail'] as const

export interface ActivityForm extends Record<(typeof times)[number] | (typeof texts)[number], string> {
  cateid: Id
  addresstype: string
  /** The address that belongs to the point: see `confirmPoint`. */
  located: string
  isOffered: boolean
  main: Uploaded[]
  advs: Uploaded[]
  thumbs: Uploaded[]
  specs: SpecLine[]
}

/** The saved activity. Undefined for a new one. */
export const savedActivity = ({ activity }: EditorRecord) => recordOf(activity)

const textOf = (value: unknown) => (value == null ? '' : String(value))

export function activityForm(record: EditorRecord = {}): ActivityForm {
  const stored = savedActivity(record) ?? { status: '1' }
  return {
    ...(Object.fromEntries(texts.map(name => [name, textOf(stored[name])])) as Record<(typeof texts)[number], string>),
    ...(Object.fromEntries(times.map(name => [name, Number(stored[name]) ? formatTime(stored[name]!) : ''])) as Record<
      (typeof times)[number],
      string
    >),
    cateid: stored.cateid ?? listOf(record.catelist)[0]?.id ?? '',
    addresstype: isOn(stored.addresstype) ? '1' : '0',
    located: textOf(stored.address),
    isOffered: isOn(stored.status),
    main: picturesOf(stored.logo || stored.thumb, stored.thumb),
    advs: picturesOf(stored.advs),
    thumbs: picturesOf(stored.thumbs),
    specs: listOf(stored.specarray).map(spec => ({
      ...spec,
      name: textOf(spec.name),
      price: textOf(spec.price),
      minnum: textOf(spec.minnum),
      maxnum: textOf(spec.maxnum)
    }))
  }
}

/** The first missing or invalid field, in the order of the form. */
export const formFault = (form: ActivityForm) =>
  findFirstError([
    [!form.title, '请填写活动标题', 'title'],
    [!form.activestarttime || !form.activeendtime, '请填写活动时间', 'active'],
    [isReversed(form.activestarttime, form.activeendtime), '活动结束时间须晚于开始时间', 'active'],
    [!form.enrollstarttime || !form.enrollendtime, '请填写报名时间', 'enrol'],
    [isReversed(form.enrollstarttime, form.enrollendtime), '报名结束时间须晚于开始时间', 'enrol'],
    [form.addresstype === '1' && !form.address, '请填写活动地址', 'address'],
    [
      // Options have their own limits.
      !form.specs.length && Number(form.maxpeoplenum) && Number(form.minpeoplenum) > Number(form.maxpeoplenum),
      '最大人数不能小于最小人数',
      'maxpeoplenum'
    ],
    [!form.main.length, '请填写活动图片', 'main']
  ])

export const isSpecComplete = ({ name, price, minnum, maxnum }: SpecLine) => [name, price, minnum, maxnum].every(Boolean)

/** The text editor may leave an empty `<div>`. */
const htmlOf = (html: string) => (html === '<div></div>' ? '' : html)

/** The request fields. Fields that the form doesn't show are sent back unchanged. */
export function activityFields({ main, specs, isOffered, ...form }: ActivityForm, sid: Id, id: Id | undefined, stored?: StoredActivity) {
  return {
    ...(stored as Fields | undefined),
    ...withoutLocated(form),
    thumb: main[0]?.img,
    logo: main[0]?.image,
    advs: form.advs.map(({ img }) => img),
    thumbs: form.thumbs.map(({ img }) => img),
    detail: htmlOf(form.detail),
    enrolldetail: htmlOf(form.enrolldetail),
    specarray: stored ? specs.map(spec => ({ ...spec })) : [],
    optionArray: base64Json(specs),
    status: Number(isOffered),
    sid,
    ...(id && { id })
  }
}
export type ActivityFields = ReturnType<typeof activityFields>
