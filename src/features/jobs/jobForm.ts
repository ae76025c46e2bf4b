/*
 * Converts a job between its stored record and the form, and validates the form in between.
 * `jobForm` fills in defaults and turns missing values into empty strings, `jobFault` returns the
 * first problem, and `jobRecord` merges the form into the stored job for sending. The job type
 * decides which pay fields are required and sent, so `jobFault` and `jobRecord` must agree on it;
 * both use `isPartTime` and `isStated`.
 */
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import type { IndustryNode } from '@/app/records'
import { say } from '@/app/say'
import { listOf, type Amount, type Id, type List } from '@/app/wire'
import { regionOfIds, type PickedRegion } from '@/components/regions'
import { includesId } from '@/components/form/choices'
import { findFirstError } from '@/components/form/faults'
import { withoutLocated } from '@/composables/addressPoint'
import { chosenOrFirst, isPartTime, jobTypes, type JobLabel } from './jobs'

/** The fee for publishing a job, and the points that can pay part of it. */
export interface JobTerms {
  dkcredit?: Id
  dkmoney?: Amount
  is_pay?: Id
  price?: Amount
}

/** A stored job, as loaded for editing. */
export interface EditedJob {
  title?: string
  /** Published by 1 a person, 2 a company. */
  recruitment_type?: Id
  job_type?: Id
  full_type?: Id
  full_salary_min?: Id
  full_salary_max?: Id
  /**
   * A list, or ids joined by commas: see `idsOf`.
   */
  welfare?: List<Id> | string
  part_type?: Id
  part_salary?: Id
  part_settlement?: Id
  contacts?: string
  contact_phone?: string
  gender?: Id
  age_min?: Id
  age_max?: Id
  people_number?: Id | null
  education_label_id?: Id
  experience_label_id?: Id
  job_description?: string
  work_province?: Id
  work_city?: Id
  work_area?: Id
  work_address?: string
  work_lng?: Id
  work_lat?: Id
  /**
   * These three nodes make up the form's `path`. They are not sent back: the record has their ids
   * as `industry_pid`, `industry_id` and `position_id`.
   */
  show_industry_pid?: IndustryNode
  show_industry_id?: IndustryNode
  show_position_id?: IndustryNode
  disclaimers?: string
}

/**
 * A function, so that `say` chooses the text at each call and not once on import. `isStated`
 * depends on the id '2'.
 */
export const payModes = () => [
  { id: '1', title: say('面议', '상의') },
  { id: '2', title: say('指定', '지정하다') }
]
/**
 * Ids are positions counted from '1', so '日薪' in `partPays` is '2'. Reordering or inserting titles
 * would change the meaning of ids in stored jobs.
 */
const choices = (...titles: string[]) => titles.map((title, index) => ({ id: String(index + 1), title }))
export const partPays = choices('时薪', '日薪')
export const settlements = choices('日结', '周结', '月结', '完工结算')
export const wantedGenders = choices('不限', '男', '女')

export interface JobForm {
  title: string
  /** The chosen position, preceded by its parent industries. */
  path: IndustryNode[]
  job_type: Id
  full_type: Id
  /**
   * Amounts, ages and numbers of people are kept as the text of their inputs, where '' means not
   * filled in.
   */
  full_salary_min: string
  full_salary_max: string
  welfare: Id[]
  part_type: Id
  part_salary: string
  part_settlement: Id
  contacts: string
  contact_phone: string
  region: PickedRegion[]
  work_address: string
  /** The address that belongs to the point: see `confirmPoint`. */
  work_located: string
  work_lng: Id
  work_lat: Id
  gender: Id
  age_min: string
  age_max: string
  people_number: string
  education_label_id: Id
  experience_label_id: Id
  job_description: string
}

interface JobLabels {
  education: JobLabel[]
  welfare: JobLabel[]
  experience: JobLabel[]
}

/**
 * Null and undefined become '', but 0 becomes '0'.
 */
const text = (value: Id | null | undefined) => String(value ?? '')
/**
 * '6,99' gives ['6', '99']. Splitting '' gives one empty string, which the filter removes, so no
 * welfare is an empty list.
 */
const idsOf = (list: EditedJob['welfare']): Id[] => (typeof list === 'string' ? list.split(',').filter(Boolean) : listOf(list))

export const regionOf = ({ work_province, work_city, work_area }: EditedJob): PickedRegion[] =>
  regionOfIds(work_province, work_city, work_area)

/**
 * Creates the form for a stored job, or for a new one in the region `here`.
 * The address starts empty, as the publisher may be elsewhere.
 */
export function jobForm(job: EditedJob, labels: JobLabels, here: PickedRegion[]): JobForm {
  // The job's own region takes precedence over `here`, which is used if the job has none. Industry
  // nodes that are missing are left out of `path`, so an incomplete position ends up shorter than
  // 3 and is reported by `jobFault`. `work_located` starts equal to the address, as the stored
  // point belongs to it. A coordinate of 0 becomes '', which counts as no point.
  const region = regionOf(job)
  return {
    title: text(job.title),
    path: [job.show_industry_pid, job.show_industry_id, job.show_position_id].flatMap(node => node ?? []),
    job_type: chosenOrFirst(jobTypes(), job.job_type),
    full_type: chosenOrFirst(payModes(), job.full_type),
    full_salary_min: text(job.full_salary_min),
    full_salary_max: text(job.full_salary_max),
    welfare: idsOf(job.welfare),
    part_type: chosenOrFirst(partPays, job.part_type),
    part_salary: text(job.part_salary),
    part_settlement: chosenOrFirst(settlements, job.part_settlement),
    contacts: text(job.contacts),
    contact_phone: text(job.contact_phone),
    region: region.length ? region : here,
    work_address: text(job.work_address),
    work_located: text(job.work_address),
    work_lng: job.work_lng || '',
    work_lat: job.work_lat || '',
    gender: chosenOrFirst(wantedGenders, job.gender),
    age_min: text(job.age_min),
    age_max: text(job.age_max),
    people_number: text(job.people_number),
    education_label_id: chosenOrFirst(labels.education, job.education_label_id),
    experience_label_id: chosenOrFirst(labels.experience, job.experience_label_id),
    job_description: text(job.job_description)
  }
}

/**
 * Ids can be numbers or strings, so 2 and '2' both count.
 */
const isStated = ({ full_type }: JobForm) => String(full_type) === '2'

/**
 * Compares as numbers, since as text '900' would exceed '10000'. Equal limits are fine, and text
 * that isn't a number is not reported.
 */
const isReversed = (least: string, most: string) => Number(least) > Number(most)

/** Finds the first problem, in the order of the form. */
export function jobFault(form: JobForm) {
  const isPaidByTime = isPartTime(form.job_type)
  const namesPay = !isPaidByTime && isStated(form)
  // Missing values are checked before the limits are compared. An empty maximum counts as 0 in
  // `isReversed`, so with a minimum of 5000 the user would otherwise be told that the maximum is
  // too low, not that it is missing.
  return findFirstError([
    [!form.title, '请填写职位名称', 'title'],
    [form.path.length < 3, '请选择具体行业', 'path'],
    [!isPaidByTime && !form.welfare.length, '请选择福利待遇', 'welfare'],
    [isPaidByTime && !form.part_salary, '请填写兼职的薪资待遇', 'part_salary'],
    [namesPay && !form.full_salary_min, '请填写最低薪资', 'full_salary'],
    [namesPay && !form.full_salary_max, '请填写最高薪资', 'full_salary'],
    [namesPay && isReversed(form.full_salary_min, form.full_salary_max), '最高薪资不能低于最低薪资', 'full_salary'],
    [!form.contacts, '请填写联系人', 'contacts'],
    [!form.contact_phone, '请填写联系人电话', 'contact_phone'],
    [!canBeCalled(form.contact_phone), WRONG_PHONE, 'contact_phone'],
    [!form.region.length, '请选择所在城市', 'region'],
    [!form.work_address, '请填写详细地址', 'work_address'],
    [!Number(form.work_lng) || !Number(form.work_lat), '无经纬度信息请重新选择或定位', 'work_address'],
    [!form.age_min, '请填写最低年龄', 'age'],
    [!form.age_max, '请填写最高年龄', 'age'],
    [isReversed(form.age_min, form.age_max), '最高年龄不能低于最低年龄', 'age'],
    [!form.people_number, '请填写招聘人数', 'people_number'],
    [!form.education_label_id, '请选择学历要求', 'education_label_id'],
    [!form.experience_label_id, '请选择工作经验', 'experience_label_id'],
    [!form.job_description, '请填写职位描述', 'job_description']
  ])
}

/**
 * Removed from the stored job, so that a job changed from full-time to part-time doesn't send its
 * former salary or welfare again.
 */
const payFields = ['full_type', 'full_salary_min', 'full_salary_max', 'welfare', 'part_type', 'part_salary', 'part_settlement']
/** Stored fields that are not sent back. The pay fields come from the form, depending on the job type. */
const notSent = [
  ...payFields,
  ...['show_industry_pid', 'show_industry_id', 'show_position_id', 'disclaimers', 'reason', 'logo', 'show_avatar', 'show_expect_position']
]

/** Builds the record to send, with the pay fields of its job type. Fields unknown to the form are sent back unchanged. */
export function jobRecord(form: JobForm, job: EditedJob, labels: Pick<JobLabels, 'welfare'>) {
  // Takes out the fields that need conversion or depend on the job type. Whatever remains in
  // `rest` is sent under its own name, so a field added to the form is sent too unless it is taken
  // out here.
  const { path, region, full_type, full_salary_min, full_salary_max, welfare, part_type, part_salary, part_settlement, ...rest } = form
  const [industry, branch, position] = path
  // A region can stop at the city. The district is then sent as '', which replaces the stored one
  // that belonged to the former city.
  const [province, city, district] = region
  // Keeps labels that the platform no longer offers.
  const known = labels.welfare.filter(({ id }) => includesId(welfare, id)).map(({ id }) => id)
  // Later entries win: stored fields come first, then the form, then the converted values.
  // Part-time jobs get no welfare, and full-time ones get salary limits only if `full_type` is 2.
  // With the labels 5 and 6 on offer, a welfare of 6 and 99 gives `known` 6, and 99 is added after
  // it.
  return {
    ...Object.fromEntries(Object.entries(job).filter(([name]) => !notSent.includes(name))),
    ...withoutLocated(rest),
    people_number: Number(form.people_number) ? form.people_number : '',
    industry_pid: industry?.id ?? '',
    industry_id: branch?.id ?? '',
    position_id: position?.id ?? '',
    work_province: province?.id ?? '',
    work_city: city?.id ?? '',
    work_area: district?.id ?? '',
    ...(isPartTime(form.job_type)
      ? { part_type, part_salary, part_settlement }
      : {
          full_type,
          ...(isStated(form) && { full_salary_min, full_salary_max }),
          welfare: [...known, ...welfare.filter(id => !includesId(known, id))]
        })
  }
}
