import { isOn, listOf, type Flag, type Id, type List } from '@/app/wire'
import type { RegionTree } from '@/app/records'
import { formatMoment, formatTime, reformat } from '@/app/time'
import { findRegion, regionLevels, regionNodes, type RegionLevel } from '../regions'

export interface FieldSettings {
  title?: string
  is_required?: Flag
  tipdetail?: string
  /** The answer stored earlier. */
  value?: string | List<string> | null
  placeholder?: string
  length?: Id
  height?: Id
  options?: List<string>
  /** How many pictures. */
  number?: Id
  /** "0": the field starts at the present. */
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

/** The answer of a host's own request: it brings the form along. */
export interface CustomFormRecord {
  diyform?: { list?: List<CustomFormField> } | null
  diyformid?: Id
}

export type AnswerValue = string | string[]

/** One answer as the server takes it: hosts send the list as JSON text in `datas`. */
export interface CustomFormAnswer {
  id: string
  data: AnswerValue
  count: number
  key: string
  title: string
}

const kinds = ['text', 'textarea', 'select', 'img', 'checkbox', 'time', 'datetime', 'city'] as const
export type FieldKind = (typeof kinds)[number]

export interface FormField {
  key: string
  count: number
  /** Absent for a field that shows its title only. */
  kind?: FieldKind
  settings: FieldSettings
  /** What the user sees chosen or typed; empty where nothing was chosen yet. */
  answer: AnswerValue
}

/** A stored answer may also be a single text. */
export const toList = (stored: List<string> | string | undefined): string[] =>
  typeof stored === 'string' && stored ? [stored] : listOf(stored as List<string>)

export const pictureLimit = ({ number }: FieldSettings) => Math.max(0, Math.floor(Number(number) || 0))

function kindOf({ id, data }: CustomFormField): FieldKind | undefined {
  const kind = kinds.find(one => one === id)
  return kind === 'img' && !pictureLimit(data ?? {}) ? undefined : kind
}

/** The levels that a region field asks for; none where it has no picker. */
export function fieldLevels({ province, city, area }: FieldSettings): RegionLevel[] {
  const flags = [province, city, area].map(flag => String(flag) === 'true')
  const levels = regionLevels.filter((_, at) => flags[at])
  return flags[0] && !flags[1] && flags[2] ? [] : levels
}

/** The time a field starts with, from the server's local text, else from its Unix seconds. */
function startTime(type: FieldSettings['type'], text: string | undefined, stamp: string | number | undefined): string {
  if (String(type) === '0') return formatMoment()
  return reformat(text, 'YYYY-MM-DD HH:mm:ss') || (Number(stamp) ? formatTime(stamp!) : '')
}

function startAnswer(kind: FieldKind | undefined, settings: FieldSettings): AnswerValue {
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
      return stored[0] ?? startTime(settings.type, settings.datetime_local, settings.time_stamp)
    case 'datetime': {
      const { type, start_time, start_time_stamp, end_time, end_time_stamp } = settings
      return [stored[0] || startTime(type, start_time, start_time_stamp), stored[1] || startTime(type, end_time, end_time_stamp)]
    }
    case 'city':
      return stored
    default:
      return ''
  }
}

export function setUpFields({ diyform }: CustomFormRecord): FormField[] {
  return Object.entries(diyform?.list ?? {}).map(([key, field], count) => {
    const kind = kindOf(field)
    const settings = field.data ?? {}
    return { key, count, kind, settings, answer: startAnswer(kind, settings) }
  })
}

/** The form's record with what was filled in before, as `filled` told it. */
export function withAnswers<R extends CustomFormRecord>(record: R, answers: Record<string, AnswerValue>): R {
  const fields = Object.entries(record.diyform?.list || {}).map(([key, field]) => [
    key,
    key in answers ? { ...field, data: { ...field.data, value: answers[key] } } : field
  ])
  return { ...record, diyform: { ...record.diyform, list: Object.fromEntries(fields) as Record<string, CustomFormField> } }
}

/** The names of a region field: what was chosen, else the first of each level. */
export function regionNames({ settings, answer }: FormField, regions: RegionTree): string[] {
  const levels = fieldLevels(settings)
  if (!levels.length) return []
  const chosen = toList(answer)
  return chosen.length ? chosen : findRegion(regionNodes(regions, levels), []).map(({ name }) => name)
}

/** Of a span both ends must be there. */
const isMissing = ({ kind }: FormField, answer: AnswerValue) =>
  !answer.length || (kind === 'datetime' && (answer as string[]).some(end => !end))

function finalAnswer(field: FormField, regions: RegionTree): AnswerValue {
  if (field.kind === 'select') return field.answer || (toList(field.settings.options)[0] ?? '')
  if (field.kind !== 'city') return field.answer
  const names = regionNames(field, regions)
  return fieldLevels(field.settings).length === 1 ? (names[0] ?? '') : names
}

/** All answers in the form's order, or the first required field that has none. */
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
