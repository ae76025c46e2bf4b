/*
 * Serves the article section: filtered lists, single articles, their comments, likes and new
 * comments. All handlers work on the shared world, where likes and visits are kept as marks and
 * comments have their own store. A list request filters and sorts first, then builds cards, then
 * cuts out the page, so the total counts all matches. Handlers that need one article go through a
 * common lookup that refuses an unknown id before anything is changed.
 */
import type { ArticleActions } from '@/features/articles/actions'
import { articleCategories } from '../data/articles'
import { paged, refuse, type Feature } from '../feature'
import { picture } from '../pictures'
import type { World } from '../world'
import type { Article } from '../world/articles'
import { comment, commentsOn } from '../world/comments'
import { isMarked, mark, marksOf, visit } from '../world/marks'

const banners = [
  {
    img: picture('sunset+sailboat', 702, 280, { title: '湖滨绿道', text: '赶上一场日落', tone: 2 }),
    url: 'pages/mainPages/headline/headlineDetail?headline_id=1'
  },
  {
    img: picture('pot-of-food+hot-pepper', 702, 280, { title: '冬天最暖和的店', text: '七口锅，七盏灯', tone: 0 }),
    url: 'pages/mainPages/headline/headlineDetail?headline_id=10'
  }
]

/**
 * Likes given by members are marks beside the article's own number: a likenum of 12 with 3 marks
 * shows 15. Cards, sorting and the detail reply share this sum, so they agree.
 */
const likesOf = (world: World, article: Article) => article.likenum + marksOf(world, 'like', article).length

/** The article card that all lists show. */
export function articleCard(world: World, article: Article) {
  const { id, listshow, title, one_id, two_id, display_img, summary, author, author_img, browse, release_time } = article
  // An unknown one_id or two_id gives an empty name instead of an error. The second level is
  // searched only inside the category found here.
  const category = articleCategories.find(one => one.id === one_id)
  return {
    id,
    listshow,
    title,
    display_img,
    summary,
    author,
    author_img,
    browse,
    release_time,
    one_name: category?.name ?? '',
    two_name: category?.list.find(one => one.id === two_id)?.name ?? '',
    likenum: likesOf(world, article)
  }
}

export function findArticles(world: World, { one_id, two_id, cate_id, sort = '', keyword = '' }: Record<string, string | undefined>) {
  // cate_id wins over one_id. Number gives NaN for a missing value and 0 for '0', and both count
  // as no filter: cate_id '0' with one_id '3' filters by 3.
  const category = Number(cate_id) || Number(one_id)
  const found = world.articles.filter(
    article =>
      (!category || Number(article.one_id) === category) &&
      (!Number(two_id) || article.two_id === two_id) &&
      `${article.title}${article.summary}`.includes(keyword)
  )
  // filter has made a new array, so sorting in place leaves world.articles as it was. Any other
  // sort value keeps the world's order.
  if (sort === '1') found.sort((one, other) => other.browse - one.browse)
  if (sort === '2') found.sort((one, other) => likesOf(world, other) - likesOf(world, one))
  return found
}

/** Groups a page of articles by the day of publication. */
function byDay(list: ReturnType<typeof articleCard>[]) {
  // A Set keeps the order of first appearance, so the days follow the order of the page.
  const days = [...new Set(list.map(({ release_time }) => release_time))]
  return days.map(day => ({ timetext: `${day.replace('-', '月')}日`, list: list.filter(({ release_time }) => release_time === day) }))
}

export const articles: Feature<ArticleActions> = world => {
  const find = (id: unknown) => {
    const article = world.articles.find(one => one.id === id)
    if (!article) throw refuse('这篇文章已经下架了')
    return article
  }
  return {
    '&p=headline&do=HeadlineList': ({ fields }) => {
      const found = findArticles(world, fields).map(article => articleCard(world, article))
      const { list, total } = paged(found, fields)
      // Grouping comes after paging, so a day that crosses a page border appears in both pages.
      return { list: fields.newpage === '2' ? (byDay(list) as never) : list, total, head: banners }
    },
    '&p=headline&do=HeadlineInfo': ({ fields, visitor }) => {
      const article = find(fields.id)
      const reader = visitor()
      // Counted before the reply is built, so readers see their own visit in browse.
      article.browse++
      visit(world, reader, article)
      // The sum goes into a copy. Written back to the article, it would count the marks again at
      // the next request.
      return { ...article, likenum: likesOf(world, article), is_like: Number(isMarked(world, 'like', reader, article)) }
    },
    '&p=headline&do=getComment': ({ fields, visitor }) => {
      const found = commentsOn(world, find(fields.id)).map(one => ({
        id: one.id,
        avatar: one.by.avatar,
        nickname: one.by.nickname,
        text: one.text,
        reply: one.reply ?? null,
        fabulousNum: (one.likes ?? 0) + marksOf(world, 'like', one).length,
        fabulousState: isMarked(world, 'like', visitor(), one)
      }))
      return paged(found, fields)
    },
    '&p=headline&do=Fabulous': ({ fields, member }) => {
      // Class '3' likes an article and any other class a comment. A missing article is refused
      // inside find, so the check below only concerns comments.
      const liked = fields.class === '3' ? find(fields.id) : world.comments.find(({ id }) => id === fields.id)
      if (!liked) throw refuse('这条留言已经删除了')
      mark(world, 'like', member(), liked)
    },
    '&p=headline&do=addComment': ({ fields, member }) => void comment(world, find(fields.id), member(), fields.text)
  }
}
