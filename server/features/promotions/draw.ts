/*
 * Answers the requests of the draw games: the game page, a draw, the share settings and a member's
 * won prizes. The games with their draws, wins and friends live in the shared world; the code here
 * looks up the game, calls the rules in world/draws and shapes the reply. Loading the game page
 * also handles shared links, and does so before it counts the remaining chances. The page and the
 * draw reply number the cells from 1, so the two must change together.
 */
import type { DrawActions } from '@/features/promotions/drawActions'
import { paged, refuse, type Feature } from '../../feature'
import { iconPicture, picture } from '../../pictures'
import { awaitFriend, awaitNeighbour, chances, drawCell, FRIEND_POINTS, inviteTiers, openFrom, type Win } from '../../world/draws'
import { goodsPlugins } from '../../world/goods'
import { balance } from '../../world/money'
import { memberOf } from '../../world/people'
import { isClaimed } from '../../world/prizes'
import { ageText, when } from '../../world/time'

/** The look of each game. `newstyle: 1` selects the customised layout. */
const looks: Record<string, { type: string; newstyle?: 1; usetype?: string; bg_color?: string; background_image?: string }> = {
  1: { type: '1', usetype: '0', bg_color: '#C8361F' },
  2: { type: '2', usetype: '0', bg_color: '#C8361F' },
  3: { type: '3', usetype: '2', background_image: 'wheelbj.png' },
  4: { type: '1', newstyle: 1, usetype: '1', bg_color: '#B93477' },
  5: { type: '2', newstyle: 1, usetype: '0', bg_color: '#B93477' },
  6: { type: '3', newstyle: 1, usetype: '1', bg_color: '#B93477' },
  7: { type: '1', bg_color: '#C8361F' },
  8: { type: '3', background_image: 'wheelbj.png' }
}

const GAME = 'pages/subPages2/drawGame/drawGame'
/**
 * page_path is the link without its query: 'a/b?id=1' gives 'a/b'. split returns at least one part
 * here, so the assertion holds.
 */
const menuItem = (text: string, iconclass: string, linkurl: string) => ({ text, iconclass, linkurl, page_path: linkurl.split('?')[0]! })
const menu = {
  params: { navstyle: '0' },
  style: { bgcolor: '#ffffff', iconcolor: '#646C78', iconcoloron: '#D62B0D', textcolor: '#646C78', textcoloron: '#D62B0D', fontSiz: '12' },
  data: [
    menuItem('首页', 'icon-home', 'pages/mainPages/index/index'),
    menuItem('抽奖', 'icon-add', GAME),
    menuItem('积分商城', 'icon-shop', 'pages/subPages/integral/integralShop/integralShop'),
    menuItem('我的', 'icon-wode', 'pages/mainPages/userCenter/userCenter')
  ]
}

/**
 * The cost of 20 points is plain text here, while the page gets its number from game.cost.
 */
const introduce = `<p>每天都有免费抽奖机会，用完后每 20 积分可再抽一次。</p>
<p>奖品说明：</p>
<ol><li>积分和红包即时到账；</li><li>商品奖品请到“我的奖品”领取，无需付款；</li><li>抽奖码印在合作门店的小票上，一码一次。</li></ol>
<p>更多玩法：<a href="${GAME}?id=1">九宫格</a>　<a href="${GAME}?id=2">十六宫格</a>　<a href="${GAME}?id=3">大转盘</a></p>
<p>周末专场：<a href="${GAME}?id=4">周末九宫格</a>　<a href="${GAME}?id=5">福利大放送</a>　<a href="${GAME}?id=6">会员转盘</a></p>`

export const draw: Feature<DrawActions> = world => {
  const gameOf = (id: unknown) => {
    const game = world.drawGames.find(one => one.id === id)
    if (!game) throw refuse('抽奖活动不存在')
    return game
  }

  // The order of the checks tells the kinds of win apart. Points come first, then a win without a
  // prize object is shown as a red packet, and what remains is goods, either waiting or claimed.
  function wonPrize({ id, cell, at, prize }: Win) {
    const record = { id, title: cell.title, image: cell.icon && iconPicture(cell.icon), createtime: when(at) }
    if (cell.points) return { ...record, remark: '已存入积分', url: 'pages/subPages/IntegralRecord/IntegralRecord' }
    if (!prize) return { ...record, remark: '已放入我的红包', url: 'pages/subPages/redpacket/myredpacket' }
    const { of, order } = prize
    // Of the four shapes, this one alone has goods_id and plugin, so a caller can recognise goods
    // that are still to be claimed.
    if (!isClaimed(prize)) return { ...record, remark: `${of.store.storename}提供`, goods_id: of.id, plugin: of.type }
    const url = `pages/subPages/orderList/orderDetails/orderDetails?orderid=${order!.id}&plugin=${goodsPlugins[of.type]}`
    return { ...record, remark: '已领取', url }
  }

  return {
    '&p=draw&do=home': ({ fields, visitor }) => {
      const game = gameOf(fields.id)
      // A game without an entry in looks would throw here. newstyle is taken out because it goes
      // at the top level of the reply, while the rest is spread into info.
      const { newstyle, ...look } = looks[game.id]!
      const reader = visitor()
      // This call and the next come before the chances and friends are read, so whatever they
      // change already shows in this reply.
      if (reader) openFrom(world, game, reader, memberOf(world, fields.head_id))
      awaitNeighbour(world, game)
      const { free, left } = chances(world, game, reader)
      const friends = game.friends.filter(({ of }) => of === reader)
      const banner = picture('slot-machine+wrapped-gift+party-popper', 750, 320, {
        title: game.title,
        text: '天天都有好运气',
        tone: newstyle ? 5 : 1
      })
      // The counters add real activity to fixed bases: after 10 draws, visit is 1296 and pv is
      // 5850. help and invitation are empty lists when there are no friends and objects otherwise,
      // so a reader must allow for both. A blank cell has draw_goods_id '0', a winning one its own
      // number.
      return {
        info: {
          ...look,
          button_color: '#A4200F',
          button_shadow: '#701407',
          share_image: [banner],
          wheel_bg: ['#FFF6E0', '#FFD9A0'],
          background_music: '/addons/music.wav',
          use_music: '/addons/draw.wav',
          start_image: 'startdraw.png',
          visit: 1286 + game.draws.length,
          pv: 5820 + 3 * game.draws.length,
          prize: 803 + game.wins.length,
          user_integral: reader ? balance(world, reader, 'points').toFixed(2) : 0,
          integral_consume: game.cost,
          surplus_total_join_times: String(free),
          surplus_day_join_times: String(free),
          surplus_day_parin_times: left,
          new_surplus_day_join_times: free,
          introduce
        },
        record: game.wins
          .slice(-12)
          .toReversed()
          .map(({ id, by, cell }) => ({ id, nickname: by.nickname, title: cell.title })),
        shop: world.stores.flatMap(store => {
          // Picks the first goods of the store that is among the prizes. A store without one
          // returns an empty list, which flatMap drops.
          const offered = world.goods.find(one => one.store === store && game.cells.some(({ goods }) => goods === one.id))
          return offered
            ? { id: store.sid, logo: store.logo, storename: store.storename, goods_logo: offered.logo, goods_name: offered.title }
            : []
        }),
        help: friends.length
          ? {
              total_friends: friends.length,
              total_integral: friends.length * FRIEND_POINTS,
              list: friends.map(({ who }) => ({ avatar: who.avatar, nickname: who.nickname, total_integral: FRIEND_POINTS }))
            }
          : [],
        invitation: friends.length
          ? {
              total: String(friends.length),
              list: friends.map(({ who, at }) => ({ avatar: who.avatar, nickname: who.nickname, create_time: ageText(world, at) }))
            }
          : [],
        prize: game.cells.map(({ title, icon, goods, points, packet }, index) => ({
          id: `${game.id}-${index}`,
          title,
          image: icon && iconPicture(icon),
          draw_goods_id: goods || points || packet ? index + 1 : '0',
          serial_number: String(index + 1)
        })),
        menu: newstyle ? [] : { id: '1', data: menu },
        newstyle
      }
    },
    '&p=draw&do=draw': ({ fields, member }) => {
      const game = gameOf(fields.id)
      // drawCell counts from 0 and the page from 1: cell 0 becomes serial number 1.
      return { serial_number: drawCell(world, game, member({ phone: true }), fields.code) + 1 }
    },
    '&p=draw&do=shareSetInfo': ({ fields, visitor }) => {
      const game = gameOf(fields.id)
      const reader = visitor()
      if (reader) awaitFriend(world, game, reader)
      return {
        color: '#FFF1ED',
        image: '',
        url: 'pages/subPages/integral/integralShop/integralShop',
        invitation: inviteTiers,
        help: 1,
        sign: '1'
      }
    },
    '&p=draw&do=myPrize': ({ fields, member }) => {
      const by = member()
      // Reversing first decides ties. toSorted is stable, so if A and then B were won at the same
      // time, the reversal gives B, A and the sort keeps it. Sorting alone would list A first.
      const wins = world.drawGames
        .flatMap(game => game.wins.filter(one => one.by === by))
        .toReversed()
        .toSorted((one, other) => other.at - one.at)
      return paged(wins.map(wonPrize), fields)
    }
  }
}
