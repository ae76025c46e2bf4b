/*
 * Turns a stored resume into an editable form, checks that form, and turns it back into the record
 * to send. resumeForm fills gaps with the first option of a picker or with the given region, so a
 * new resume takes the same path as an existing one. resumeFault looks at the form alone, whereas
 * resumeRecord also needs the stored resume the form came from, because the form holds only part
 * of its fields. Dates stay text while editing and become Unix seconds only in the sent record.
 */
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import type { IndustryNode } from '@/app/records'
import { secondsOf } from '@/app/time'
import type { Uploaded } from '@/app/upload'
import { isGiven, isSame, listOf, type Id, type List } from '@/app/wire'
import { findFirstError } from '@/components/form/faults'
import type { PickedRegion } from '@/components/regions'
import { chosenOrFirst, jobTypes, type JobLabel } from './jobs'

/** A resume, as shown on cards. */
export interface Resume {
  id: Id
  avatar?: string
  name?: string
  salary?: string
  age?: Id
  experience?: string
  education?: string
  expect_position_list?: List<string>
  city?: string
}

/** Times are dates such as "2026-05-01". */
export interface WorkEntry {
  title: string
  corporate_name: string
  start_time: string
  end_time: string
  content: string
}
export interface StudyEntry {
  school: string
  major: string
  start_time: string
  end_time: string
}

/** A complete resume, as shown on its own page. */
export interface ResumeDetail extends Resume {
  /** The member who owns the resume. */
  mid?: Id
  gender?: Id
  work_status?: Id
  job_type?: Id
  phone?: string
  self_evaluation?: string
  work_experience?: List<WorkEntry>
  educational_experience?: List<StudyEntry>
}

/** The member's own resume, as loaded for editing. */
export interface StoredResume {
  name?: string
  birth_time?: string
  phone?: string
  gender?: Id
  /**
   * The three region ids become one list in the form, ordered from province to area, and are split
   * up again by resumeRecord.
   */
  expect_work_province?: Id
  expect_work_city?: Id
  expect_work_area?: Id
  /**
   * An id that is no longer among the loaded labels is kept, since chosenOrFirst replaces only an
   * id that is not given.
   */
  education_label_id?: Id
  work_status?: Id
  experience_label_id?: Id
  job_type?: Id
  expect_salary_min?: Id
  expect_salary_max?: Id
  /**
   * Positions arrive here with their titles but go back as bare ids under expect_position.
   */
  show_expect_position?: List<IndustryNode>
  avatar?: string
  self_evaluation?: string
  work_experience?: List<WorkEntry>
  educational_experience?: List<StudyEntry>
}

/**
 * The ids follow from the order of the titles: the first is "1" and the last is "5". Inserting or
 * moving a title changes what already stored ids mean.
 */
export const workStatuses = ['随时上岗', '一周之内', '一月之内', '考虑中', '无换岗意向'].map((title, index) => ({
  id: String(index + 1),
  title
}))
/**
 * The ids start at 2, and a resume without a gender gets the first entry, so the order here also
 * sets the default.
 */
export const genders = [
  { id: '2', title: '男' },
  { id: '3', title: '女' }
]
export const POSITION_LIMIT = 3

/**
 * The editable state of a resume. The salaries are text so that an empty field differs from 0. The
 * region holds one entry per level, and only the first photo is sent.
 */
export interface ResumeForm {
  name: string
  birth_time: string
  phone: string
  gender: Id
  region: PickedRegion[]
  education_label_id: Id
  work_status: Id
  experience_label_id: Id
  job_type: Id
  expect_salary_min: string
  expect_salary_max: string
  positions: IndustryNode[]
  photo: Uploaded[]
  self_evaluation: string
  work_experience: WorkEntry[]
  educational_experience: StudyEntry[]
}

/**
 * Turns null and undefined into an empty text but keeps 0 as "0", so a stored minimum salary of 0
 * still counts as filled in.
 */
const text = (value: Id | undefined) => String(value ?? '')

/** Creates the form for a stored resume, or for a new one. */
export function resumeForm(
  stored: StoredResume,
  labels: { education: JobLabel[]; experience: JobLabel[] },
  here: PickedRegion[]
): ResumeForm {
  // The position in this list tells the level, as resumeRecord reads it by index. Province 1 and
  // city 11 without an area give two entries, and the area is then sent as an empty text. The
  // region passed in is used only if none of the three ids is given.
  const region = [stored.expect_work_province, stored.expect_work_city, stored.expect_work_area].flatMap(id =>
    isGiven(id) ? [{ id }] : []
  )
  return {
    name: text(stored.name),
    birth_time: text(stored.birth_time),
    phone: text(stored.phone),
    gender: chosenOrFirst(genders, stored.gender),
    region: region.length ? region : here,
    education_label_id: chosenOrFirst(labels.education, stored.education_label_id),
    work_status: chosenOrFirst(workStatuses, stored.work_status),
    experience_label_id: chosenOrFirst(labels.experience, stored.experience_label_id),
    job_type: chosenOrFirst(jobTypes(), stored.job_type),
    expect_salary_min: text(stored.expect_salary_min),
    expect_salary_max: text(stored.expect_salary_max),
    positions: listOf(stored.show_expect_position),
    photo: stored.avatar ? [{ img: stored.avatar, image: '' }] : [],
    self_evaluation: text(stored.self_evaluation),
    work_experience: listOf(stored.work_experience),
    educational_experience: listOf(stored.educational_experience)
  }
}

/**
 * The keys are form fields and their order is the order in which gaps are reported. resumeFault
 * turns each value into text, so an empty list counts as missing just like an empty text, while
 * "0" passes. Gender, work status and job type are left out because their option lists are never
 * empty and resumeForm always picks one. Work and study entries are optional.
 */
const required = {
  name: '姓名',
  birth_time: '生日',
  phone: '联系方式',
  region: '所在城市',
  education_label_id: '最高学历',
  experience_label_id: '工作经验',
  expect_salary_min: '最低薪资',
  expect_salary_max: '最高薪资',
  positions: '期望职位',
  photo: '用户头像',
  self_evaluation: '自我评价'
} satisfies Partial<Record<keyof ResumeForm, string>>

/** Finds the first problem in the form. */
export const resumeFault = (form: ResumeForm) =>
  findFirstError([
    ...Object.entries(required).map(
      ([name, label]) => [!String(form[name as keyof typeof required]), `请完善资料：${label}`, name] as const
    ),
    [!canBeCalled(form.phone), WRONG_PHONE, 'phone'],
    [Number(form.expect_salary_min) > Number(form.expect_salary_max), '最高薪资不能低于最低薪资', 'expect_salary_max']
  ])

/** Converts a date to Unix seconds at midnight. An empty date becomes 0. */
const seconds = (day: string) => (day ? secondsOf(day) : 0)
/**
 * Replaces both dates of a work or study entry and copies its other fields. An entry from
 * "2014-09-01" with an empty end keeps 0 as its end.
 */
const withTimestamps = <T extends WorkEntry | StudyEntry>({ start_time, end_time, ...entry }: T) => ({
  ...entry,
  start_time: seconds(start_time),
  end_time: seconds(end_time)
})

/** Fields that the server does not accept, or that the form holds in another shape. */
const notSent = ['logo', 'show_avatar', 'industry_id', 'industry_pid', 'show_expect_position']

/** Builds the record to send. Fields unknown to the form are sent back unchanged. */
export function resumeRecord({ region, positions, photo, ...form }: ResumeForm, stored: StoredResume) {
  // A shorter list leaves the lower levels undefined, and they are sent as empty texts, which
  // overwrites the stored ids.
  const [province, city, district] = region
  // The order of the spreads below matters: stored fields come first, edited ones replace them,
  // and converted values come last. Otherwise old values would undo the edits, or dates would be
  // sent as text.
  const kept = Object.fromEntries(Object.entries(stored).filter(([name]) => !notSent.includes(name)))
  return {
    ...kept,
    ...form,
    birth_time: seconds(form.birth_time),
    expect_work_province: province?.id ?? '',
    expect_work_city: city?.id ?? '',
    expect_work_area: district?.id ?? '',
    expect_position: positions.map(({ id }) => id),
    avatar: photo[0]?.img ?? '',
    work_experience: form.work_experience.map(withTimestamps),
    educational_experience: form.educational_experience.map(withTimestamps)
  }
}

/**
 * Gives an empty text if no option has the id. With genders, "3" gives 女 and an unlisted "1" gives
 * nothing.
 */
export const titleOf = (options: readonly JobLabel[], id: Id | undefined) => options.find(one => isSame(one.id, id))?.title ?? ''
