import { isMobile } from '@/app/people'
import { isOn, listOf, type Flag, type Id, type List } from '@/app/wire'
import type { Category } from '@/components/form/choices'
import { findFirstError } from '@/components/form/faults'
import { regionOfIds, type PickedRegion } from '@/components/regions'
import type { CardPackage, CityCard } from './cards'

/** A line of business, with its subcategories. */
interface CardCategory {
  id: Id
  name?: string
  childrens?: List<{ id: Id; name?: string }>
}

/** A stored card with the fields that its owner can edit. */
interface EditedCard extends CityCard {
  lat?: Id
  lng?: Id
  provinceid?: Id
  cityid?: Id
  countyid?: Id
  one_class?: Id
  two_class?: Id
}

/** The data that the business card form loads. */
export interface CardFormInfo {
  cates?: List<CardCategory>
  meals?: List<CardPackage>
  /** The terms, as HTML. */
  agreement?: string
  /** 1: the form is for students. */
  schoolText?: Flag
  cardinfo?: EditedCard | readonly []
}

const texts = ['name', 'mobile', 'wechat', 'company', 'branch', 'position', 'address'] as const
const switches = ['show_mobile', 'show_wechat', 'show_addr'] as const

/** A card as it is sent to the server. */
export type SentCard = Record<(typeof texts)[number] | 'logo', string> &
  Record<'lat' | 'lng' | 'one_class' | 'two_class' | 'provinceid' | 'cityid' | 'countyid', Id> &
  Record<(typeof switches)[number], '0' | '1'> & {
    desc?: string
    /** The card to edit. */
    id?: Id
    /** The package of a new card. */
    meal_id?: Id
  }

export type CardForm = Record<(typeof texts)[number], string> &
  Record<'lat' | 'lng', Id> &
  Record<(typeof switches)[number], boolean> & {
    desc?: string
    logo: string
    region: PickedRegion[]
    /** A single id, built by `tradeId`. */
    trade: Id[]
    meal_id: Id
  }

/** Joins both category levels into one id. Categories without subcategories have an empty second part. */
const tradeId = (one: Id = '', two: Id = '') => (Number(one) ? `${one}/${Number(two) ? two : ''}` : '')

export const tradeTree = (cates: CardFormInfo['cates']): Category[] =>
  listOf(cates).map(({ id, name, childrens }) => {
    const below = listOf(childrens)
    const list = below.length ? below.map(two => ({ id: tradeId(id, two.id), name: two.name })) : [{ id: tradeId(id), name }]
    return { id, name, list }
  })

export function cardForm(card: EditedCard = { id: '' }): CardForm {
  const trade = tradeId(card.one_class, card.two_class)
  return {
    ...(Object.fromEntries(texts.map(name => [name, card[name] ?? ''])) as Record<(typeof texts)[number], string>),
    lat: card.lat ?? '',
    lng: card.lng ?? '',
    ...(Object.fromEntries(switches.map(name => [name, isOn(card[name])])) as Record<(typeof switches)[number], boolean>),
    desc: card.desc,
    logo: card.logo ?? '',
    region: regionOfIds(card.provinceid, card.cityid, card.countyid),
    trade: trade ? [trade] : [],
    meal_id: ''
  }
}

export function sentCard({ region, trade, meal_id, ...form }: CardForm, id?: Id): SentCard {
  const [one_class = '', two_class = ''] = String(trade[0] ?? '').split('/')
  const [provinceid = '', cityid = '', countyid = ''] = region.map(one => one.id)
  const shown = Object.fromEntries(switches.map(name => [name, form[name] ? '1' : '0'])) as Record<(typeof switches)[number], '0' | '1'>
  return { ...form, ...shown, one_class, two_class, provinceid, cityid, countyid, ...(id ? { id } : { meal_id }) }
}

/** The first error in the form. `anyPhone` skips the check of the phone number. Terms and package only matter for new cards. */
export const cardFault = (form: CardForm, { isNew, agreed, anyPhone }: { isNew?: boolean; agreed?: boolean; anyPhone?: boolean }) =>
  findFirstError([
    [isNew && !agreed, '请先同意协议', 'agreed'],
    [!anyPhone && !isMobile(form.mobile), '请输入正确手机号', 'mobile'],
    [!form.wechat, '请输入微信号', 'wechat'],
    [Number(form.lat) && !form.region.length, '请选择省市', 'region'],
    [!form.address, '请输入地址或直接定位', 'address'],
    [isNew && !form.meal_id, '请选择入驻套餐', 'meal_id']
  ])

/** The texts of the form, for business people or for students. */
export const cardFormTexts = (schoolText: Flag | undefined) =>
  isOn(schoolText)
    ? {
        hint: '完善个人名片的用户，更容易获得学校人脉，并得到平台名片榜单推荐',
        title: '个人信息',
        fields: [
          { name: 'company', label: '年级', placeholder: '请填写年级(选填)' },
          { name: 'branch', label: '专业', placeholder: '请填写专业(选填)' },
          { name: 'position', label: '校内职务', placeholder: '请填写校内职务(选填)' }
        ] as const,
        desc: '请简要介绍你自己(例如:获奖经历)'
      }
    : {
        hint: '完善个人名片的用户，更容易获得商业人脉，并得到平台名片榜单推荐',
        title: '企业信息',
        fields: [
          { name: 'company', label: '公司', placeholder: '请填写公司' },
          { name: 'branch', label: '部门', placeholder: '请填写部门' },
          { name: 'position', label: '职位', placeholder: '请填写职位' }
        ] as const,
        desc: '请填写一句话介绍负责业务'
      }
