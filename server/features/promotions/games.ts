/*
 * Answers the requests of four games: a lottery, a daily sign-in, a quiz, and tasks or treasure
 * hunts. Each handler finds its record in the shared world, lets the functions under world/ check
 * and change it, and turns the result into the row shape the client reads. A handler that calls
 * member() needs a signed-in member, while visitor() may give nobody. Refusals are thrown, so a
 * handler's later steps don't run after one.
 */
import type { GamesActions } from '@/features/promotions/gamesActions'
import type { LotteryCode, LotteryItem, LotteryRecord } from '@/features/promotions/lottery'
import type { TaskActions } from '@/features/promotions/promotionTasks'
import { quizAdverts, quizQuestions, quizRanking, quizRules } from '../../data/quiz'
import { signInAdverts, signInRules } from '../../data/signIn'
import { answer, paged, refuse, type Feature, type Fields, type Served } from '../../feature'
import { picture } from '../../pictures'
import { goodsPlugins } from '../../world/goods'
import {
  awaitShopper,
  codesOf,
  currentRound,
  isTaken,
  openedFrom,
  takeWin,
  waitingWin,
  watched,
  winsOf,
  type Lottery,
  type LotteryCode as OwnedCode,
  type LotteryLevel,
  type LotteryRound,
  type LotteryWin
} from '../../world/lotteries'
import { huntOf, takeTreasure } from '../../world/hunts'
import { balance, yuan } from '../../world/money'
import { memberOf } from '../../world/people'
import { distanceText, type Place } from '../../world/places'
import { isRunning, participation, sendProof, takeTask } from '../../world/promotionTasks'
import { runOf, SIGN_IN, SIGN_IN_REWARD, signedDays, signedOn, signedToday, signIn, signInMonth } from '../../world/signIns'
import { DAY, seconds, when } from '../../world/time'
import { huntPage } from '../stalls/stallMembers'

/**
 * Keeps the date of a moment, such as 2026-05-07, and drops the time of day.
 */
const day = (moment: number) => when(moment).slice(0, 10)
/** These lists have a `pagesize` in the request and no page count in the response. */
const taskPage = <T>(list: T[], { page, pagesize }: Fields) => paged(list, { page, page_index: pagesize }).list
const levelPicture = ({ icons }: LotteryLevel) => icons && picture(icons, 300, 300)

/** The goods and stores that earn codes. */
const itemsOf = ({ goods, stores }: Lottery, at: Place | undefined): Served<LotteryItem>[] => [
  ...goods.map(({ id, type, title, logo, price, store }) => ({
    id,
    plugin: goodsPlugins[type],
    storelogo: store.logo,
    storename: store.storename,
    distance: distanceText(at, store.at),
    thumb: logo,
    name: title,
    price: yuan(price)
  })),
  ...stores.map(({ store, bills, mall }) => ({
    id: store.sid,
    plugin: 'store',
    distance: distanceText(at, store.at),
    thumb: store.logo,
    name: store.storename,
    pay_drawid: Number(!!bills),
    city_drawid: Number(!!mall)
  }))
]

/**
 * Extends the plain code row with the prize. The id is that of the win, which getDrawGoods later
 * looks up, and waits is 1 until the prize is taken.
 */
const wonCode = ({ title }: Lottery, won: LotteryWin): Served<LotteryCode> => ({
  ...codeRow(title, won.of),
  id: won.id,
  name: won.level.title,
  thumb: levelPicture(won.level),
  waits: Number(!isTaken(won))
})
const codeRow = (title: string, { code, plugin, why, at }: OwnedCode) => ({ title, code, plugin, remark: why, createtime: when(at) })

export const games: Feature<GamesActions & TaskActions> = world => {
  // Finds a lottery by its own id or by the id of one of its rounds, so a recordid alone is
  // enough. Without a recordid that belongs to the lottery found, the current round is used.
  function lotteryOf({ id, recordid }: Fields): [Lottery, LotteryRound] {
    const lottery = world.lotteries.find(one => one.id === id || one.rounds.some(round => round.id === recordid))
    if (!lottery) throw refuse('抽奖活动不存在')
    return [lottery, lottery.rounds.find(one => one.id === recordid) ?? currentRound(lottery)]
  }
  function taskOf({ tid }: Fields) {
    const task = world.promotionTasks.find(({ id }) => id === tid)
    if (!task) throw refuse('任务不存在或已下架')
    return task
  }
  /** The prizes of a round. Winning codes are shown after the draw. */
  function levelFields({ levels }: Lottery, { wins }: LotteryRound) {
    // The position in levels decides the prefix: levels[0] fills the fields in one, levels[1]
    // those in two and levels[2] those in thr. A fourth level would not be shown.
    const names = ['one', 'two', 'thr'] as const
    return Object.fromEntries(
      names.flatMap((name, index) => {
        // A lottery with fewer than three levels still gets all twelve fields, with 0, an empty
        // list and empty texts for the absent level.
        const level = levels[index]
        return [
          [`${name}codenum`, level?.num ?? 0],
          [`${name}codes`, wins.filter(one => one.level === level).map(({ of }) => of.code)],
          [`${name}name`, level?.title ?? ''],
          [`${name}thumb`, level ? levelPicture(level) : '']
        ]
      })
    )
  }

  return {
    '&p=luckydraw&do=drawPageInfo': ({ fields, visitor, at }): Served<LotteryRecord> => {
      const [lottery] = lotteryOf(fields)
      awaitShopper(world, lottery)
      // The round is looked up again after awaitShopper, so the page shows the lottery as that
      // call leaves it.
      const [, round] = lotteryOf(fields)
      const { title, icons, rules, lasts, size, rounds } = lottery
      const reader = visitor()
      // The reader may be nobody, as guests can open this page. Without a waiting win mycodeid is
      // 0.
      const own = waitingWin(lottery, reader)
      const codes = codesOf(world, lottery, round)
      // An open round ends by size or by time. With a size, supstatus is 1 and supnum counts the
      // codes still to come: 97 codes of 100 leave 3, and the count stops at 0. Without one,
      // supnum holds the seconds until from + lasts. A drawn round has 0 for both and lists no
      // goods.
      return {
        recordid: round.id,
        title,
        thumb: icons && picture(icons, 750, 360, { title: '购物抽大奖', text: '每买一次，多一个机会', tone: 0 }),
        rule: rules,
        ...levelFields(lottery, round),
        codenum: codes.filter(({ by }) => by === reader).length,
        mycodeid: own?.id ?? 0,
        mycode: own && wonCode(lottery, own),
        luckylist: rounds
          .flatMap(({ wins }) => wins)
          .slice(-8)
          .map(({ of, level }) => ({ avatar: of.by.avatar, nickname: of.by.nickname, name: level.title })),
        supstatus: Number(!!size && !round.drawnAt),
        supnum: round.drawnAt ? 0 : size ? Math.max(0, size - codes.length) : seconds(round.from + lasts! - world.clock.now),
        nomobile: Number(!!reader && !reader.mobile),
        buygoodslist: round.drawnAt ? [] : itemsOf(lottery, at).slice(0, 4)
      }
    },
    '&p=luckydraw&do=getShareCode': ({ fields, member }) =>
      openedFrom(world, lotteryOf(fields)[0], member(), memberOf(world, fields.sharemid)),
    '&p=luckydraw&do=getVideoCode': ({ fields, member }) => watched(world, lotteryOf(fields)[0], member({ phone: true })),
    '&p=luckydraw&do=getDrawGoods': ({ fields, member }) => {
      const who = member()
      // Only the member's own wins are searched, across all lotteries, so the id of somebody
      // else's prize is refused as not found.
      const won = world.lotteries.flatMap(lottery => winsOf(lottery, who)).find(({ id }) => id === fields.id)
      if (!won) throw refuse('没有找到这个奖品')
      // The claim comes before the answer, so a second claim is refused here and never gets the
      // prize's fields.
      takeWin(world, won)
      // A prize with goods tells the client which product to open. Other prizes, such as points,
      // give an empty list.
      return won.prize ? { goodsid: won.prize.of.id, plugin: won.prize.of.type } : []
    },
    '&p=luckydraw&do=myCodeList': ({ fields, member }) => {
      const who = member()
      // Newest first. The times are texts that begin with the year, so comparing them as text also
      // orders them by time.
      const latest = (one: Served<LotteryCode>, other: Served<LotteryCode>) =>
        String(other.createtime).localeCompare(String(one.createtime))
      const codes = world.lotteries.flatMap(lottery => {
        const wins = winsOf(lottery, who)
        // Type 2 asks for the wins alone. Any other type lists all the member's codes, from every
        // round.
        if (fields.type === '2') return wins.map(won => wonCode(lottery, won))
        const own = lottery.rounds.flatMap(round => codesOf(world, lottery, round).filter(({ by }) => by === who))
        return own.map(one => {
          // A code that has won is shown with its prize and the rest as plain rows, so one list
          // can hold both shapes.
          const won = wins.find(({ of }) => of.code === one.code)
          return won ? wonCode(lottery, won) : codeRow(lottery.title, one)
        })
      })
      // Sorting precedes paging, because the codes come grouped by lottery and a page must be cut
      // from the overall order.
      return paged(codes.sort(latest), fields)
    },
    '&p=luckydraw&do=drawGoodsList': ({ fields, at }) => paged(itemsOf(lotteryOf(fields)[0], at), fields),
    '&p=luckydraw&do=previousList': ({ fields }) => {
      const [{ title, rounds }] = lotteryOf(fields)
      // Drops rounds that are still open and turns the stored order round, so that the round added
      // last comes first.
      const past = rounds.filter(({ drawnAt }) => drawnAt).toReversed()
      return paged(
        past.map(({ id, drawnAt, wins }) => ({ recordid: id, title, drawtime: when(drawnAt), codes: wins.map(({ of }) => of.code) })),
        fields
      )
    },

    '&p=nksign&do=getSignInfo': ({ member }) => {
      const own = member()
      // The total counts every signed day, while times counts only the present run. A member who
      // signed seven days and then missed one has 7 and 0.
      const days = signedDays(world, own)
      const month = signInMonth(world, own)
      return {
        is_sign: Number(signedToday(world, own)),
        is_auto: '0',
        member: {
          avatar: own.avatar,
          nickname: own.nickname,
          totaltimes: days.size,
          times: runOf(world, own),
          integral: balance(world, own, 'points')
        },
        today: signedOn(world),
        yesterday: signedOn(world, 1),
        adv_list: signInAdverts,
        detail: signInRules,
        sign_info: month
      }
    },
    '&p=nksign&do=signIn': ({ member }) => {
      // The member's place is sent under the name orders. A second sign-in on the same day is
      // refused inside signIn, so no points are reported for it.
      const { points, place } = signIn(world, member())
      return { integral: points, orders: place }
    },
    '&p=nksign&do=signRecord': ({ fields, member }) => {
      const own = member()
      // The history is picked from the general ledger by owner and reason, so an entry booked
      // under another reason would not appear here.
      const entries = world.entries.filter(({ owner, why }) => owner === own && [SIGN_IN, SIGN_IN_REWARD].includes(why)).toReversed()
      return paged(
        entries.map(({ why, at, amount }) => ({ remark: why, createtime: when(at), num: amount })),
        fields
      )
    },
    '&p=nksign&do=signRank': () => ({
      list: world.members
        .map(one => ({
          avatar: one.avatar,
          nickname: one.nickname,
          times: runOf(world, one),
          totaltimes: signedDays(world, one).size
        }))
        .filter(({ totaltimes }) => totaltimes)
        .sort((one, other) => other.times - one.times || other.totaltimes - one.totaltimes)
    }),

    '&p=answer&do=answerPage': () => ({
      info: {
        title: '城市知识答题：你有多懂杭州？',
        starttime: day(world.clock.now - 6 * DAY),
        endtime: day(world.clock.now + 8 * DAY),
        bgcolor: '#C2461F',
        advs: quizAdverts,
        detail: quizRules
      },
      rank: quizRanking.flatMap(([mid, fraction, spent]) => {
        const player = memberOf(world, mid)
        // A ranking row whose member isn't in this world is left out, as an empty list adds
        // nothing to flatMap.
        return player ? [{ avatar: player.avatar, nickname: player.nickname, fraction, answertime: `${spent}秒` }] : []
      })
    }),
    '&p=answer&do=startAnswer': ({ member }) => {
      // Called only for its check: a guest is refused before seeing the questions.
      member()
      return { question: quizQuestions, allquesnum: quizQuestions.length, countdown: 0 }
    },

    '&p=treasure&do=getTaskList': ({ fields }) => {
      // Filtering comes before paging, so a page of ten isn't shortened by tasks that aren't
      // running.
      const running = world.promotionTasks.filter(task => isRunning(world, task))
      return taskPage(
        running.map(({ id, title, from, until, detail }) => ({ id, title, starttime: day(from), endtime: day(until), detail })),
        fields
      )
    },
    '&p=treasure&do=treasurePage': ({ fields, visitor }) => {
      // Hunts and tasks share this request and the tid. Hunts are tried first, and taskOf refuses
      // an id that fits neither.
      const hunt = huntOf(world, fields.tid)
      if (hunt) return { info: huntPage(world, hunt, visitor()) }
      const task = taskOf(fields)
      const { title, detail, points, taken, adverts, areas, colour } = task
      // A visitor who hasn't accepted the task has no participation and gets an empty list as
      // joinflag, where others get an object with the status.
      const own = participation(task, visitor())
      return {
        info: {
          title,
          detail,
          status: Number(isRunning(world, task)),
          prizecredit: points,
          prizenum: taken.length,
          advs: adverts.map(thumb => ({ thumb })),
          showlocation: Number(areas.length > 0),
          arealist: areas.map(name => ({ name })),
          bgcolor: colour,
          joinflag: own ? { status: own.state } : []
        }
      }
    },
    '&p=treasure&do=getPrize': ({ fields, member }) => {
      const hunt = huntOf(world, fields.tid)
      // takeTreasure runs while the message is built and returns the points named in it. If it
      // refuses, no success message is sent.
      if (hunt) return answer({}, `领取成功，${takeTreasure(world, hunt, member())}积分已到账`)
      takeTask(world, taskOf(fields), member())
      return answer({}, '领取成功，快去完成吧')
    },
    '&p=treasure&do=finishPrize': ({ fields, member }) => {
      // Fields that weren't sent reach sendProof as empty texts, not as undefined.
      const { mobile = '', nickname = '', image = '' } = fields
      sendProof(world, taskOf(fields), member(), { mobile, nickname, image })
    },
    '&p=treasure&do=myTaskList': ({ fields, member }) => {
      const who = member()
      // Pairs each task with the member's part in it and drops the tasks the member hasn't
      // accepted, before the list is cut into pages.
      const own = world.promotionTasks.flatMap(task => {
        const part = participation(task, who)
        return part ? { task, part } : []
      })
      return taskPage(
        own.map(({ task: { id, title, points, from, until }, part }) => ({
          tid: id,
          status: part.state,
          prizecredit: points,
          createtime: seconds(part.sentAt),
          checktime: seconds(part.checkedAt),
          ...part.proof,
          task_info: { title, starttime: day(from), endtime: day(until) }
        })),
        fields
      )
    }
  }
}
