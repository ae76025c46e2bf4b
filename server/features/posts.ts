import { byPosition, type Block } from '../data/blocks/block'
import { neighbours, postCategories, seededComments, seededPosts, type SeededPost } from '../data/posts'
import { paged, refuse, type Feature, type Fields, type Member } from '../feature'
import { addOrder, cents } from '../orders'
import { picture } from '../pictures'
import type { World } from '../world'

interface Reply {
  id: string
  smid: string
  reply_name: string
  name: string
  content: string
  anonystatus: number
}
interface Comment {
  id: string
  mid: string
  nickname: string
  avatar: string
  content: string
  createtime: string
  anonystatus: number
  list: Reply[]
}

const ANONYMOUS = '匿名街坊'
const avatarsOf = (count: number, from: number) =>
  Array.from({ length: count }, (_, index) => neighbours[(from + index) % neighbours.length]!).map(([, , icon]) => picture(icon, 200, 200))

export const posts: Feature = world => {
  const list: SeededPost[] = structuredClone(seededPosts)
  const likes = new Map(list.map(post => [post.id, new Set<string>()]))
  const nameOf = (mid: string) =>
    neighbours.find(([id]) => id === mid)?.[1] ?? world.members.find(member => member.mid === mid)?.nickname ?? '热心街坊'
  const pictureOf = (mid: string) =>
    world.members.find(member => member.mid === mid)?.avatar ??
    picture(neighbours.find(([id]) => id === mid)?.[2] ?? 'bust-in-silhouette', 200, 200)
  const comments = new Map<string, Comment[]>(
    Object.entries(seededComments).map(([post, texts]) => [
      post,
      texts.map(([mid, content, answers = []]) => ({
        id: world.nextId(),
        mid,
        nickname: nameOf(mid),
        avatar: pictureOf(mid),
        content,
        createtime: '昨天',
        anonystatus: 0,
        list: answers.map(([smid, to, text]) => ({
          id: world.nextId(),
          smid,
          reply_name: nameOf(smid),
          name: nameOf(to),
          content: text,
          anonystatus: 0
        }))
      }))
    ])
  )

  const find = (id: unknown) => {
    const post = list.find(one => one.id === String(id))
    if (!post) throw refuse('这条信息已经删除了')
    return post
  }
  const commentsOf = (id: string) => comments.get(id) ?? comments.set(id, []).get(id)!
  const allComments = () => [...comments.values()].flat()

  function shown({ likes: seeded, category, ...post }: SeededPost, reader?: Member) {
    const parent = postCategories.find(({ id }) => id === category[0])!
    const liking = [...(likes.get(post.id) ?? [])]
    return {
      ...post,
      onetype: parent.title,
      type: parent.children.find(({ id }) => id === category)?.title ?? '',
      video_link: post.video_link ?? '',
      levelname: post.levelname ?? '',
      anonystatus: post.anonystatus ?? 0,
      transferstatus: post.transferstatus ?? '0',
      linkid: post.linkid ?? 0,
      package: post.package ?? 0,
      setwidth: 800,
      setheight: 800,
      distances: `${(0.3 + (Number(post.id) % 9) * 0.7).toFixed(1)}km`,
      fabulous_num: seeded + liking.length,
      is_fabulous: reader && liking.includes(reader.mid) ? 1 : 0,
      fabulous_avatar: [...avatarsOf(seeded, Number(post.id)), ...liking.map(pictureOf)],
      comment_list: { list: commentsOf(post.id).slice(0, 5), allnum: commentsOf(post.id).length }
    }
  }

  function matching({ keyword = '', id, two_id, sort }: Fields) {
    const found = list.filter(
      post =>
        `${post.content}${post.keyword.join()}${post.nickname}`.includes(keyword) &&
        (!Number(id) || post.category === String(id) || post.category[0] === String(id)) &&
        (!Number(two_id) || post.category === String(two_id))
    )
    const orders: Record<string, (post: SeededPost) => number> = {
      1: post => post.look,
      2: post => post.share,
      3: post => post.likes + (likes.get(post.id)?.size ?? 0)
    }
    const weight = orders[sort] ?? (post => post.top)
    return found.sort((one, other) => weight(other) - weight(one))
  }

  const board: World['liveBlocks'][string] = (block, reader) => ({
    ...block,
    data: byPosition(
      matching({})
        .slice(...(block.show as [number, number]))
        .map(post => shown(post, reader))
    )
  })
  const sum = (key: 'look' | 'share') => list.reduce((total, post) => total + post[key], 0)
  const statistics: World['liveBlocks'][string] = block => ({
    ...block,
    data: { look: sum('look'), total: list.length, share: sum('share') }
  })
  Object.assign(world.liveBlocks, {
    Suprapalmar_posts: board,
    Suprapalmar_posts2: board,
    Suprapalmar_posts3: board,
    suprapalmar_statistics: statistics,
    suprapalmar_statistics2: statistics,
    latestrelease(block: Block) {
      const latest = list.slice(...(block.show as [number, number]))
      return {
        ...block,
        data: { list: latest.map(({ id, createtime, nickname, content }) => ({ id, createtime, nickname, title: content.slice(0, 20) })) }
      }
    }
  })

  const writtenText = ({ text }: Fields) => {
    const content = String(text ?? '').trim()
    if (!content) throw refuse('请输入内容')
    return content
  }
  const own = (writer: string | undefined, member: Member) => {
    if (writer !== member.mid) throw refuse('只能修改自己写的内容')
  }
  const withPhone = (member: Member) => {
    if (!member.mobile) throw refuse('未绑定手机号')
    return member
  }

  return {
    '&p=pocket&do=infoList': ({ fields, visitor }) => ({
      ...paged(
        matching(fields).map(post => shown(post, visitor())),
        fields
      ),
      adv: {
        thumb: picture('mobile-phone+loudspeaker', 750, 200, { title: '免费发信息', text: '街坊都看得到' }),
        link: 'pages/mainPages/sendInformation/sendInformation'
      },
      children: postCategories.find(({ id }) => id === String(fields.id))?.children ?? []
    }),
    '&p=pocket&do=fabulous': ({ fields, member }) => {
      const { mid } = member()
      const members = likes.get(find(fields.id).id)!
      if (!members.delete(mid)) members.add(mid)
    },
    '&p=pocket&do=commentList': ({ fields }) => {
      const all = commentsOf(find(fields.id).id)
      return { ...paged(all, fields), allnum: all.length }
    },
    '&p=pocket&do=comment': ({ fields, member }) => {
      const { mid, nickname, avatar } = withPhone(member())
      const anonystatus = Number(fields.anonystatus) || 0
      const comment = {
        id: world.nextId(),
        mid,
        nickname: anonystatus ? ANONYMOUS : nickname,
        avatar,
        content: writtenText(fields),
        createtime: '刚刚',
        anonystatus,
        list: []
      }
      commentsOf(find(fields.id).id).unshift(comment)
      return { cid: comment.id, amid: mid, anonyname: anonystatus ? ANONYMOUS : '' }
    },
    '&p=pocket&do=reply': ({ fields, member }) => {
      const { mid, nickname } = withPhone(member())
      const comment = commentsOf(find(fields.id).id).find(({ id }) => id === String(fields.cid))
      if (!comment) throw refuse('这条评论已经删除了')
      const anonystatus = Number(fields.anonystatus) || 0
      const to = comment.list.find(({ id }) => id === String(fields.reid))?.reply_name ?? comment.nickname
      const reply = {
        id: world.nextId(),
        smid: mid,
        reply_name: anonystatus ? ANONYMOUS : nickname,
        name: to,
        content: writtenText(fields),
        anonystatus
      }
      comment.list.push(reply)
      return { rid: reply.id, anonyname: anonystatus ? ANONYMOUS : '' }
    },
    '&p=pocket&do=changeComment': ({ fields, member }) => {
      const comment = allComments().find(({ id }) => id === String(fields.id))
      own(comment?.mid, member())
      if (Number(fields.type)) comment!.content = writtenText(fields)
      else
        for (const [post, all] of comments)
          comments.set(
            post,
            all.filter(one => one !== comment)
          )
    },
    '&p=pocket&do=changeReply': ({ fields, member }) => {
      const comment = allComments().find(one => one.list.some(({ id }) => id === String(fields.id)))
      const reply = comment?.list.find(({ id }) => id === String(fields.id))
      own(reply?.smid, member())
      if (Number(fields.type)) reply!.content = writtenText(fields)
      else comment!.list = comment!.list.filter(one => one !== reply)
    },
    '&p=pocket&do=getCallintegral': ({ fields, member }) => {
      member()
      return { status: find(fields.id).top ? 2 : Number(fields.sure) ? 1 : 0, integral: 320, callintegral: 5 }
    },
    '&p=pocket&do=createOrder': ({ fields, member }) => {
      const buyer = withPhone(member())
      const post = find(fields.id)
      if (Number(fields.payfor) !== 7) throw refuse('本地演示服务器还不能办理这项业务')
      if (post.transferstatus !== '1') throw refuse('来晚了，已经卖出')
      const address = world.addresses.find(({ id, mid }) => id === String(fields.addressid) && mid === buyer.mid)
      if (!address) throw refuse('请选择收货地址')
      const order = addOrder(world, buyer, {
        plugin: 'pocket',
        title: post.content.slice(0, 20),
        price: cents(post.transfermoney),
        address,
        onPaid: () => (post.transferstatus = '2')
      })
      return { orderid: order.id }
    },
    '&p=pocket&do=getVideoCredit': ({ fields }) => ({ credit: Math.min(5, Number(fields.minute) || 0) })
  }
}
