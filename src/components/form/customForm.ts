import { isOn, listOf, type Flag, type Id, type List } from '@/app/wire'
import type { RegionTree } from '@/app/records'
import { formatMoment, formatTime, reformat } from '@/app/time'
import { findRegion, regionLevels, regionNodes, type RegionLevel } from '../regions'

export interface FieldSettings {
  title?: string
  is_required?: Flag
  tipdetail?: string
  /** The saved answer. */
  value?: string | List<string> | null
  placeholder?: string
  length?: Id
  height?: Id
  options?: List<string>
  /** The maximum number of pictures. */
  number?: Id
  /** "0": the default is the current time. */
  type?: Id
  time_stamp?: Id
  datetime_local?: string
  start_time_stamp?: Id
  end_time_stamp?: Id
  start_time?: string
  end_time?: string
  province?: string
  city?: string
  area?: string
}

export interface CustomFormField {
  id: string
  data?: FieldSettings
}

/** Any server record that contains a designed form. */
export interface CustomFormRecord {
  diyform?: { list?: List<CustomFormField> } | null
  diyformid?: Id
}

export type AnswerValue = string | string[]
/** The answers by field key, while the form is being filled in. */
export type FormValues = Record<string, AnswerValue>

/** One answer in the format of the server. Send the list as JSON in `datas`. */
export interface CustomFormAnswer {
  id: string
  data: AnswerValue
  count: number
  key: string
  title: string
}

const kinds = ['text', 'textarea', 'select', 'img', 'checkbox', 'time', 'datetime', 'city'] as const
type FieldKind = (typeof kinds)[number]

export interface FormField {
  key: string
  count: number
  /** Missing for a field that only shows its title. */
  kind?: FieldKind
  settings: FieldSettings
  /** The chosen or typed value. Empty if there is none yet. */
  answer: AnswerValue
}

/** A saved answer may also be a single string. */
export const toList = (stored: List<string> | string | undefined): string[] =>
  typeof stored === 'string' && stored ? [stored] : listOf(stored as List<string>)

export const pictureLimit = ({ number }: FieldSettings) => Math.max(0, Math.floor(Number(number) || 0))

function kindOf({ id, data }: CustomFormField): FieldKind | undefined {
  const kind = kinds.find(one => one === id)
  return kind === 'img' && !pictureLimit(data ?? {}) ? undefined : kind
}

/** The levels that a region field asks for. Empty if the field has no picker. */
export function fieldLevels({ province, city, area }: FieldSettings): RegionLevel[] {
  const flags = [province, city, area].map(flag => String(flag) === 'true')
  const levels = regionLevels.filter((_, at) => flags[at])
  return flags[0] && !flags[1] && flags[2] ? [] : levels
}

/** The default of a time field, from the server's local time or its Unix seconds. */
function defaultTime(type: FieldSettings['type'], text: string | undefined, stamp: string | number | undefined): string {
  if (String(type) === '0') return formatMoment()
  return reformat(text, 'YYYY-MM-DD HH:mm:ss') || (Number(stamp) ? formatTime(stamp!) : '')
}

function initialAnswer(kind: FieldKind | undefined, settings: FieldSettings): AnswerValue {
  const stored = toList(settings.value)
  switch (kind) {
    case 'text':
    case 'textarea':
      return String(stored[0] ?? '')
    case 'select':
      return stored[0] ?? ''
    case 'checkbox':
      return stored
    case 'img':
      return pictureLimit(settings) === 1 ? stored.slice(0, 1) : stored
    case 'time':
      return stored[0] ?? defaultTime(settings.type, settings.datetime_local, settings.time_stamp)
    case 'datetime': {
      const { type, start_time, start_time_stamp, end_time, end_time_stamp } = settings
      return [stored[0] || defaultTime(type, start_time, start_time_stamp), stored[1] || defaultTime(type, end_time, end_time_stamp)]
    }
    case 'city':
      return stored
    default:
      return ''
  }
}

/** `answers` replace the saved ones. */
export function createFormFields({ diyform }: CustomFormRecord, answers: FormValues = {}): FormField[] {
  return Object.entries(diyform?.list ?? {}).map(([key, field], count) => {
    const kind = kindOf(field)
    const settings = { ...field.data, ...(key in answers && { value: answers[key] }) }
    return { key, count, kind, settings, answer: initialAnswer(kind, settings) }
  })
}

/** The chosen names of a region field. Default: the first region of each level. */
export function regionNames({ settings, answer }: FormField, regions: RegionTree): string[] {
  const levels = fieldLevels(settings)
  if (!levels.length) return []
  const chosen = toList(answer)
  return chosen.length ? chosen : findRegion(regionNodes(regions, levels), []).map(({ name }) => name)
}

/** A time span needs both its start and its end. */
const isMissing = ({ kind }: FormField, answer: AnswerValue) =>
  !answer.length || (kind === 'datetime' && (answer as string[]).some(end => !end))

function finalAnswer(field: FormField, regions: RegionTree): AnswerValue {
  if (field.kind === 'select') return field.answer || (toList(field.settings.options)[0] ?? '')
  if (field.kind !== 'city') return field.answer
  const names = regionNames(field, regions)
  return fieldLevels(field.settings).length === 1 ? (names[0] ?? '') : names
}

/** All answers in the order of the form, or the first required field without an answer. */
export function collectAnswers(fields: readonly FormField[], regions: RegionTree): { missing: FormField } | { list: CustomFormAnswer[] } {
  const list: CustomFormAnswer[] = []
  for (const field of fields) {
    if (!field.kind) continue
    const data = finalAnswer(field, regions)
    if (isOn(field.settings.is_required) && isMissing(field, data)) return { missing: field }
    list.push({ id: field.kind, data, count: field.count, key: field.key, title: field.settings.title ?? '' })
  }
  return { list }
}
