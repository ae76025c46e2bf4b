/*
 * Builds the choice lists for housing, where ids are positions counted from 1, so inserting or
 * moving a title renumbers those after it.
 */
import { iconPicture } from '../pictures'

const numbered = (titles: string) => titles.split(' ').map((title, index) => ({ id: String(index + 1), title }))

/** Building types and levels of decoration. */
export const constructions = numbered('住宅 商铺 写字楼 公寓')
/**
 * A plain list without ids: position 0 is 未知, so 朝南 is 1 and 西北 is 8.
 */
export const orientations = '未知 朝南 东南 朝东 西南 朝北 朝西 东北 西北'.split(' ')
export const decorations = numbered('毛坯 简装 精装 豪装')

const facilityIcons = {
  宽带: 'globe-with-meridians',
  电视: 'television',
  冰箱: 'ice',
  洗衣机: 'bubbles',
  空调: 'snowflake',
  热水器: 'shower',
  床: 'bed',
  衣柜: 'coat',
  沙发: 'couch-and-lamp',
  燃气灶: 'fire',
  暖气: 'thermometer',
  停车位: 'p-button'
}
/**
 * Ids follow the key order of facilityIcons: 宽带 is 1, 停车位 is 12.
 */
export const facilities = Object.entries(facilityIcons).map(([title, icon], index) => ({
  id: String(index + 1),
  title,
  image: iconPicture(icon)
}))

/** Labels for a home, by kind of listing. */
export const houseLabels = {
  1: numbered(
    '近地铁 精装交付 人车分流 品牌物业 一线江景 大平层 低总价 近商圈 可注册公司 低密度 中式庭院 沿街铺面 现铺 山景 湖景 学校旁 运河景观 可分割 市中心 会所'
  ),
  2: numbered('满五唯一 满两年 学校旁 近地铁 近公园 近医院 江景 精装修 带车位 一楼带院 品质小区 随时看房 诚心出售'),
  3: numbered('近地铁 独立厨卫 可养猫 地暖 带车位 南北通透 家电齐全 可长租 限女生 独立卫生间 可办公 押一付一 民用水电 近菜场 近公园')
}
