import { articleCategories, seededArticleComments, seededArticles, type SeededArticle } from '../data/articles'
import { byPosition } from '../data/blocks/block'
import { neighbours } from '../data/posts'
import { paged, refuse, type Feature, type Fields } from '../feature'
import { picture } from '../pictures'
import type { World } from '../world'

interface Comment {
  id: string
  article: string
  avatar: string
  nickname: string
  text: string
  reply: string | null
  likes: number
}

const banners = [
  {
    img: picture('national-park+bicycle', 702, 280, { title: '湖滨绿道', text: '赶上一场日落', tone: 2 }),
    url: 'pages/mainPages/headline/headlineDetail?headline_id=1'
  },
  {
    img: picture('pot-of-food+hot-pepper', 702, 280, { title: '冬天最暖和的店', text: '七口锅，七盏灯', tone: 0 }),
    url: 'pages/mainPages/headline/headlineDetail?headline_id=10'
  }
]

export const articles: Feature = world => {
  const list = structuredClone(seededArticles)
  const likes = new Map<string, Set<string>>()
  const likesOf = (key: string) => likes.get(key) ?? likes.set(key, new Set()).get(key)!
  const comments: Comment[] = Object.entries(seededArticleComments).flatMap(([article, texts]) =>
    texts.map(({ mid, reply = null, ...comment }) => {
      const [, nickname, icon] = neighbours.find(([id]) => id === mid)!
      return { ...comment, reply, article, id: world.nextId(), nickname, avatar: picture(icon, 200, 200) }
    })
  )

  const find = (id: unknown) => {
    const article = list.find(one => one.id === String(id))
    if (!article) throw refuse('这篇文章已经下架了')
    return article
  }

  function listed({
    id,
    listshow,
    title,
    one_id,
    two_id,
    display_img,
    summary,
    author,
    author_img,
    browse,
    likenum,
    release_time
  }: SeededArticle) {
    const category = articleCategories.find(one => one.id === one_id)
    const two_name = category?.list.find(one => one.id === two_id)?.name ?? ''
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
      two_name,
      likenum: likenum + likesOf(`article ${id}`).size
    }
  }

  function matching({ one_id, two_id, cate_id, sort, keyword = '' }: Fields) {
    const category = Number(cate_id) || Number(one_id)
    const found = list.filter(
      article =>
        (!category || Number(article.one_id) === category) &&
        (!Number(two_id) || article.two_id === String(two_id)) &&
        `${article.title}${article.summary}`.includes(keyword)
    )
    if (String(sort) === '1') found.sort((one, other) => other.browse - one.browse)
    if (String(sort) === '2') found.sort((one, other) => listed(other).likenum - listed(one).likenum)
    return found.map(listed)
  }

  const strip: World['liveBlocks'][string] = block => ({
    ...block,
    data: byPosition(list.slice(...(block.show as [number, number])).map(listed))
  })
  Object.assign(world.liveBlocks, { headline: strip, headline2: strip })

  return {
    '&p=headline&do=HeadlineList': ({ fields }) => ({ ...paged(matching(fields), fields), head: banners }),
    '&p=headline&do=HeadlineInfo': ({ fields, visitor }) => {
      const article = find(fields.id)
      article.browse++
      const liking = likesOf(`article ${article.id}`)
      return { ...article, likenum: article.likenum + liking.size, is_like: liking.has(visitor()?.mid ?? '') ? 1 : 0 }
    },
    '&p=headline&do=getComment': ({ fields, visitor }) => {
      const reader = visitor()?.mid ?? ''
      const found = comments.filter(({ article }) => article === String(fields.id))
      return paged(
        found.map(({ id, avatar, nickname, text, reply, likes: seeded }) => {
          const liking = likesOf(`comment ${id}`)
          return { id, avatar, nickname, text, reply, fabulousNum: seeded + liking.size, fabulousState: liking.has(reader) }
        }),
        fields
      )
    },
    '&p=headline&do=Fabulous': ({ fields, member }) => {
      const { mid } = member()
      const members = likesOf(`${String(fields.class) === '3' ? 'article' : 'comment'} ${fields.id}`)
      if (!members.delete(mid)) members.add(mid)
    },
    '&p=headline&do=addComment': ({ fields, member }) => {
      const { nickname, avatar } = member()
      const text = String(fields.text ?? '').trim()
      if (!text) throw refuse('请输入留言内容')
      comments.unshift({ id: world.nextId(), article: find(fields.id).id, avatar, nickname, text, reply: null, likes: 0 })
    }
  }
}
