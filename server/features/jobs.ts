import type { JobActions } from '@/features/jobs/actions'
import { resumes } from '../data/jobs'
import { paged, refuse, type Feature } from '../feature'
import type { World } from '../world'
import { isTop, listingsOf, ownListing, putOnTop, type Listing } from '../world/listings'
import { cents } from '../world/money'
import { charge } from '../world/orders'
import { ageText } from '../world/time'

const topPrices = [
  { day: '1', price: '5.00' },
  { day: '7', price: '28.00' }
]

/** A job as the lists of the app read it. */
export const jobCard = (world: World, job: Listing<'job'>) => ({
  ...job.form,
  id: job.id,
  release_time: ageText(world, job.at),
  is_top: isTop(world, job) ? '1' : '0'
})

export const jobs: Feature<JobActions> = world => ({
  '&p=recruit&do=homeList': ({ fields }) =>
    paged(
      listingsOf(world, 'job')
        .filter(({ form }) => !fields.release_sid || form.release_sid === fields.release_sid)
        .map(job => jobCard(world, job)),
      fields
    ),
  '&p=recruit&do=resumeDesc': ({ fields }) => {
    const resume = resumes.find(({ id }) => id === fields.id)
    if (!resume) throw refuse('这份简历已经删除了')
    return resume
  },
  '&p=recruit&do=recruitTop': ({ fields, member }) => {
    if (fields.type !== 'post') return topPrices
    const job = ownListing(world, 'job', fields.recruit_id, member())
    const chosen = topPrices.find(({ day }) => day === fields.top_day)
    if (!chosen) throw refuse('请选择置顶天数')
    const order = charge(world, member(), { plugin: 'recruit', title: '职位置顶', price: cents(chosen.price) }, () =>
      putOnTop(world, job, Number(chosen.day))
    )
    return { orderid: order!.id, type: 'recruit' }
  }
})
