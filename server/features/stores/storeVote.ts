/*
 * Runs a poll in which members like the stores that take part. The entries are built once per
 * world, and likes are marks on those entry objects, added to the starting votes from the data
 * file. Each action first checks the poll's id; the list and the totals are then computed anew
 * from the marks, so a like or its withdrawal shows in the next answer.
 */
import type { StoreListActions } from '@/features/stores/listActions'
import { storeVote } from '../../data/storeVote'
import { answer, paged, refuse, type Feature } from '../../feature'
import { isMarked, mark, marksOf } from '../../world/marks'
import { storeOf } from '../../world/stores'
import { storeCard } from './stores'

type VoteActions = Pick<StoreListActions, Extract<keyof StoreListActions, `&p=ranklist${string}`>>

/** The vote for the favourite stores. Votes are marks on the entries of the list. */
export const votes: Feature<VoteActions> = world => {
  // Marks are looked up by these objects, so build them once and reuse them. The assertion relies
  // on each sid in the vote data belonging to an existing store.
  const places = Object.entries(storeVote.votes).map(([sid, before]) => ({ store: storeOf(world, sid)!, before }))
  type Place = (typeof places)[number]
  // An entry that starts with 120 votes and has 3 likes counts 123.
  const votesOf = (place: Place) => place.before + marksOf(world, 'like', place).length
  // Sorts a copy, because sort works in place and would reorder places itself. Equal votes keep
  // the order of places.
  const ranked = () => [...places].sort((one, other) => votesOf(other) - votesOf(one))
  const check = (rankid: unknown) => {
    if (rankid !== storeVote.id) throw refuse('活动已结束')
  }
  // Checks the poll before the entry, so a wrong rankid is reported even when the sid is wrong
  // too.
  const find = ({ rankid, sid }: { rankid?: string; sid?: string }) => {
    check(rankid)
    const place = places.find(({ store }) => store.sid === sid)
    if (!place) throw refuse('这家店没有参加评选')
    return place
  }
  // Kept in this closure and raised by each successful opening of the poll page, so a new world
  // starts again from the data file's number.
  let visitors = storeVote.visitors

  return {
    '&p=ranklist&do=rankPage': ({ fields }) => {
      check(fields.rankid)
      const given = places.flatMap(place => marksOf(world, 'like', place))
      // A member who likes three stores adds three to linknum but one to peoplenum, as the set
      // keeps each voter once.
      return {
        title: storeVote.title,
        peoplenum: storeVote.voters + new Set(given.map(({ by }) => by)).size,
        linknum: places.reduce((sum, place) => sum + votesOf(place), 0),
        pv: ++visitors,
        advs: storeVote.banners,
        wxinfo: storeVote.account,
        bgmusic: '/addons/music.wav',
        animation: '1',
        detailinfo: storeVote.rules,
        tourl: ''
      }
    },
    '&p=ranklist&do=rankStoreList': ({ fields, at }) => {
      check(fields.rankid)
      // Ranks are given before the name filter below, so a store in fourth place still shows 4
      // when a search finds it alone.
      const rows = ranked().map((place, index) => {
        const { id, storename, logo, address, attestation } = storeCard(world, place.store, at)
        const catearray = [place.store.category]
        return { sid: id, storename, logo, address, ranking: index + 1, allnum: String(votesOf(place)), catearray, attestation }
      })
      const { list, total } = paged(
        rows.filter(({ storename }) => storename.includes(fields.storename ?? '')),
        fields
      )
      return { list, allpage: total }
    },
    '&p=ranklist&do=likeStore': ({ fields, member }) => {
      const place = find(fields)
      const voter = member()
      // mark switches the state, so without this check a second like would take the first one
      // back.
      if (isMarked(world, 'like', voter, place)) throw refuse('您已经给这家店点过赞了')
      mark(world, 'like', voter, place)
      return answer({}, '点赞成功，谢谢支持')
    },
    '&p=ranklist&do=cancelLike': ({ fields, member }) => {
      const place = find(fields)
      const voter = member()
      // The reverse guard: cancelling without a like would otherwise add one.
      if (!isMarked(world, 'like', voter, place)) throw refuse('您还没有给这家店点赞')
      mark(world, 'like', voter, place)
      return answer({}, '已取消点赞')
    }
  }
}
