/*
 * Makes the blocks about the viewer: member cards, balance and points cards, and a few fixed ones
 * for a group, adverts and a channel. The personal blocks share one set of numbers, computed from
 * the world at each fill, and their params decide how a block presents them. Nothing is stored
 * here, so a payment or a new packet shows the next time a page is filled.
 */
import { picture } from '../../../pictures'
import { qrSvg } from '../../../qr'
import { balance, yuan } from '../../../world/money'
import { packetsOf } from '../../../world/packets'
import { hasCard } from '../../../world/people'
import { cardLevels, savedByCard } from '../../../world/prices'
import type { Block } from './block'

/** The viewer's own numbers. Guests get the block's default data. */
const figures =
  (designed: object = {}): Block['data'] =>
  (world, { reader }) => {
    // The early return keeps guests away from the lookups below, which need a member. It gives {}
    // by default, but [] for userCard.
    if (!reader) return designed
    const { avatar, nickname, mobile, card } = reader
    // Formatted once because two fields, credit2 and balance, carry the same amount. Points are
    // passed on as balance() returns them, without yuan().
    const money = yuan(balance(world, reader, 'balance'))
    // The level name is looked up only when hasCard is true; otherwise it is an empty string. The
    // lookup relies on such a member having a card whose levelid occurs in cardLevels, and it
    // would throw if no level matched.
    return {
      avatar,
      nickname,
      mobile,
      credit2: money,
      balance: money,
      integral: balance(world, reader, 'points'),
      levelname: hasCard(world, reader) ? cardLevels.find(({ levelid }) => levelid === card!.levelid)!.name : '',
      rednum: packetsOf(world, reader).length,
      ellipsismoney: yuan(savedByCard(world, reader))
    }
  }

/**
 * Spread into the params of the three BalanceInformation blocks, as is invite, so these links
 * change together.
 */
const signIn = { SigninTitle: '每日签到', SigninLink: 'pages/subPages/signdesk/index/index' }
const invite = { InviteTitle: '邀请好友', InviteLink: 'pages/subPages/dealer/index/index' }
const margins = { MaddinTB: '10' }

/**
 * figures() runs here only to make the function; the numbers are worked out later, when filled()
 * calls it with a viewer.
 */
export const membersBlocks: Record<string, Block> = {
  memberCard: {
    id: 'UserInfo',
    params: { Discount: '会员专享 8.8 折', AmongMembers: '会员中心', MembersLink: 'pages/mainPages/memberCard/memberCard' },
    style: { MaddinTb: '10', MaddinLr: '12' },
    data: figures()
  },
  balanceCard: { id: 'BalanceInformation', params: { ShowType: '1', type: '3', ...invite, ...signIn }, style: margins, data: figures() },
  pointsCard: { id: 'BalanceInformation', params: { ShowType: '2', type: '1', ...invite, ...signIn }, style: margins, data: figures() },
  balanceCardGold: {
    id: 'BalanceInformation',
    params: { ShowType: '1', type: '2', ...invite, ...signIn },
    style: margins,
    data: figures()
  },
  userCard: {
    id: 'user_info',
    params: { title: '钱包余额（元）', button_title: '去充值', link: 'https://example.com/recharge?from=app' },
    style: {},
    data: figures([])
  },
  community: {
    id: 'community',
    params: {
      imgUrl: picture('people-hugging+speech-balloon', 200, 200, { tone: 6 }),
      name: '湖滨街坊福利群',
      introduce: '每天早上 10 点发券，拼单、转让、求助都在这里',
      title: '加入',
      qrcodeUrl: qrSvg('https://example.com/group/1'),
      phone: '0571-88886666',
      community_id: '1'
    },
    style: { marginBottom: '10', paddinLeftRigth: '12', bgColor: '#ffffff', buttonColor: '#ffffff', buttonbg: '#147F50' }
  },
  videoAdvert: { id: 'flow2', params: { unit_id: 'adunit-1' }, style: {} },
  pageAdvert: { id: 'flow3', params: { unit_id: 'adunit-2' }, style: {} },
  liveChannel: { id: 'Video_livestreaming', params: { videoNumberId: 'sph1' }, style: {} }
}
