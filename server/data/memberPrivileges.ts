/*
 * Lists the privileges of the city card as plain data and adds the text for members who have no
 * card. The array order is kept as written, with the entry for all privileges at the end.
 */
import { iconPicture } from '../pictures'

/**
 * Turns an icon name into a picture; color stays empty for every privilege.
 */
const privilege = (name: string, icon: string, link: string) => ({ name, thumb: iconPicture(icon), color: '', link })

/** Privileges of the city card, with links to their pages. */
export const memberPrivileges = [
  privilege('到店折扣', 'convenience-store', 'pages/mainPages/store/list'),
  privilege('会员价商品', 'shopping-bags', 'pages/mainPages/index/diypage?type=4'),
  privilege('会员专享券', 'admission-tickets', 'pages/subPages/goods/index?type=5&id=506'),
  privilege('话费优惠', 'mobile-phone', 'pages/subPages2/voucherCenter/voucherCenter'),
  privilege('免费刷新帖子', 'megaphone', 'pages/subPages/myPost/myPost'),
  privilege('会员专栏', 'memo', 'pages/mainPages/sendInformation/sendInformation'),
  privilege('积分兑好礼', 'wrapped-gift', 'pages/subPages/integral/integralShop/integralShop'),
  privilege('全部权益', 'crown', 'pages/mainPages/memberCard/interests')
]

/** Shown to members without a card. */
export const membersInvitation =
  '<p>没有湖畔卡也可以在签约商家在线买单，但不享受会员折扣。</p><p>会员礼包、会员专享券和金卡专享服务，开卡后当天就能用。</p>'
