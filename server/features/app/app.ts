/*
 * Answers the requests that belong to the app as a whole: settings, wording, menus, city choice,
 * share cards, posters, phone codes and the change of a phone number. Much of it is fixed data,
 * with tables by type for menus and poster pages. Two pieces of state live in memory beside the
 * world, the captchas handed out and the members who opened the follow page. A captcha made by GVC
 * is checked by PIN before a code is sent, and changeMobile checks such a code before it changes
 * or merges accounts.
 */
import type { ShellActions } from '@/app/serverActions'
import { cities, nearestCity, regionTree } from '../../data/cities'
import { filters } from '../../data/filters'
import { industries } from '../../data/trades'
import { refuse, type Feature } from '../../feature'
import { iconPicture, picture } from '../../pictures'
import { qrSvg } from '../../qr'
import { posterAddress, posterGrounds } from '../../posters'
import { cardOfPage } from './shareCards'
import { checkCode, sendCode } from '../../smsCodes'
import type { World } from '../../world'
import { checkMerge, merge } from '../../world/accounts'
import { goodsOf } from '../../world/goods'
import { resumeOf } from '../../world/jobs'
import { byPhone, type Member } from '../../world/people'
import { goodsPage } from '../goods/goods'

/**
 * The menu for types without an entry in menus. Its params and style are also the base of those
 * other menus.
 */
const bottomMenu = {
  params: { navstyle: '0' },
  style: { bgcolor: '#ffffff', iconcolor: '#646C78', iconcoloron: '#D62B0D', textcolor: '#646C78', textcoloron: '#D62B0D', fontSiz: '12' },
  data: {
    a1: { text: '首页', iconclass: 'icon-home', linkurl: 'pages/mainPages/index/index', page_path: 'pages/mainPages/index/index' },
    a2: { text: '好店', iconclass: 'icon-shop', linkurl: 'pages/mainPages/store/list', page_path: 'pages/mainPages/store/list' },
    a3: {
      text: '发布',
      iconclass: 'icon-add',
      linkurl: 'pages/mainPages/sendInformation/sendInformation',
      page_path: 'pages/mainPages/sendInformation/sendInformation'
    },
    a4: { text: '头条', iconclass: 'icon-news', linkurl: 'pages/mainPages/headline/index', page_path: 'pages/mainPages/headline/index' },
    a5: {
      text: '我的',
      iconclass: 'icon-wode',
      linkurl: 'pages/mainPages/userCenter/userCenter',
      page_path: 'pages/mainPages/userCenter/userCenter'
    }
  }
}

/**
 * Replaces the entries and keeps the look of bottomMenu. The entries form an array here, in the
 * order given, while bottomMenu keys them a1 to a5. The link doubles as page_path, so a tab needs
 * just one address.
 */
const menuOf = (ways: [text: string, iconclass: string, linkurl: string][]) => ({
  ...bottomMenu,
  data: ways.map(([text, iconclass, linkurl]) => ({ text, iconclass, linkurl, page_path: linkurl }))
})

/**
 * Stands apart from the table because page types 20 and 21 share it.
 */
const housing = menuOf([
  ['首页', 'icon-home', 'pages/mainPages/index/diypage?type=20'],
  ['新房', 'icon-loupan', 'pages/subPages2/houseproperty/anewhouse/anewhouse'],
  ['二手房', 'icon-fangwu', 'pages/subPages2/houseproperty/secondhandhouse/secondhandhouse'],
  ['租房', 'icon-rili', 'pages/subPages2/houseproperty/rentahouse/rentahouse'],
  ['我的', 'icon-wode', 'pages/subPages2/houseproperty/personalcenter/personalcenter']
])

/** Menus of features that have their own, by page type. */
const menus: Record<string, typeof housing> = {
  11: menuOf([
    ['签到', 'icon-time', 'pages/subPages/signdesk/index/index'],
    ['排行', 'icon-hot', 'pages/subPages/signdesk/rank/rank'],
    ['记录', 'icon-order', 'pages/subPages/signdesk/record/record'],
    ['积分商城', 'icon-gift', 'pages/subPages/integral/integralShop/integralShop']
  ]),
  15: menuOf([
    ['找工作', 'icon-search_list_light', 'pages/subPages2/hirePlatform/recruitmentList/recruitmentList'],
    ['名企', 'icon-shop', 'pages/subPages2/hirePlatform/companiesList/companiesList'],
    ['投递', 'icon-order', 'pages/subPages2/hirePlatform/deliverList/deliverList'],
    ['简历', 'icon-wode', 'pages/subPages2/hirePlatform/addResume/addResume'],
    ['招人', 'icon-tianjialeimu', 'pages/subPages2/hirePlatform/recruitmentEnter/recruitmentEnter'],
    ['找人才', 'icon-rencai', 'pages/subPages2/hirePlatform/hiringResume/hiringResume']
  ]),
  16: menuOf([
    ['首页', 'icon-home', 'pages/mainPages/index/diypage?type=16'],
    ['会员', 'icon-like', 'pages/subPages2/blindDate/member/all'],
    ['动态', 'icon-news', 'pages/subPages2/blindDate/dynamics/index'],
    ['我的', 'icon-wode', 'pages/subPages2/blindDate/personal']
  ]),
  18: menuOf([
    ['首页', 'icon-home', 'pages/mainPages/index/diypage?type=18'],
    ['服务商', 'icon-shop', 'pages/subPages2/homemaking/homemakingMerchant/homemakingMerchant'],
    ['找人上门', 'icon-add', 'pages/subPages2/homemaking/postDemand/postDemand'],
    ['需求', 'icon-news', 'pages/subPages2/homemaking/customerDemand/customerDemand'],
    ['我的', 'icon-wode', 'pages/subPages2/homemaking/homeUser/homeUser']
  ]),
  19: menuOf([
    ['首页', 'icon-home', 'pages/subPages2/phoneBook/phoneBook'],
    ['分类', 'icon-search_list_light', 'pages/subPages2/phoneBook/phoneClass/phoneClass'],
    ['入驻', 'icon-tianjialeimu', 'pages/subPages2/phoneBook/enterForm/enterForm'],
    ['收藏', 'icon-favor_light', 'pages/subPages2/phoneBook/yellowGoods/yellowGoods'],
    ['我的', 'icon-wode', 'pages/subPages2/phoneBook/myGoods/myGoods']
  ]),
  20: housing,
  21: housing,
  23: menuOf([
    ['酒店', 'icon-home', 'pagesA/hotelhomepage/hotelhomepage'],
    ['找酒店', 'icon-search_list_light', 'pagesA/hotelhomepage/hotellist/hotellist'],
    ['订单', 'icon-order', 'pages/subPages/orderList/orderList'],
    ['我的', 'icon-wode', 'pages/mainPages/userCenter/userCenter']
  ])
}

/**
 * The Poster request appends head_id= straight to the result, so a path must end in ? or &.
 * Undefined means that nothing was found for the id, and the code then opens the home page.
 */
type PosterPage = (id: string, world: World) => string | undefined
/**
 * The id goes into the link without a lookup, so unlike goods, an unknown store doesn't lead to
 * the home page.
 */
const storeOfPoster: PosterPage = id => `pagesA/merchantcustomization/merchantcustomization?sid=${id}&`
const goodsOfPoster: PosterPage = (id, world) => {
  // The page depends on the kind of goods, so goodsPage chooses it and already includes a query;
  // that is why an & is enough here. Goods 305 give pages/subPages/goods/index?type=3&id=305&.
  const item = goodsOf(world, id)
  return item && `${goodsPage(item)}&`
}
/** Posters of a shared red packet invite to the giver's team. */
const splitOfPoster: PosterPage = (id, world) => {
  // The poster's id is that of a team and not of a campaign, so the campaign has to be searched by
  // its teams. For team 114 of campaign 1 the link carries id=1 and recordid=114.
  const campaign = world.splitCampaigns.find(({ teams }) => teams.some(team => team.id === id))
  return campaign && `pagesA/Dividetheredenvelope/Dividetheredenvelope?id=${campaign.id}&recordid=${id}&`
}
/** The page that a poster's QR code opens, by poster type. The default is the home page. */
const posterPages: Record<string, PosterPage> = {
  3: goodsOfPoster,
  4: goodsOfPoster,
  5: goodsOfPoster,
  6: goodsOfPoster,
  7: goodsOfPoster,
  8: storeOfPoster,
  17: storeOfPoster,
  11: id => `pages/subPages/businesscard/carddetail/carddetail?cardid=${id}&`,
  12: id => `pages/subPages2/phoneBook/logistics/logistics?id=${id}&`,
  13: id => `pages/subPages2/drawGame/drawGame?id=${id}&`,
  14: goodsOfPoster,
  // The id plays no part: this poster opens a feature's start page. The keys of this table are
  // poster types, a different numbering from the page types of menus, where 16 is the menu of the
  // page opened here.
  15: () => 'pages/mainPages/index/diypage?type=16&',
  16: id => `pages/subPages2/homemaking/homemakingDetails/homemakingDetails?id=${id}&`,
  18: splitOfPoster
}

const hotSearch = {
  data: ['外卖', '租房', '找工作', '保洁', '拼车', '火锅', '理发', '开锁', '亲子', '奶茶'],
  serbgw: '#ffffff',
  serbgn: '#F3F4F6'
}

/**
 * Gives four characters, from '0000' to '9999'. The padding matters because codes are compared as
 * text: 42 becomes '0042'.
 */
const digits = () => String(Math.floor(Math.random() * 10_000)).padStart(4, '0')

function drawDigits(text: string) {
  // Neighbouring digits differ in height and tilt. The first stands at x 10, y 27, turned by -8
  // degrees; the second at x 31, y 31, turned by 8. The centre of each turn moves along by the
  // same 21 units, so a digit tilts about its own position.
  const letters = [...text].map(
    (letter, index) =>
      `<text x="${10 + index * 21}" y="${27 + (index % 2) * 4}" transform="rotate(${index % 2 ? 8 : -8} ${16 + index * 21} 20)">${letter}</text>`
  )
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="100" height="40" font-family="serif" font-size="26" fill="#3b5bdb"><rect width="100" height="40" fill="#eef1ff"/><path d="M0 12 100 30M0 34 100 8" stroke="#9fb0ff"/>${letters.join('')}</svg>`
  // btoa accepts just characters up to code 255. The digits meet that, but other text, such as
  // Chinese, would make it throw.
  return `data:image/svg+xml;base64,${btoa(drawing)}`
}

/**
 * The maps below are made once per call and shared by the handlers of that server. They aren't
 * part of the world, so they start out empty with each new server.
 */
export const shell: Feature<ShellActions> = world => {
  /** Open captchas, by timestamp. */
  const pictureCodes = new Map<string, string>()
  // Holds the member objects themselves. TopFollow adds to it and Follow reads it.
  const followers = new Set<Member>()

  return {
    '&do=GetPlatformInfor': ({ fields }) =>
      fields.type === '2'
        ? hotSearch
        : {
            name: '湖畔同城',
            logo: iconPicture('cityscape'),
            phone: '0571-88886666',
            languageStatus: 0,
            closegps: 0,
            verifycode: 0,
            smsver: 0,
            newpayonline: 1,
            nocheckmobile: 0,
            style1670: 1,
            greyIndex: '0',
            loadtype: '0',
            pocketflag: 1,
            citycardflag: 1,
            newpocket: 0,
            transfer1510: 0,
            imgnum: 3,
            privatestatus: '0',
            invitestatus: 1,
            agent_iamge: picture('handshake+cityscape+sparkles', 750, 500),
            videoimg: picture('clapper-board', 750, 420)
          },
    '&do=CustomerService': () => ({
      suspension: '1',
      logoloca: '0',
      logoleft: 12,
      logobottom: 110,
      type: '0',
      url: '',
      tel: '0571-88886666',
      qrcode: qrSvg('湖畔同城客服'),
      payclose: 0,
      imgstyle: { width: 750, height: 320 },
      listimgstyle: { width: 750, height: 750 }
    }),
    '&do=GetimgPrefix': () => ({ imgPrefix: '/addons/norvak_velquorin/h5/resource/image/' }),
    '&do=TextSubstitution': () => ({
      telget: '1',
      flag074: 1,
      examineing: '0',
      sysname: '湖畔同城',
      credittext: '积分',
      reservationflag: 1,
      moneytext: '余额',
      halfcardtext: '湖畔卡',
      hljkttext: '立即开通',
      hljxftext: '立即续费',
      privilege: '特权',
      fxstext: '分销商',
      yjtext: '佣金',
      xxtext: '客户',
      myposter: '我的海报',
      maidantext: '买单',
      shangchengtext: '商城',
      ridertext: '骑手',
      moneytype: 0,
      collocStatus: '0',
      textc: '#000000',
      bgc: '#ffffff'
    }),
    '&p=Im&do=getSetInfo': ({ visitor }) => {
      // A guest or a member without a resume gets is_resume 0 and an empty resume_id.
      const resume = resumeOf(world, visitor())
      return { type: 1, is_card: 1, is_recruit: 1, is_resume: Number(!!resume), resume_id: resume?.id ?? '' }
    },
    '&do=TransformationLink': () => [],
    '&do=CityInfo': () => regionTree,
    '&do=Shareinfo': ({ fields }) => {
      // The card is spread last in the answer, so its title, desc and img replace the platform's.
      // wxapp_img isn't part of a card and has to take the card's picture separately. Pages
      // without a card keep the platform's values, and mpurl repeats the requested page either
      // way.
      const card = cardOfPage(world, fields.pageinfo)
      return {
        title: fields.type === '11' ? '和我一起分享身边好店，赚佣金' : '湖畔同城 · 吃喝玩乐都在这里',
        desc: '杭州人的本地生活指南',
        img: picture('cityscape+heart-suit', 500, 500),
        wxapp_img: card?.img ?? picture('cityscape+heart-suit', 500, 400),
        mpurl: fields.pageinfo || 'pages/mainPages/index/index',
        ...card
      }
    },
    '&do=GetAid': ({ fields, at, aid }) => {
      // The test for a cityname comes first because every name starts with an empty text, which
      // would pick the first city. The prefix match lets a shorter name find a longer areaname.
      const named = cities.find(city => city.areaid === fields.areaid || (fields.cityname && city.areaname.startsWith(fields.cityname)))
      // The order of preference is the city asked for, the city nearest to the position, the one
      // with the current aid, and then the first of the list. With a position the aid isn't
      // consulted. one.aid is tested as well, so that a city without an aid doesn't match a
      // request that has none.
      const city = named ?? (at ? nearestCity(at) : cities.find(one => one.aid && one.aid === aid)) ?? cities[0]!
      return { ...city, name: '湖畔同城加盟中心', phone: '0571-88886666' }
    },
    '&do=Aidtip': () => ({ status: 0, memberCityName: '', memberCityAreaid: '', memberCityAid: '' }),
    '&do=BottomMenu': ({ fields }) => ({ data: menus[fields.type ?? ''] ?? bottomMenu }),
    '&do=TempId': ({ fields }) =>
      fields.temp_type
        ? []
        : [
            { temp_id: 'order', title: '订单通知', content: '付款、发货和核销结果' },
            { temp_id: 'message', title: '私信提醒', content: '街坊和商家给您的留言' },
            { temp_id: 'coupon', title: '优惠到期提醒', content: '红包和优惠券到期前一天' }
          ],
    '&do=SetFromId': () => ({}),
    '&p=Im&do=getAXBmobile': ({ fields, member }) => {
      member({ phone: true })
      return { mobile: fields.telPhone ?? '' }
    },
    '&do=GVC': () => {
      // An id from the world serves as the key of the captcha. It goes out as time and comes back
      // in the time field of PIN, so two captchas open at once don't mix.
      const time = world.nextId()
      const code = digits()
      pictureCodes.set(time, code)
      return { image_data: drawDigits(code), time }
    },
    '&do=PIN': ({ fields }) => {
      if (fields.time && pictureCodes.get(fields.time) !== fields.code) throw refuse('图形验证码不正确')
      // Type 1 is refused if the number already has an account. Like the captcha check, this runs
      // before sendCode, so a refused request sends nothing.
      if (Number(fields.type) === 1 && byPhone(world, fields.phone)) throw refuse('该手机号已注册，请直接登录')
      sendCode(fields.phone ?? '')
    },
    '&p=member&do=changeMobile': ({ fields, member }) => {
      // The member who is signed in. Further down, owner is the account that already holds the new
      // number, if there is one.
      const own = member()
      const { mobile = '', code, mergeflag } = fields
      // The result isn't used, so a wrong code can stop the change just by an exception. That is
      // why the call stands before the first change.
      checkCode(code)
      // Eleven digits that start with 1, without spaces or a country code.
      if (!/^1\d{10}$/.test(mobile)) throw refuse('手机号不正确')
      const owner = byPhone(world, mobile)
      // Has to come before the merge steps, or an account could be merged with itself.
      if (owner === own) throw refuse('这个号码已经绑定', { code: 1 })
      // Runs before the question below, so that nobody is asked to confirm a merge that checkMerge
      // rejects.
      if (owner) checkMerge(world, own, owner)
      // The first request for a number in use ends here, and the refusal carries mergeflag 1. The
      // client can then ask the member and repeat the request with the flag set.
      if (owner && !mergeflag) throw refuse('该手机号已有账号，是否合并到该账号？', {}, { mergeflag: 1 })
      // With a free number the same account goes on, so the session stays as it is and no token is
      // sent.
      if (!owner) {
        own.mobile = mobile
        return {}
      }
      // From here on the member continues as owner, the account that had the number before.
      merge(world, own, owner)
      const token = crypto.randomUUID()
      // The caller's session was opened for own, so a new one is opened for owner. The client has
      // to use the returned token from now on.
      world.sessions.set(token, owner)
      return { token }
    },

    // Only 周大树 is asked to follow the official account, and only until he has opened it.
    '&do=Follow': ({ fields, visitor }) => {
      const reader = visitor()
      // Depends on the type of the request, the member's mid and the set above. As that set is in
      // memory, a restart makes the invitation appear again. The request follow, in lower case, is
      // a separate one that answers status 0 for everybody.
      const isInvited = fields.type === '0' && reader?.mid === '2' && !followers.has(reader)
      return { status: Number(isInvited), gzimage: qrSvg('湖畔同城公众号') }
    },
    '&do=follow': () => ({ status: 0 }),
    '&do=TopFollow': ({ visitor }) => {
      const reader = visitor()
      // Guests have no member object to remember, so the call does nothing for them.
      if (reader) followers.add(reader)
    },
    '&do=Poster': ({ fields, origin, visitor }) => ({
      url: posterAddress(
        fields.type ?? '',
        fields.id ?? '',
        fields.bg_img ?? '',
        `${origin}/#/${posterPages[fields.type ?? '']?.(fields.id ?? '', world) ?? 'pages/mainPages/index/index?'}head_id=${visitor()?.mid ?? ''}`
      ),
      bg_list: posterGrounds
    }),

    '&do=SelectInfo': ({ fields }) => {
      const { type = '' } = fields
      // Object.hasOwn rather than a plain lookup, because names such as constructor exist on every
      // object and would otherwise pass as a filter.
      if (!Object.hasOwn(filters, type)) throw refuse('没有这种筛选')
      return filters[type]!
    },
    '&p=recruit&do=industryList': ({ fields }) => industries(Number(fields.type), fields.pid)
  }
}
