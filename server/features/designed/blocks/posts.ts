/*
 * Fills the blocks with things to read or watch: articles, neighbours' posts, counts of posts, and
 * short videos. Articles and posts are cut from their lists by a range and turned into cards at
 * each fill, so new ones appear without a change here. The statistics go over all posts, not just
 * those on show. The videos alone are fixed data.
 */
import { picture } from '../../../pictures'
import { articleCard } from '../../articles'
import { findPosts, postCard } from '../../posts/posts'
import { listingsOf, publisherName } from '../../../world/listings'
import { ageText } from '../../../world/time'
import { byPosition, titled, type Block } from './block'

/**
 * The last argument overrides the empty defaults, so a video linked to a store has an object as
 * merchant and still [] as commodity. The "lake" video passes {} and keeps both empty.
 */
const video = (name: string, centen: string, more: object) => ({
  video_link: `/addons/videos/${name}.webm`,
  centen,
  commodity: [],
  merchant: [],
  ...more
})

/**
 * The end of the range is left out: (0, 3) gives articles 0 to 2 and (2, 7) gives 2 to 6, so
 * article 2 appears in both blocks.
 */
const articles =
  (from: number, to: number): Block['data'] =>
  world =>
    byPosition(world.articles.slice(from, to).map(article => articleCard(world, article)))
/**
 * Keys restart at C0 whatever the range, so postsFrom(3, 8) puts post 3 at C0. A range past the
 * end gives fewer cards or none. The reader and position go to postCard, so the same post can
 * differ between viewers.
 */
export const postsFrom =
  (from: number, to: number): Block['data'] =>
  (world, { reader, at }) =>
    byPosition(
      findPosts(world)
        .slice(from, to)
        .map(post => postCard(world, post, reader, at))
    )
const statistics: Block['data'] = world => {
  const posts = listingsOf(world, 'post')
  // Starting from 0 makes the sum 0 when there are no posts.
  const sum = (key: 'look' | 'share') => posts.reduce((total, { form }) => total + form[key], 0)
  return { look: sum('look'), total: posts.length, share: sum('share') }
}

/**
 * Two blocks share the statistics function and differ only in labels and style.
 */
export const postsBlocks: Record<string, Block> = {
  articlesTitle: titled('好店头条', '编辑走街串巷写下来的', 'pages/mainPages/headline/index'),
  articles: { id: 'headline', data: articles(0, 3), style: { marginBottom: 0, bgColor: '' } },
  articleStrip: { id: 'headline2', data: articles(2, 7), style: { marginBottom: 0, bgColor: '' } },
  postsTitle: titled('街坊信息', '邻里之间，互通有无', 'pages/mainPages/index/diypage?type=9'),
  latestPosts: {
    id: 'latestrelease',
    params: { title: '我要发布' },
    // This block takes an array under list, not a record by position. It has the first six posts
    // in the order of listingsOf. Titles are cut to 20 UTF-16 units, in which many emoji count as
    // two, and a post without a publisher name gets an empty string.
    data: world => ({
      list: listingsOf(world, 'post')
        .slice(0, 6)
        .map(post => ({
          id: post.id,
          createtime: ageText(world, post.at),
          nickname: publisherName(post) ?? '',
          title: post.form.content.slice(0, 20)
        }))
    })
  },
  posts: { id: 'Suprapalmar_posts', data: postsFrom(0, 5), style: { bgColor: '', margin: 0, padding: 0 } },
  postsByCategory: { id: 'Suprapalmar_posts2', data: postsFrom(0, 4), style: { bgColor: '', margin: 0, padding: 14 } },
  postsByAuthor: { id: 'Suprapalmar_posts3', data: postsFrom(3, 8), style: { bgColor: '', margin: 0, padding: 14 } },
  postStatistics: {
    id: 'suprapalmar_statistics',
    data: statistics,
    params: { browse: { title: '浏览' }, release: { title: '发布' }, share: { title: '分享' } },
    style: { bgColor: '', padding: 16, mardding: 0, marginTop: 0 }
  },
  postNumbers: {
    id: 'suprapalmar_statistics2',
    data: statistics,
    params: { browse: { title: '总浏览' }, release: { title: '总发布' }, share: { title: '总分享' } },
    style: { bgColor: '', padding: 16, mardding: 0, marginTop: 0, fontSizColor: '#D62B0D' }
  },
  videos: {
    id: 'videolist_waterfallflow',
    data: byPosition([
      video('market', '老街夜市重新开街，第一晚就排起了队', {
        merchant: { id: '3', logo: picture('pot-of-food', 200, 200), storename: '山城老灶火锅（湖滨店）' }
      }),
      video('lake', '湖边看日落的一分钟', {}),
      video('noodles', '跟着老板娘煮面：三十秒一碗，她说手快是因为心里惦记着隔壁桌的孩子', {
        merchant: { id: '1', logo: picture('curry-rice', 200, 200), storename: '阿婆家常菜' }
      }),
      video('cycling', '骑到终点，来杯草莓奶盖', {
        commodity: { type: '1', id: '104', logo: picture('bubble-tea', 200, 200), goods_name: '草莓奶盖两杯' }
      })
    ])
  }
}
