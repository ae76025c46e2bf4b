/*
 * Defines the blocks that concern a member or a community, and fills three kinds of them with the
 * figures of the member who asks. The record is a set of shared templates; fillMember answers with
 * a new object and leaves them untouched, so one member's figures do not reach the next.
 */
import type { Member } from '../../feature'
import { picture } from '../../pictures'
import { qrSvg } from '../../qr'
import type { Block } from './block'

/**
 * Spread together with invite into the BalanceInformation blocks, which differ from each other in
 * ShowType and type.
 */
const signIn = { SigninTitle: '每日签到', SigninLink: 'pages/subPages/signdesk/index/index' }
const invite = { InviteTitle: '邀请好友', InviteLink: 'pages/subPages/dealer/index/index' }
const margins = { MaddinTB: '10' }

export const membersBlocks: Record<string, Block> = {
  memberCard: {
    id: 'UserInfo',
    params: { Discount: '会员专享 8.8 折', AmongMembers: '会员中心', MembersLink: 'pages/mainPages/memberCard/memberCard' },
    style: { MaddinTb: '10', MaddinLr: '12' },
    data: {}
  },
  balanceCard: { id: 'BalanceInformation', params: { ShowType: '1', type: '3', ...invite, ...signIn }, style: margins, data: {} },
  pointsCard: { id: 'BalanceInformation', params: { ShowType: '2', type: '1', ...invite, ...signIn }, style: margins, data: {} },
  balanceCardGold: { id: 'BalanceInformation', params: { ShowType: '1', type: '2', ...invite, ...signIn }, style: margins, data: {} },
  userCard: {
    id: 'user_info',
    params: { title: '钱包余额（元）', button_title: '去充值', link: 'https://example.com/recharge?from=app' },
    style: {},
    data: []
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
    style: { marginBottom: '10', paddinLeftRigth: '12', bgColor: '#ffffff', buttonColor: '#ffffff', buttonbg: '#18A058' }
  },
  videoAdvert: { id: 'flow2', params: { unit_id: 'adunit-1' }, style: {} },
  pageAdvert: { id: 'flow3', params: { unit_id: 'adunit-2' }, style: {} },
  liveChannel: { id: 'Video_livestreaming', params: { videoNumberId: 'sph1' }, style: {} }
}

/**
 * These are block ids, not keys of membersBlocks: memberCard has the id UserInfo, and three cards
 * share BalanceInformation.
 */
const showsMember = ['UserInfo', 'BalanceInformation', 'user_info']

/** The block with the figures of the member who asks. A visitor gets it as it was designed. */
export function fillMember(block: Block, member: Member | undefined): Block {
  if (!member || !showsMember.includes(block.id)) return block
  // The defaults replace undefined but not null. credit1 is a number and credit2 a string, hence 0
  // beside '0.00'.
  const { avatar, nickname, mobile, credit1 = 0, credit2 = '0.00', levelname = '', rednum = 0, ellipsismoney = '' } = member
  // Replaces data as a whole, so designed data is dropped. credit2 appears twice, the second time
  // as balance.
  return { ...block, data: { avatar, nickname, mobile, credit2, balance: credit2, integral: credit1, levelname, rednum, ellipsismoney } }
}
