/*
 * Defines the jobs, dating, homemaking and housing blocks that pages can place. Entries join a
 * block id with optional params, style and data, where params and data are either fixed values or
 * functions of the world and sometimes the viewer. The functions read the world when they are
 * called, so counts and lists follow its current state, while the adviser lists are built once as
 * the module loads. Listings are cut to length, turned into cards and passed through byPosition
 * before they become data.
 */
import { iconPicture } from '../../../pictures'
import { datingCards, viewsOf } from '../../dating/shownProfiles'
import { providerCards, serviceCard } from '../../homemaking/homemaking'
import { demandCard } from '../../homemaking/homemakingDesk'
import { companyCards, jobCard, resumeCards } from '../../jobs'
import { profilesOf } from '../../../world/dating'
import type { World } from '../../../world'
import { servicesOf } from '../../../world/homemaking'
import { housesOf } from '../../../world/houses'
import { listingsOf } from '../../../world/listings'
import { advisers } from '../../../data/houses'
import { byPosition, type Block, type Viewer } from './block'

const section = { bgColor: '', padding: '12', marginBottom: '0' }
const labels = { labelBgColor: '#EEF4FC', labelColor: '#3B6FB6' }
/**
 * The number is sent as a string, so 12 becomes '12', while housing below keeps its count numeric.
 */
const statistic = (statistics: number, title: string, icon: string, backgroundColor: string, numberColor: string) => ({
  statistics: String(statistics),
  title,
  icon: iconPicture(icon),
  backgroundColor,
  numberColor,
  titleColor: '#5D6B82'
})
/**
 * Starting from 0 makes an empty list give 0. Counts of 3, 0 and 5 add up to 8.
 */
const total = <T>(items: T[], count: (item: T) => number) => items.reduce((sum, item) => sum + count(item), 0)
/**
 * Builds the same kind of tile as statistic under other field names. The spellings bagcolor,
 * numcolr and namecolor are part of the output, so renaming one changes what the block receives.
 */
const housing = (count: number, title: string, icon: string, bagcolor: string, numcolr: string) => ({
  count,
  title,
  icon: iconPicture(icon),
  bagcolor,
  numcolr,
  namecolor: '#5D6B82'
})

/**
 * Slicing comes before mapping, so cards are built for no more than count services. The spread
 * keeps the card's fields, repeats its logo as long_logo and adds service_type 4, which tells
 * these rows from the demands marked 3 in neighbours.
 */
const bookable = (world: World, count: number) =>
  servicesOf(world)
    .slice(0, count)
    .map(serviceCard)
    .map(service => ({ ...service, long_logo: service.logo, service_type: 4 }))
/**
 * Up to four providers come first, then up to two demands, so the result has at most six rows.
 * Demands are reshaped to sit in the same list: typename becomes the name, the first thumb or an
 * empty string becomes long_logo, and the visiting time is wrapped in an array as label.
 */
const neighbours = (world: World, { at }: Viewer) => [
  ...providerCards(world, at).slice(0, 4),
  ...listingsOf(world, 'demand')
    .slice(0, 2)
    .map(demand => demandCard(world, demand))
    .map(demand => ({
      ...demand,
      name: demand.typename,
      long_logo: demand.thumbs[0] ?? '',
      label: [demand.visitingtime],
      service_type: 3
    }))
]

export const servicesBlocks: Record<string, Block> = {
  jobStatistics: {
    id: 'recruit_statistics',
    // The jobs are read once and serve both the count in a and the views in d. A job without pv
    // adds 0 to the views.
    params: world => {
      const jobs = listingsOf(world, 'job')
      return {
        a: statistic(jobs.length, '在招职位', 'briefcase', '#FFF1ED', '#D62B0D'),
        b: statistic(companyCards(world).length, '入驻企业', 'office-building', '#EEF4FC', '#3B6FB6'),
        c: statistic(resumeCards(world).length, '求职简历', 'page-facing-up', '#EAF7F0', '#147F50'),
        d: statistic(
          total(jobs, ({ form }) => form.pv ?? 0),
          '累计浏览',
          'eyes',
          '#FDF5E2',
          '#8A5A0C'
        )
      }
    }
  },
  companies: { id: 'recruit_enterprise', style: section, data: world => byPosition(companyCards(world)) },
  companyLine: { id: 'recruit_enterprise2', params: { title: '名企热招' }, style: section, data: world => byPosition(companyCards(world)) },
  jobs: {
    id: 'recruit_recruit',
    style: { ...section, ...labels },
    data: world =>
      byPosition(
        listingsOf(world, 'job')
          .slice(0, 5)
          .map(job => jobCard(world, job))
      )
  },
  resumes: { id: 'recruit_resume', style: { ...section, ...labels }, data: world => byPosition(resumeCards(world)) },
  datingStatistics: {
    id: 'dating_statistics',
    // The views are summed over all profiles, not just the six that datingMembers shows.
    params: world => {
      const profiles = profilesOf(world)
      return {
        user: statistic(profiles.length, '位单身朋友', 'two-hearts', '#FFEAF1', '#D63F75'),
        pv: statistic(
          total(profiles, profile => viewsOf(world, profile)),
          '次相遇',
          'eyes',
          '#F0EBFF',
          '#6D4BC9'
        )
      }
    }
  },
  datingMembers: {
    id: 'dating_user',
    style: { bgColor: '', padding: '24', marginBottom: '0' },
    // The cut comes after datingCards has put the list together, so its order decides which six
    // members appear.
    data: (world, { at }) => byPosition(datingCards(world, at).slice(0, 6))
  },
  homemakingServices: {
    id: 'house_keep',
    params: { show_title: '1', title: '到家服务', jbstatus: '2' },
    style: section,
    data: world => byPosition(bookable(world, 4))
  },
  homemaking: {
    id: 'house_keep',
    params: { show_title: '1', title: '身边的师傅和需求', show_more: '1', jbstatus: '1' },
    style: section,
    data: (world, viewer) => byPosition(neighbours(world, viewer))
  },
  homemakingCards: {
    id: 'house_keep2',
    params: { jbstatus: '1' },
    style: section,
    // Two services lead and the neighbours follow, which gives at most 2 + 4 + 2 = 8 rows.
    data: (world, viewer) => byPosition([...bookable(world, 2), ...neighbours(world, viewer)])
  },
  homemakingTabs: { id: 'shop222222222' },
  housing: {
    id: 'houseproperty_assembly',
    // The second argument of housesOf picks the group that is counted: 1 for new homes, 2 for
    // second-hand ones and 3 for rentals. Keep each number with its key and title.
    params: world => ({
      anewhouse: housing(housesOf(world, 1).length, '新房楼盘', 'cityscape', '#FFF1ED', '#D62B0D'),
      secondhandhouse: housing(housesOf(world, 2).length, '二手好房', 'house-with-garden', '#EEF4FC', '#3B6FB6'),
      rent: housing(housesOf(world, 3).length, '附近租房', 'key', '#EAF7F0', '#147F50')
    })
  },
  consultants: { id: 'realestateconsultant', data: byPosition(advisers) },
  consultantPair: { id: 'realestateconsultant', data: byPosition(advisers.slice(1, 3)) },
  rideBooking: { id: 'Bookaride' }
}
