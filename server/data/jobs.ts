/*
 * Supplies the job posts and résumés a world starts with and plays some applications to those
 * jobs. Rows refer to labels, trades and districts by title, and jobPost and resumeRecord turn
 * these into the ids that forms hold. cityJobs also writes hiring details into store profiles, so
 * stores and people must be in the world before it runs. A job's id is its position in rows, and
 * playHiring depends on that to find its jobs, so it has to run after the jobs have been added to
 * the world.
 */
import dayjs from 'dayjs'
import { picture } from '../pictures'
import type { World } from '../world'
import { apply, see, type JobPost, type ResumeRecord } from '../world/jobs'
import { findListing, type Listing, type ListingState } from '../world/listings'
import { memberOf, type Member } from '../world/people'
import type { Place } from '../world/places'
import { storeOf, type Store } from '../world/stores'
import { DAY, HOUR } from '../world/time'
import { regionTree } from './cities'
import { jobLabels } from './jobLabels'
import { companyChoices } from './joining'
import { pathTo } from './trades'

/**
 * 本科 in the education list gives '4'. A title that isn't in the list gives '0', since indexOf
 * returns -1, so a misspelling causes no error here.
 */
const idIn = (labels: string[], title: string) => String(labels.indexOf(title) + 1)

/** Company profiles of the stores that hire. */
const companies: [sid: string, nature: string, scale: string, industry: string][] = [
  ['1', '个体经营', '20-50 人', '餐饮'],
  ['2', '民营企业', '20-50 人', '餐饮'],
  ['3', '民营企业', '100 人以上', '餐饮'],
  ['9', '民营企业', '50-100 人', '运动健身'],
  ['10', '民营企业', '20 人以下', '生活服务'],
  ['13', '个体经营', '20 人以下', '餐饮'],
  ['19', '民营企业', '20 人以下', '教育培训'],
  ['26', '民营企业', '20-50 人', '生活服务']
]

/**
 * Open pay and a range make job_type '1'; pay by the hour or by the day makes job_type '2', with
 * settled passed on as part_settlement.
 */
type Pay = '面议' | [min: number, max: number] | { hour: number; settled: 1 | 2 } | { day: number; settled: 1 | 2 }

const payOf = (pay: Pay) => {
  // The text and the array have to be handled before the in check below, which throws on a string.
  if (pay === '面议') return { job_type: '1', full_type: '1' }
  if (Array.isArray(pay)) return { job_type: '1', full_type: '2', full_salary_min: String(pay[0]), full_salary_max: String(pay[1]) }
  // The key that is present picks part_type: { hour: 25, settled: 1 } gives '1' and '25', { day:
  // 80, settled: 2 } gives '2' and '80'.
  const [part_type, part_salary] = 'hour' in pay ? ['1', pay.hour] : ['2', pay.day]
  return { job_type: '2', part_type, part_salary: String(part_salary), part_settlement: String(pay.settled) }
}

/**
 * Omitted fields get defaults in jobPost and cityJobs: 不限 for education and experience, one
 * person, a general text made from the title, and the state 'shown'.
 */
interface Row {
  title: string
  /**
   * A position title from the trades; pathTo derives the industry and branch above it.
   */
  position: string
  pay: Pay
  days: number
  /** The employer: a store, or a member with a place of work. */
  by: { sid: string } | { mid: string; at: Place }
  /**
   * Has to match a district name of the first city in regionTree exactly, because jobPost looks up
   * the id by this name.
   */
  district: string
  address: string
  /**
   * Reaches the form only if pay is 面议 or a range; jobPost leaves it out for pay by the hour or
   * day.
   */
  welfare?: string[]
  education?: string
  experience?: string
  text?: string
  people?: string
  isTop?: boolean
  state?: ListingState
  reason?: string
}

/**
 * Employer details shared by several jobs. They are spread first in a row, so the row's own fields
 * would win.
 */
const bakery = { by: { sid: '2' }, district: '拱墅区', address: '信义坊步行街 17 号' }
const granny = { by: { sid: '1' }, district: '西湖区', address: '文三路 128 号' }
const hotpot = { by: { sid: '3' }, district: '上城区', address: '湖滨步行街东区 4 楼' }
/**
 * A private employer has no store to take coordinates from, so they are given here.
 */
const own = { by: { mid: '1', at: { lat: 30.279, lng: 120.129 } }, district: '西湖区', address: '文三路 478 号华星时代广场 A 座 1206' }

/**
 * Append new rows, because inserting one changes the ids of all jobs after it. playHiring finds
 * its jobs by title and takes the first match, so the titles it uses must stay unique and be
 * changed in both places.
 */
const rows: Row[] = [
  {
    ...bakery,
    title: '早班面包师',
    position: '面点师',
    pay: [7000, 9000],
    days: 0,
    welfare: ['包吃', '五险一金', '月休 6 天', '节日福利'],
    experience: '1-3 年',
    isTop: true,
    people: '2',
    text: '每天早上四点半到店，负责吐司、可颂和碱水类产品的整形与烘烤，中午一点下班。\n\n我们希望您：\n1. 会看面团状态，不只看时间；\n2. 爱干净，做完一批收拾一批；\n3. 能接受早起，周末轮休。\n\n店里提供：\n· 工作餐两顿，下班可以带面包回家；\n· 入职满三个月缴纳五险一金；\n· 每年一次外出学习，费用由店里承担；\n· 每个月评一次“最好吃的新品”，有奖金。\n\n面试当天会请您做一盘可颂，材料我们准备好，时间大约两小时，请穿方便活动的衣服。没有可颂经验也没关系，做您最拿手的就行，我们更看重手感和耐心。'
  },
  { ...granny, title: '周末传菜员（兼职）', position: '传菜员', pay: { hour: 25, settled: 1 }, days: 0 },
  {
    title: '接送孩子放学并辅导一小时作业，家住翠苑附近优先，长期稳定',
    position: '作业辅导',
    pay: { day: 80, settled: 2 },
    days: 1,
    by: { mid: '14', at: { lat: 30.284, lng: 120.123 } },
    district: '西湖区',
    address: '翠苑二区'
  },
  {
    title: '健身教练',
    position: '健身教练',
    pay: [10000, 15000],
    days: 1,
    by: { sid: '9' },
    district: '上城区',
    address: '富春路 701 号',
    welfare: ['五险一金', '免费培训'],
    education: '大专'
  },
  {
    ...hotpot,
    title: '火锅店储备店长（湖滨、滨江、下沙多店可选，提供住宿）',
    position: '店长',
    pay: [9000, 13000],
    days: 2,
    welfare: ['包吃', '包住', '五险一金', '年终奖', '带薪年假', '晋升快'],
    education: '大专',
    experience: '3-5 年',
    isTop: true
  },
  { ...hotpot, title: '收银员', position: '收银员', pay: [4800, 5500], days: 2, welfare: ['包吃', '包住'] },
  {
    title: '服装店看店',
    position: '看店',
    pay: '面议',
    days: 3,
    by: { mid: '31', at: { lat: 30.183, lng: 120.265 } },
    district: '萧山区',
    address: '市心中路',
    welfare: ['时间自由']
  },
  {
    ...granny,
    title: '后厨学徒',
    position: '后厨学徒',
    pay: [4500, 4500],
    days: 3,
    welfare: ['包吃', '包住', '师傅带教'],
    experience: '应届生'
  },
  { ...bakery, title: '裱花师', position: '裱花师', pay: [8000, 12000], days: 4, welfare: ['五险一金'], experience: '3-5 年' },
  { ...granny, title: '切配工', position: '切配', pay: [6000, 6000], days: 5, welfare: ['包吃'] },
  { ...hotpot, title: '火锅店服务员', position: '服务员', pay: [5500, 7000], days: 5, welfare: ['包吃', '包住'], people: '6' },
  {
    title: '遛狗伙伴',
    position: '宠物陪伴',
    pay: { hour: 40, settled: 1 },
    days: 6,
    by: { mid: '3', at: { lat: 30.211, lng: 120.2 } },
    district: '滨江区',
    address: '闻涛路'
  },
  {
    title: '夜市馄饨摊帮手',
    position: '服务员',
    pay: { day: 200, settled: 1 },
    days: 7,
    by: { sid: '13' },
    district: '拱墅区',
    address: '武林路 211 号'
  },
  {
    title: '钢琴陪练',
    position: '音乐老师',
    pay: { hour: 120, settled: 1 },
    days: 8,
    by: { sid: '19' },
    district: '西湖区',
    address: '天目山路 274 号',
    education: '本科'
  },
  { ...bakery, title: '门店店员（晚班）', position: '收银员', pay: [5000, 6000], days: 20, welfare: ['包吃'], state: 'off' },
  // 林小满 also hires privately, with one job in each state.
  { ...own, title: '周末烘焙课助教', position: '烘焙讲师', pay: { day: 260, settled: 1 }, days: 1 },
  {
    ...own,
    title: '给妈妈找一位每天下午陪着散步、做一顿晚饭的阿姨',
    position: '接送和陪伴',
    pay: [3000, 3500],
    days: 0,
    welfare: ['时间自由'],
    state: 'unpaid'
  },
  { ...own, title: '活动摄影', position: '平面设计', pay: '面议', days: 0, welfare: ['时间自由'], state: 'review' },
  {
    ...own,
    title: '在家就能做，日入过千',
    position: '客服',
    pay: '面议',
    days: 2,
    welfare: ['时间自由'],
    state: 'refused',
    reason: '标题夸大收入，请写明真实的工作内容'
  },
  { ...own, title: '搬家帮手一天', position: '货车司机', pay: { day: 300, settled: 1 }, days: 16, state: 'off' }
]

/**
 * All jobs lie in the first city of the first province. Résumés use this province too, and this
 * city unless the seeker names another.
 */
const [province] = regionTree
const [city] = province!.area

/**
 * Expands a row into the form of a job post. Place and contact are passed in because cityJobs
 * takes them from the store or from the private employer.
 */
function jobPost(row: Row, at: Place, contact: { name: string; phone: string }): JobPost {
  const [industry, branch, position] = pathTo(row.position)!
  const pay = payOf(row.pay)
  // For job_type '2' the welfare condition is false, and spreading false adds no field. pv depends
  // on the title's length so that jobs differ: 早班面包师 has 5 characters and gets 30 + 5 * 17 = 115.
  return {
    title: row.title,
    recruitment_type: 'sid' in row.by ? '2' : '1',
    industry_pid: industry.id,
    industry_id: branch.id,
    position_id: position.id,
    ...pay,
    ...(pay.job_type === '1' && { welfare: (row.welfare ?? []).map(title => idIn(jobLabels.welfare, title)) }),
    contacts: contact.name,
    contact_phone: contact.phone,
    gender: '1',
    age_min: '18',
    age_max: '55',
    people_number: row.people ?? '1',
    education_label_id: idIn(jobLabels.education, row.education ?? '不限'),
    experience_label_id: idIn(jobLabels.experience, row.experience ?? '不限'),
    job_description: row.text ?? `${row.title}，做事踏实、好沟通就行。\n工作时间可以商量，先来聊聊，合适再定。`,
    work_province: province!.id,
    work_city: city!.id,
    work_area: city!.dist.find(({ name }) => name === row.district)!.id,
    work_address: row.address,
    work_lat: String(at.lat),
    work_lng: String(at.lng),
    pv: 30 + row.title.length * 17
  }
}

/** All jobs at the start. */
export function cityJobs(world: World, start: number): Listing<'job'>[] {
  // The wanted title must be in the list, otherwise reading id from undefined throws.
  const choice = (list: { id: string; title: string }[], wanted: string) => list.find(({ title }) => title === wanted)!.id
  for (const [sid, nature, scale, industry] of companies) {
    const store = storeOf(world, sid)!
    // Merges into the existing profile, so fields other than the four set here survive. The store
    // in the world is changed directly, a side effect besides the returned listings.
    store.profile = {
      ...store.profile,
      recruit_switch: 1,
      recruit_nature_id: choice(companyChoices.nature, nature),
      recruit_scale_id: choice(companyChoices.scale, scale),
      recruit_industry_id: choice(companyChoices.industry, industry)
    }
  }
  return rows.map((row, index) => {
    // Undefined for a private employer, and the lines below use that to tell the two cases apart.
    const store: Store | undefined = 'sid' in row.by ? storeOf(world, row.by.sid) : undefined
    // Jobs of store 2 are tied to member 1, which makes the bakery's jobs belong to the same
    // member as the private ones from own.
    const by = memberOf(world, 'mid' in row.by ? row.by.mid : store?.sid === '2' ? '1' : '')
    // Store jobs show a general contact name with the store's mobile and don't read by. For
    // private jobs the member must exist, as nickname and mobile come from it.
    const contact = store ? { name: '招聘负责人', phone: store.mobile } : { name: by!.nickname, phone: by!.mobile }
    // The hour taken off puts a job with days 0 before start as well. A job with isTop stays on
    // top until 3 days after start.
    return {
      id: String(index + 1),
      kind: 'job',
      by,
      store,
      at: start - row.days * DAY - HOUR,
      state: row.state ?? 'shown',
      reason: row.reason,
      fee: 500,
      topUntil: row.isTop ? start + 3 * DAY : 0,
      stock: 0,
      sold: 0,
      form: jobPost(row, 'at' in row.by ? row.by.at : store!.at, contact)
    }
  })
}

/**
 * Source data of one résumé. The name is the seeker's own, while the phone number is taken from
 * the member with this mid.
 */
interface Seeker {
  mid: string
  name: string
  icon: string
  gender: 2 | 3
  born: string
  pay: [min: string, max: string]
  experience: string
  education: string
  /**
   * Position titles as in Row; resumeRecord keeps just the id of the last level of each path.
   */
  wants: string[]
  /**
   * Region id of a city, which has to belong to the first province of regionTree. One seeker sets
   * 330600; the others fall back to the city of the jobs.
   */
  city?: string
  about: string
  work?: [company: string, title: string, from: string, until: string, content: string][]
  studies?: [school: string, major: string, from: string, until: string][]
}

/**
 * The position sets id and age in cityResumes. Members 26, 30, 34 and 1 also appear as applicants
 * in playHiring, so keep their entries when editing this list.
 */
const seekers: Seeker[] = [
  {
    mid: '26',
    name: '何婉清',
    icon: 'woman-teacher',
    gender: 3,
    born: '1997-03-12',
    pay: ['6000', '8000'],
    experience: '3-5 年',
    education: '本科',
    wants: ['行政专员', '前台接待'],
    about: '做事细，记得住人。上一份工作把三层楼的会议室管得没出过一次错。',
    work: [['拾光自习室', '前台主管', '2021-07-01', '2025-06-30', '接待、排班、月底盘点，带过两位新同事。']],
    studies: [['浙江工商大学', '行政管理', '2016-09-01', '2020-06-30']]
  },
  {
    mid: '24',
    name: '赵铁柱',
    icon: 'man-mechanic',
    gender: 2,
    born: '1990-11-02',
    pay: ['8000', '10000'],
    experience: '10 年以上',
    education: '高中 / 中专',
    wants: ['汽修技师', '电工', '设备维护与保养工程师'],
    about: '听发动机的声音就知道哪里不对。有电工证。',
    work: [
      [
        '安心汽车保养中心（城西店）',
        '高级技师',
        '2014-03-01',
        '2025-08-31',
        '底盘、电路和空调系统检修，处理过的车有四千多台，返修率店里最低。'
      ],
      ['萧山汽配城', '学徒', '2009-07-01', '2014-02-28', '从洗零件做起。']
    ]
  },
  {
    mid: '27',
    name: '司马晴',
    icon: '',
    gender: 3,
    born: '2003-08-20',
    pay: ['4000', '6000'],
    experience: '应届生',
    education: '大专',
    wants: ['新媒体运营'],
    city: '330600',
    about: '自己的账号有两万粉丝，拍的都是绍兴的小店。'
  },
  {
    mid: '30',
    name: '阿Ken',
    icon: 'man-cook',
    gender: 2,
    born: '1994-01-15',
    pay: ['7000', '9500'],
    experience: '5-10 年',
    education: '高中 / 中专',
    wants: ['面点师', '炒锅师傅'],
    about: '中点西点都做，早班晚班都行。',
    work: [['鲸落日料', '后厨副手', '2019-05-01', '2025-09-30', '备料、出品，带两名学徒。']]
  },
  {
    mid: '34',
    name: '阿哲',
    icon: 'man-student',
    gender: 2,
    born: '2004-05-09',
    pay: ['3000', '5000'],
    experience: '应届生',
    education: '本科',
    wants: ['服务员', '咖啡师', '作业辅导'],
    about: '在下沙读书，周末和晚上有空，数学好。'
  },
  {
    mid: '1',
    name: '林小满',
    icon: 'woman-office-worker',
    gender: 3,
    born: '1996-04-18',
    pay: ['10000', '15000'],
    experience: '5-10 年',
    education: '本科',
    wants: ['烘焙讲师', '活动策划'],
    about: '开了六年面包店，喜欢教人做面包，也会张罗一场两百人的市集。',
    work: [['麦田烘焙', '店主', '2019-10-01', '2025-10-31', '从配方到排班都是自己来，每个月开四堂公开课。']],
    studies: [['浙江大学', '食品科学与工程', '2014-09-01', '2018-06-30']]
  }
]

/**
 * Day.js reads a date without a time as local midnight, so the Unix seconds depend on the time
 * zone of the process.
 */
const seconds = (day: string) => dayjs(day).unix()

const resumeRecord = (seeker: Seeker, by: Member): ResumeRecord => {
  // Also decides the expected district, which is the first one listed for this city. An id outside
  // the province's area list makes that lookup throw.
  const cityId = seeker.city ?? city!.id
  return {
    name: seeker.name,
    birth_time: seconds(seeker.born),
    phone: by.mobile,
    gender: String(seeker.gender),
    expect_work_province: province!.id,
    expect_work_city: cityId,
    expect_work_area: province!.area.find(({ id }) => id === cityId)!.dist[0]!.id,
    education_label_id: idIn(jobLabels.education, seeker.education),
    experience_label_id: idIn(jobLabels.experience, seeker.experience),
    work_status: '1',
    job_type: '1',
    expect_salary_min: seeker.pay[0],
    expect_salary_max: seeker.pay[1],
    expect_position: seeker.wants.map(title => pathTo(title)![2].id),
    avatar: seeker.icon && picture(seeker.icon, 200, 200, { of: by.nickname }),
    self_evaluation: seeker.about,
    work_experience: (seeker.work ?? []).map(([corporate_name, title, from, until, content]) => ({
      corporate_name,
      title,
      start_time: seconds(from),
      end_time: seconds(until),
      content
    })),
    educational_experience: (seeker.studies ?? []).map(([school, major, from, until]) => ({
      school,
      major,
      start_time: seconds(from),
      end_time: seconds(until)
    }))
  }
}

/** All résumés at the start. */
export const cityResumes = (world: World, start: number): Listing<'resume'>[] =>
  seekers.map((seeker, index) => {
    // Must exist: the mobile goes into the résumé, and the nickname is passed to picture along
    // with the icon.
    const by = memberOf(world, seeker.mid)!
    // Ids run from 500 to 505. Each résumé is one day older than the one before, so the first
    // seeker has the newest, exactly one day before start.
    return {
      id: String(500 + index),
      kind: 'resume',
      by,
      at: start - (index + 1) * DAY,
      state: 'shown',
      topUntil: 0,
      stock: 0,
      sold: 0,
      form: resumeRecord(seeker, by)
    }
  })

/** Simulates job applications: to 麦田烘焙, to the private jobs of 林小满, and by 林小满. */
export function playHiring(world: World, ago: (time: number, scene: () => void) => void) {
  // Files an application by a member and returns it, so that a scene can go on to mark it as seen
  // or set its state.
  const applied = (mid: string, title: string) => {
    // Adding 1 to the row index gives the id from cityJobs: 钢琴陪练 at index 13 is job 14. A title
    // that isn't in rows gives -1 + 1 = 0, which no job has.
    const job = findListing(world, 'job', rows.findIndex(row => row.title === title) + 1)
    return apply(world, memberOf(world, mid)!, job)
  }
  // The scenes are grouped by job owner and applicant, not by time: they lie between 3 days and 4
  // hours back. Of the two applications for 早班面包师, this one is passed to see and the next is left
  // as apply returned it.
  ago(30 * HOUR, () => see(applied('30', '早班面包师')))
  ago(5 * HOUR, () => void applied('34', '早班面包师'))
  // An assignment has a value, and void discards it so that the scene returns nothing.
  ago(2 * DAY, () => void (applied('26', '裱花师').state = 'declined'))
  ago(9 * HOUR, () => void applied('34', '周末烘焙课助教'))
  // From here on member 1 is the applicant, with one invitation, one refusal and one application
  // left without a change of state.
  ago(DAY, () => void (applied('1', '钢琴陪练').state = 'invited'))
  ago(3 * DAY, () => void (applied('1', '健身教练').state = 'declined'))
  ago(4 * HOUR, () => void applied('1', '夜市馄饨摊帮手'))
}
