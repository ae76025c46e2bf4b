/*
 * Answers the recruitment requests: jobs and companies, the member's own résumé, applications, and
 * paid publishing and pinning. The handlers in jobs and hiring read the request's fields, look
 * records up in the shared World, let the world modules change them, and turn the result into
 * cards for the client. A new job goes from publish to a fee order, and payment of that order
 * leads to offer; an application goes from apply through see to reply. The small functions above
 * the handlers shape the cards, so that lists and detail pages agree on pay, benefits and masked
 * names. Requests that can't be met end in a thrown refuse.
 */
import dayjs from 'dayjs'
import type { JobActions } from '@/features/jobs/actions'
import type { applicationStates as applicationCodes, UnconfirmedJobActions } from '@/features/jobs/unconfirmedActions'
import type { jobStatus as jobCodes } from '@/features/jobs/ownJobs'
import { regionTree } from '../data/cities'
import { jobLabels, labelsOf, labelTitle } from '../data/jobLabels'
import { companyChoices } from '../data/joining'
import { industries, pathTo } from '../data/trades'
import { answer, paged, refuse, type Feature, type Fields } from '../feature'
import type { World } from '../world'
import { applicationsFor, apply, isEmployer, offer, reply, resumeOf, see, type JobPost, type ResumeRecord } from '../world/jobs'
import {
  decide,
  feeOrder,
  findListing,
  isTop,
  listingsOf,
  ownListing,
  ownListings,
  publish,
  putOnTop,
  topFirst,
  withdraw,
  type Listing,
  type ListingState
} from '../world/listings'
import { balance, cents, yuan } from '../world/money'
import { charge } from '../world/orders'
import type { Member } from '../world/people'
import { isManager, managers, storeOf, storeOfClerk, type Store } from '../world/stores'
import { ageText } from '../world/time'

/**
 * The client's tables are imported as types only, so the numbers are repeated here. The typeof
 * annotation makes a missing or extra name fail to compile.
 */
const jobStatus: typeof jobCodes = { unpaid: 1, review: 2, recruiting: 3, refused: 4, ended: 5 }
const applicationStates: typeof applicationCodes = { sent: 1, seen: 2, invited: 3, declined: 4 }

/**
 * Sent to the client as it stands and used again when a pin is ordered. day is a string because
 * it's compared with the request field as is.
 */
const topPrices = [
  { day: '1', price: '5.00' },
  { day: '7', price: '28.00' }
]
/**
 * In cents, so 5.00 yuan. Points are set against it one for one.
 */
const PUBLISHING = 500

/**
 * Translates the world's state names to the client's codes. As a Record over ListingState it stops
 * compiling when a state is added without a code.
 */
const codes: Record<ListingState, number> = {
  unpaid: jobStatus.unpaid,
  review: jobStatus.review,
  shown: jobStatus.recruiting,
  refused: jobStatus.refused,
  off: jobStatus.ended
}

/**
 * Cities and their districts in one flat list, so one lookup by id serves both levels.
 */
const places = regionTree.flatMap(({ area }) => area.flatMap(city => [city, ...city.dist]))
/**
 * An unknown or missing id gives an empty string, which callers can join to other text.
 */
const placeName = (id: unknown) => places.find(one => one.id === String(id))?.name ?? ''
/**
 * The Set drops a repeated bound: 3000 and 5000 give "3000-5000 元/月", while 3000 twice gives "3000
 * 元/月".
 */
const monthly = (from: unknown, to: unknown) => `${[...new Set([from, to].map(String))].join('-')} 元/月`

/**
 * Compares as text because the type may arrive as a number or a string.
 */
const isPartTime = (jobType: unknown) => ['2', '4'].includes(String(jobType))

/**
 * Part-time is tested first, since a job changed to part-time may still carry full-time fields.
 * With part_salary 40, part_type 1 gives "40 元/时" and another part_type "40 元/天". A full-time job
 * shows its range unless full_type is 1, which means negotiable pay.
 */
function payText({ job_type, part_salary, part_type, full_type, full_salary_min, full_salary_max }: JobPost) {
  if (isPartTime(job_type)) return `${part_salary} 元/${Number(part_type) === 1 ? '时' : '天'}`
  return Number(full_type) === 1 ? '面议' : monthly(full_salary_min, full_salary_max)
}

/** Only full-time jobs have benefits. Part-time jobs may still hold earlier ones. */
const welfareOf = ({ job_type, welfare }: JobPost) =>
  isPartTime(job_type) ? [] : Object.values(welfare || []).map(id => labelTitle(jobLabels.welfare, id))

/**
 * A bare 不限 says nothing outside its form field, so it becomes 经验不限 or 学历不限. The pattern covers
 * the whole label, which leaves other labels unchanged.
 */
const wanted = (what: string, labels: string[], id: unknown) => labelTitle(labels, id).replace(/^不限$/, `${what}不限`)

/**
 * A store without a profile, or with ids that the choices don't contain, gets empty strings.
 */
const factsOf = ({ profile = {} }: Store) => {
  const title = (list: { id: string; title: string }[], id: unknown) => list.find(one => one.id === String(id))?.title ?? ''
  return {
    nature: title(companyChoices.nature, profile.recruit_nature_id),
    scale: title(companyChoices.scale, profile.recruit_scale_id),
    industry: title(companyChoices.industry, profile.recruit_industry_id)
  }
}

/**
 * A job posted for a store shows the store, otherwise the member who posted it. is_authentication
 * is the string "1" or "0" in both cases.
 */
const publisherOf = ({ store, by }: Listing<'job'>) =>
  store
    ? { name: store.storename, logo: store.logo, is_authentication: String(Number(store.certified)), ...factsOf(store) }
    : { name: by?.nickname ?? '', logo: by?.avatar ?? '', is_authentication: String(Number(!!by?.certified)) }

/** The job card that all lists show. */
export const jobCard = (world: World, job: Listing<'job'>) => ({
  id: job.id,
  title: job.form.title,
  salary: payText(job.form),
  welfare_list: welfareOf(job.form),
  region: placeName(job.form.work_area || job.form.work_city),
  release: publisherOf(job),
  release_time: ageText(world, job.at),
  is_top: isTop(world, job) ? '1' : '0'
})

/**
 * Runs when a job is published and again whenever ownCard shows an unpaid one. The tests expect
 * both to give the same order id. offer is handed over as a callback and doesn't run here.
 */
const jobFee = (world: World, job: Listing<'job'>, points = 0) =>
  feeOrder(world, job, { plugin: 'recruit', title: '职位发布费', points, onPaid: () => offer(world, job) })

/**
 * Spreading false adds nothing, so the order fields are present just while the job is unpaid.
 */
const ownCard = (world: World, job: Listing<'job'>) => ({
  ...jobCard(world, job),
  status: codes[job.state],
  reason: job.reason ?? '',
  position_id: job.form.position_id,
  ...(job.state === 'unpaid' && { order_id: jobFee(world, job).id, order_plugin: 'recruit' })
})

/**
 * area is the address up to its first 区: 西湖区文三路 gives 西湖区. An address without that character gives
 * an empty string.
 */
const company = (world: World, store: Store) => ({
  id: store.sid,
  storename: store.storename,
  logo: store.logo,
  ...factsOf(store),
  area: /^.+?区/.exec(store.address)?.[0] ?? '',
  release_recruit: listingsOf(world, 'job').filter(job => job.store === store).length
})

/** Cards of the stores that hire. */
export const companyCards = (world: World) =>
  world.stores.filter(({ profile }) => Number(profile?.recruit_switch) === 1).map(store => company(world, store))

/**
 * Whole years completed by the world's clock, not the machine's; born is in Unix seconds.
 */
const ageOf = ({ clock }: World, born: number) => dayjs(clock.now).diff(dayjs.unix(born), 'year')

/** Whether the owner has sent the résumé to this reader. Only then the reader sees the full name and phone number. */
const isSentTo = (world: World, reader: Member | undefined, { id, by }: Listing<'resume'>) =>
  !!reader &&
  (reader === by ||
    world.applications.some(one => one.by === by && isEmployer(reader, one.job)) ||
    world.messages.some(
      ({ kind, content, from, to }) =>
        kind === 4 && content === id && from === by && (to === reader || ('sid' in to && isManager(to, reader)))
    ))

/** The résumé card that all lists show. */
const resumeCard = (world: World, resume: Listing<'resume'>, reader?: Member) => {
  // Without a reader isSentTo is false and the name is masked: 豆豆妈 becomes 豆**. Expected positions
  // that are no longer in the trade tree are left out of the list.
  const { id, form } = resume
  return {
    id,
    name: isSentTo(world, reader, resume) ? form.name : `${form.name.charAt(0)}**`,
    avatar: form.avatar,
    salary: monthly(form.expect_salary_min, form.expect_salary_max),
    age: ageOf(world, form.birth_time),
    experience: labelTitle(jobLabels.experience, form.experience_label_id),
    education: labelTitle(jobLabels.education, form.education_label_id),
    expect_position_list: form.expect_position.flatMap(one => pathTo(one)?.[2].title ?? []),
    city: placeName(form.expect_work_city)
  }
}

/**
 * A résumé without a work_status counts as open to work, because Number(undefined) is NaN and
 * differs from 5.
 */
const NOT_LOOKING = 5
/** Résumés of members who are open to a new job. */
const shownResumes = (world: World) => listingsOf(world, 'resume').filter(({ form }) => Number(form.work_status) !== NOT_LOOKING)
/**
 * Passes no reader, so the names on these cards are masked for everybody.
 */
export const resumeCards = (world: World) => shownResumes(world).map(resume => resumeCard(world, resume))

const dayText = (moment: number) => dayjs.unix(moment).format('YYYY-MM-DD')
/**
 * Builds new entries, so the stored résumé keeps its times as numbers while the client gets days
 * as text.
 */
const dated = <T extends { start_time: number; end_time: number }>(list: T[]) =>
  list.map(entry => ({ ...entry, start_time: dayText(entry.start_time), end_time: dayText(entry.end_time) }))
const histories = ({ work_experience, educational_experience }: ResumeRecord) => ({
  work_experience: dated(work_experience),
  educational_experience: dated(educational_experience)
})

/**
 * A filter that is undefined or empty is off. A 0 counts as filled in.
 */
const filled = (value: unknown) => value !== undefined && value !== ''
/**
 * Ordered from the broadest to the narrowest level; resumeList depends on this when it picks the
 * last one filled in.
 */
const positionFields = ['industry_pid', 'industry_id', 'position_id'] as const
const otherFields = ['job_type', 'education_label_id', 'experience_label_id'] as const

/** Whether a job matches the filters. */
const matches =
  (fields: Fields) =>
  ({ form }: Listing<'job'>) =>
    [...positionFields, ...otherFields].every(name => !filled(fields[name]) || String(form[name]) === fields[name]) &&
    (!filled(fields.area_id) || [form.work_area, form.work_city].some(id => String(id) === fields.area_id)) &&
    (!filled(fields.keyword) || `${form.title}${pathTo(form.position_id)?.[2].title ?? ''}`.includes(String(fields.keyword)))

const MOST_VIEWED = '2'
/**
 * Most viewed first; a job that nobody has opened has no pv yet and counts as 0.
 */
const byViews = (one: Listing<'job'>, other: Listing<'job'>) => (other.form.pv ?? 0) - (one.form.pv ?? 0)

/**
 * A missing field ends in the same refusal as broken JSON, since String(undefined) isn't valid
 * JSON. The type parameter is a cast and checks nothing, so callers test the fields they need.
 */
const parsed = <T>(data: unknown): T => {
  try {
    return JSON.parse(String(data)) as T
  } catch {
    throw refuse('资料不完整，请重新填写')
  }
}

/**
 * Adds the tree entries for industry, branch and position to the stored ids, so the form can show
 * their titles. If the position isn't in the tree, all three are undefined.
 */
function edited({ form }: Listing<'job'>) {
  const [industry, branch, position] = pathTo(form.position_id) ?? []
  return { ...form, show_industry_pid: industry, show_industry_id: branch, show_position_id: position }
}

const disclaimers = '请如实填写招聘信息。以招聘为名收取押金、培训费或服装费的，一经核实立即下架。'

/**
 * The handlers close over one world. Those that call member() act for a signed-in member; those
 * that call visitor() may get undefined and must cope with it.
 */
export const jobs: Feature<JobActions> = world => ({
  '&p=recruit&do=homeList': call => {
    const { fields } = call
    // Two lists share this action. With ownRecruit 1 it shows a member's or store's own jobs with
    // their status codes; otherwise it's the public list, which never calls member() and so also
    // serves visitors.
    if (Number(fields.ownRecruit) === 1) {
      const member = call.member()
      const store = fields.release_sid ? storeOfClerk(world, member, fields.release_sid, managers) : undefined
      // For a store these are its jobs in whatever state and whoever posted them, newest first.
      // Without a store, jobs that the member posted for a store are left out.
      const own = store
        ? world.listings
            .filter((one): one is Listing<'job'> => one.kind === 'job' && one.store === store)
            .sort((one, other) => other.at - one.at)
        : ownListings(world, 'job', member).filter(one => !one.store)
      // Sorting in place is harmless to the world's listings, because filter has made a new array
      // in both branches.
      if (fields.sort === MOST_VIEWED) own.sort(byViews)
      return paged(
        own.filter(matches(fields)).map(job => ownCard(world, job)),
        fields
      )
    }
    // Pinned jobs lead in the default order. When sorted by views, a pin has no effect.
    return paged(
      listingsOf(world, 'job')
        .filter(job => !fields.release_sid || job.store?.sid === fields.release_sid)
        .filter(matches(fields))
        .sort(fields.sort === MOST_VIEWED ? byViews : topFirst(world))
        .map(job => jobCard(world, job)),
      fields
    )
  },
  '&p=recruit&do=recruitDesc': ({ fields, visitor }) => {
    const job = findListing(world, 'job', fields.id)
    const { form, store } = job
    const reader = visitor()
    const hasApplied = applicationsFor(world, job).some(({ by }) => by === reader)
    // A job that isn't shown stays open to its applicants and its employer; others get the
    // refusal.
    if (job.state !== 'shown' && !hasApplied && !(reader && isEmployer(reader, job))) throw refuse('该职位已停止招聘')
    // Counted after the check, so refused openings add nothing, while the employer's own visits do
    // count. The first opening makes it 1.
    form.pv = (form.pv ?? 0) + 1
    // Similar means the same top-level industry. The job itself is excluded, and at most three go
    // into the reply.
    const alike = listingsOf(world, 'job').filter(one => one !== job && one.form.industry_pid === form.industry_pid)
    // is_delivery is 1 for the employer too, not just for applicants. gender_text takes its title
    // by position, so gender 2 gives 限男性.
    return {
      ...jobCard(world, job),
      experience: wanted('经验', jobLabels.experience, form.experience_label_id),
      education: wanted('学历', jobLabels.education, form.education_label_id),
      age: `${form.age_min}-${form.age_max}岁`,
      gender_text: ['', '男女不限', '限男性', '限女性'][Number(form.gender)],
      pv: form.pv,
      people_number: form.people_number,
      job_description: form.job_description,
      work_address: placeName(form.work_area) + form.work_address,
      work_lat: form.work_lat,
      work_lng: form.work_lng,
      contact_phone: form.contact_phone,
      recruitment_type: store ? 2 : 1,
      release_sid: store?.sid ?? 0,
      desc_disclaimers: '职位由发布者提供，平台已核对其身份。求职过程中请勿缴纳任何费用，遇到异常请联系客服。',
      recommend: alike.slice(0, 3).map(one => jobCard(world, one)),
      is_delivery: Number(hasApplied || (!!reader && isEmployer(reader, job)))
    }
  },
  '&p=recruit&do=enterpriseDesc': ({ fields }) => {
    const store = storeOf(world, (fields as Fields).id)
    if (!store) throw refuse('这家企业已经离开了')
    // is_authentication is a number here, while the job cards carry it as a string.
    return {
      storename: store.storename,
      is_authentication: Number(store.certified),
      ...factsOf(store),
      logo: store.logo,
      introduction: store.introduction,
      address: store.address,
      lat: store.at.lat,
      lng: store.at.lng,
      album: store.album
    }
  },
  '&p=recruit&do=getLabel': ({ fields }) => labelsOf(fields.type),
  '&p=recruit&do=editRecruit': call => {
    const fields = call.fields as Fields
    const member = call.member()
    // Opening the form and submitting it share this action. Opening returns the stored job when
    // there's an id, otherwise the fee and the points that could lower it.
    if (fields.type === 'get') {
      if (fields.id) return edited(ownListing(world, 'job', fields.id, member))
      // Points can't exceed the fee: a balance of 1200 offers 500, a balance of 120 offers 120.
      const points = Math.min(balance(world, member, 'points'), PUBLISHING)
      return { disclaimers, release: { is_pay: 1, price: yuan(PUBLISHING), dkcredit: points, dkmoney: yuan(points) } }
    }
    const form = parsed<JobPost>(fields.data)
    // The position must exist in the trade tree, because filters and the edit form look up its
    // path.
    if (!form.title || !pathTo(form.position_id)) throw refuse('请填写完整的职位信息')
    if (fields.id) {
      // An edit passes on the fee the job already has and creates no new order, so the reply is
      // status 0 without an order id.
      const { fee } = ownListing(world, 'job', fields.id, member)
      publish(world, 'job', member, form, { id: fields.id, fee })
      return { status: 0 }
    }
    const store = fields.sid ? call.store(managers) : undefined
    const job = publish(world, 'job', member, form, { fee: PUBLISHING, store })
    // The balance is read anew on submitting, so the points figure shown with the form isn't
    // relied on.
    const points = Number(fields.creditstatus) ? Math.min(balance(world, member, 'points'), PUBLISHING) : 0
    const order = jobFee(world, job, points)
    // An order whose status is 0 still has to be paid, so its id goes to the client with status 1.
    // Otherwise the reply holds status 0 alone.
    return order.status === 0 ? { status: 1, orderid: order.id, type: 'recruit' } : { status: 0 }
  },
  '&p=recruit&do=recruitChangeStatus': ({ fields, member }) => {
    const job = ownListing(world, 'job', fields.id, member())
    const ends = Number(fields.status) === jobStatus.ended
    // Ending needs a shown job and reopening one that is off. An unpaid, refused or waiting job
    // can't become shown this way, and ending twice is refused. A status other than 5 is read as
    // reopening.
    if (job.state !== (ends ? 'shown' : 'off')) throw refuse('职位状态已变化')
    decide(job, ends ? 'off' : 'shown')
    return answer({}, ends ? '已结束招聘' : '已重新开始招聘')
  },
  '&p=recruit&do=deleteRecruit': ({ fields, member }) => {
    const job = ownListing(world, 'job', (fields as Fields).id, member())
    withdraw(world, job)
    // The job stays in the applicants' lists.
    decide(job, 'off')
  },
  '&p=recruit&do=editResume': call => {
    const fields = call.fields as Fields
    const member = call.member()
    const own = resumeOf(world, member)
    if (fields.type === 'get') {
      // A member without a résumé gets an empty array, not a refusal, so the form can start blank.
      if (!own) return []
      const show_expect_position = own.form.expect_position.flatMap(id => pathTo(id)?.[2] ?? [])
      // The order of the spreads matters: the texts for dates and birth_time come after the form
      // and replace its numbers in the reply.
      return { ...own.form, ...histories(own.form), birth_time: dayText(own.form.birth_time), show_expect_position }
    }
    const form = parsed<ResumeRecord>(fields.data)
    if (!form.name || !form.expect_position?.length) throw refuse('请填写完整的简历')
    // Reusing the id keeps one résumé per member and leaves messages that carry the id valid. It's
    // set to shown at once, without the payment a job needs.
    decide(publish(world, 'resume', member, form, { id: own?.id }), 'shown')
    return answer({}, '保存成功')
  },
  '&p=recruit&do=resumeDesc': ({ fields, visitor }) => {
    const reader = visitor()
    // Searches beyond shownResumes, because a hidden résumé must still open for those it was sent
    // to.
    const resume = listingsOf(world, 'resume').find(({ id }) => id === fields.id)
    // An unknown id and a hidden résumé get the same message, so the reply doesn't tell them
    // apart.
    if (!resume || !(shownResumes(world).includes(resume) || isSentTo(world, reader, resume))) throw refuse('这份简历已经删除了')
    const { form, by } = resume
    return {
      ...resumeCard(world, resume, reader),
      ...histories(form),
      mid: by?.mid,
      gender: form.gender,
      work_status: form.work_status,
      job_type: form.job_type,
      self_evaluation: form.self_evaluation,
      phone: isSentTo(world, reader, resume) ? form.phone : ''
    }
  },
  '&p=recruit&do=submitResume': ({ fields, member }) => {
    // No checks here: apply itself refuses a member without a résumé and a second application to
    // the same job.
    apply(world, member(), findListing(world, 'job', fields.id))
    return answer({}, '投递成功')
  },
  '&p=recruit&do=recruitTop': ({ fields, member }) => {
    // The price list is returned before member() is called, so it needs no sign-in.
    if (fields.type !== 'post') return topPrices
    const job = ownListing(world, 'job', fields.recruit_id, member())
    // The request's day just selects an entry; the price comes from that entry and a price in the
    // request is never read. "7" leads to 28.00.
    const chosen = topPrices.find(({ day }) => day === fields.top_day)
    if (!chosen) throw refuse('请选择置顶天数')
    // putOnTop sits in the callback, so ordering alone doesn't pin the job; the tests see it on
    // top after the payment.
    const order = charge(world, member(), { plugin: 'recruit', title: '职位置顶', price: cents(chosen.price), listing: job }, () =>
      putOnTop(world, job, Number(chosen.day))
    )
    return { orderid: order!.id, type: 'recruit' }
  }
})

export const hiring: Feature<UnconfirmedJobActions> = world => ({
  '&p=recruit&do=enterpriseList': ({ fields }) => {
    // Company cards hold the industry's title, not its id, hence the translation. An id that isn't
    // found gives undefined, which turns the filter off.
    const industry = industries(1).find(({ id }) => id === fields.industry_pid)?.title
    return paged(
      companyCards(world).filter(one => (!industry || one.industry === industry) && one.storename.includes(fields.keyword ?? '')),
      fields
    )
  },
  '&p=recruit&do=resumeList': ({ fields, visitor }) => {
    const reader = visitor()
    // Takes the narrowest level filled in: with industry_pid 1 and position_id 1-1-4 the path is
    // 1-1-4. Inside this handler the name hides the function wanted above.
    const wanted = positionFields.findLast(name => filled(fields[name]))
    const path = wanted ? fields[wanted]! : ''
    // The closing hyphens keep ids whole: path 1-1 becomes "1-1-", which fits "1-1-4-" but not
    // "1-10-2-". With an empty path the prefix is empty and fits any expected position.
    const found = shownResumes(world).filter(
      ({ form }) =>
        form.expect_position.some(id => `${id}-`.startsWith(path && `${path}-`)) &&
        (!filled(fields.area_id) || [form.expect_work_area, form.expect_work_city].some(id => String(id) === fields.area_id)) &&
        otherFields.every(name => !filled(fields[name]) || String(form[name]) === fields[name])
    )
    return paged(
      found.map(resume => resumeCard(world, resume, reader)),
      fields
    )
  },
  '&p=recruit&do=deliverList': ({ fields, member }) => {
    const by = member()
    // The request filters by the client's code, so the state is translated before comparing.
    // filter also gives a new array, which the sort below may reorder.
    const own = world.applications.filter(
      one => one.by === by && (!filled(fields.status) || applicationStates[one.state] === Number(fields.status))
    )
    return paged(
      own
        .sort((one, other) => other.at - one.at)
        .map(({ id, at, state, job }) => ({
          id,
          status: applicationStates[state],
          create_time: ageText(world, at),
          recruit: jobCard(world, job)
        })),
      fields
    )
  },
  '&p=recruit&do=receiveList': ({ fields, member }) => {
    const reader = member()
    // Refuses anyone who doesn't own the job. That is why the rows below can hold phone numbers
    // without asking isSentTo.
    const job = ownListing(world, 'job', fields.id, reader)
    const received = applicationsFor(world, job).sort((one, other) => other.at - one.at)
    const rows = received.flatMap(one => {
      const resume = resumeOf(world, one.by)
      // An applicant whose résumé can't be found is skipped, since a row without one would have
      // nothing to show.
      if (!resume) return []
      see(one)
      // Read after see has run, so a state that it changes already appears in this reply.
      const { id, at, state, by } = one
      return {
        id,
        status: applicationStates[state],
        create_time: ageText(world, at),
        resume: { ...resumeCard(world, resume, reader), mid: by.mid, phone: resume.form.phone }
      }
    })
    return paged(rows, fields)
  },
  '&p=recruit&do=answerResume': ({ fields, member }) => {
    const application = world.applications.find(({ id }) => id === fields.id)
    // Unknown applications and those to somebody else's job get the same refusal.
    if (!application || !isEmployer(member(), application.job)) throw refuse('这份投递已经撤回了')
    // Just code 3 invites; another status, or none, declines.
    const state = Number(fields.status) === applicationStates.invited ? 'invited' : 'declined'
    reply(world, application, state)
    return answer({}, state === 'invited' ? '已邀请面试' : '已标记为不合适')
  }
})
