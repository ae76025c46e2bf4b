/*
 * Turns the raw fields of a community into texts for display: its facts, average price, price band
 * and number of homes of each kind. The facts depend on the platform settings at the time of the
 * call, so they must be computed again when the settings change. The other texts depend on their
 * arguments alone.
 */
import { settings } from '@/app/settings'
import { isOn, type Flag, type Id, type List } from '@/app/wire'
import { knownFacts, type Fact } from './houseDetail'
import { given, listedKinds, type Value } from './houses'

/** A residential community, as shown in lists. */
export interface CommunityItem {
  id: Id
  name?: string
  cover_image?: string
  address?: string
  /** Year of construction. */
  construction_time?: Value
  label_list?: List<string>
  /** Yuan per square metre. */
  averageprice?: Value
}

/**
 * The list's `id`, `cover_image` and `label_list` are left out; pictures come as `cover_images`
 * instead.
 */
export interface CommunityDetail extends Omit<CommunityItem, 'id' | 'cover_image' | 'label_list'> {
  areainfo?: string | null
  collectionflag?: Flag
  collectionnum?: Id | null
  /** When the price was last updated. */
  create_time?: string
  newnum?: Value
  oldnum?: Value
  rennum?: Value
  construction?: string | null
  characteristic?: string | null
  phone?: string | null
  record_name?: string | null
  area_size?: Value
  architecture_size?: Value
  volume_rate?: Value
  green_rate?: Value
  property?: string | null
  property_fee?: Value
  car?: Value
  describe?: string | null
  cover_images?: List<string>
  cover_video?: string | null
  panorama?: string | null
}

/**
 * Adds the unit only to a given value, so that a missing one stays empty and `knownFacts` drops
 * it, instead of showing a bare unit. A value of '0' counts as given: '0' parking spaces read
 * "0个".
 */
const unit = (value: Value | undefined, of: string) => (given(value) ? `${value}${of}` : '')

export function communityFacts(community: CommunityDetail): Fact[] {
  return knownFacts([
    ['小区地址', community.address],
    ['建成年代', unit(community.construction_time, '年')],
    ['房屋用途', community.construction],
    ['小区特色', community.characteristic],
    // Calls through a relay must not reveal the number.
    ['联系电话', isOn(settings.platform.axbswitch) ? '' : community.phone],
    ['备案号', community.record_name],
    ['占地面积', unit(community.area_size, 'm²')],
    ['建筑面积', unit(community.architecture_size, 'm²')],
    ['容积率', community.volume_rate],
    ['绿化率', unit(community.green_rate, '%')],
    ['物业公司', community.property],
    ['物业费', unit(community.property_fee, '元/m²/月')],
    ['车位数量', unit(community.car, '个')]
  ])
}

export const communityPrice = ({ averageprice }: Pick<CommunityItem, 'averageprice'>) =>
  Number(averageprice) > 0 ? `${averageprice}元/平` : '暂无均价'

/** Names a price band. A bound of 0 means no limit. */
export function bandName({ min, max }: { min: Id; max: Id }) {
  // These two bands have names of their own. Others follow the pattern: 3000 and 5000 give
  // "3000~5000", while 5000 and 0 give "5000以上".
  if (Number(min) === 0 && Number(max) === 3000) return '三千以下'
  if (Number(min) === 30000 && Number(max) === 0) return '三万以上'
  return Number(max) ? `${min}~${max}` : `${min}以上`
}

/**
 * Maps the value of each kind to the field with its count. A missing or non-numeric count becomes
 * 0 in `homeCounts`, so each listed kind keeps its entry.
 */
const counts = { 1: 'newnum', 2: 'oldnum', 3: 'rennum' } as const

/** Counts the homes of each kind in a community. */
export const homeCounts = (community: CommunityDetail) =>
  listedKinds.map(kind => ({ ...kind, title: `${kind.text}房源`, count: Number(community[counts[kind.value]]) || 0 }))
