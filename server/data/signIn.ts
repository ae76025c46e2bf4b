/*
 * Holds the rules text and the banners for the daily sign-in. The point amounts and the seven-day
 * periods are only wording here; nothing in this code calculates them.
 */
import { picture } from '../pictures'

export const signInRules =
  '<ol><li>每天签到一次，得 10 积分。</li><li>连续签到每满 7 天，再得 50 积分；中断后重新计算。</li><li>每月 1 日和 15 日签到，额外得 20 积分。</li><li>签到得到的积分 7 天内有效，记得去积分商城花掉。</li></ol>'

export const signInAdverts = [
  {
    thumb: picture('wrapped-gift+coin', 702, 200, { title: '积分换好礼', text: '签到攒积分，去商城兑换', tone: 1 }),
    link: 'pages/subPages/integral/integralShop/integralShop'
  },
  {
    thumb: picture('slot-machine+four-leaf-clover', 702, 200, { title: '积分抽大奖', text: '每天都有免费机会', tone: 5 }),
    link: 'pages/subPages2/drawGame/drawGame?id=1'
  }
]
