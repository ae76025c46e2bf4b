import type { Review } from '@/app/records'
import { ask } from '@/app/request'
import { listOf, type Id } from '@/app/wire'

/** Loads a page of reviews of a home-service provider. The first page comes with the provider's profile. */
export async function providerReviews(id: Id, page: number) {
  const home = page === 1 ? await ask('&p=housekeep&do=personalHomepage', { id }) : undefined
  const further = page > 1 ? await ask('&p=housekeep&do=showMoreComment', { id, page }) : undefined
  const answer = home ?? further
  if (!answer) return undefined
  const comments = listOf(home ? home.data.comment : further?.data)
  const list: Review[] = comments.map(review => ({ ...review, headimg: review.avatar }))
  return { ...answer, data: { list, total: home?.data.commenttotal } }
}
