/*
 * Answers the general requests that surround the app's content: platform details, menu, wording,
 * contact data, sharing texts, city and message templates. Most answers are fixed objects, and a
 * few pick between fixed values by a field of the request. The city request does the most work, as
 * it weighs a named city against a position. The mobile number request is the one that needs a
 * member and can be refused here.
 */
import { cities, nearestCity, regionTree } from '../data/cities'
import { refuse, type Feature } from '../feature'
import { iconPicture, picture } from '../pictures'

/**
 * Each entry names its page twice, in `linkurl` and `page_path`, so a page that moves has to be
 * changed in both.
 */
const bottomMenu = {
  params: { navstyle: '0' },
  style: { bgcolor: '#ffffff', iconcolor: '#86909C', iconcoloron: '#FF5A36', textcolor: '#86909C', textcoloron: '#FF5A36', fontSiz: '11' },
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

/** What the search page offers before the first search. */
const hotSearch = { data: ['火锅', '红烧肉', '可颂', '亲子', '洗车', '租房', '二手', '理发'], serbgw: '#ffffff', serbgn: '#F3F4F6' }

/**
 * `GetPlatformInfor` serves two purposes: type "2" in the query gets the search suggestions, and
 * any other value gets the platform's details. `TempId` works in a similar way, as a request with
 * a `temp_type` gets an empty list and one without it gets the three templates.
 */
export const shell: Feature = () => ({
  '&do=GetPlatformInfor': ({ query }) =>
    query.type === '2'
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
          newpocket: 0,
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
    qrcode: picture('mobile-phone+speech-balloon', 400, 400),
    payclose: 0,
    imgstyle: { width: 750, height: 400 },
    listimgstyle: { width: 750, height: 750 }
  }),
  '&do=GetimgPrefix': () => ({ imgPrefix: '/addons/norvak_velquorin/h5/resource/image/' }),
  '&do=TextSubstitution': () => ({
    telget: '1',
    flag074: 0,
    examineing: '0',
    sysname: '湖畔同城',
    credittext: '积分',
    moneytext: '余额',
    halfcardtext: '湖畔卡',
    hljkttext: '立即开通',
    hljxftext: '立即续费',
    privilege: '特权',
    fxstext: '分销商',
    yjtext: '佣金',
    maidantext: '买单',
    shangchengtext: '商城',
    ridertext: '骑手',
    moneytype: 0,
    collocStatus: '0',
    textc: '#000000',
    bgc: '#ffffff'
  }),
  '&p=Im&do=getSetInfo': () => ({ type: 0, is_card: 1, is_recruit: 1, is_resume: 0 }),
  '&do=TransformationLink': () => [],
  '&do=CityInfo': () => regionTree,
  '&do=Shareinfo': ({ fields }) => ({
    title: '湖畔同城 · 吃喝玩乐都在这里',
    desc: '杭州人的本地生活指南',
    img: picture('cityscape+heart-suit', 500, 500),
    wxapp_img: picture('cityscape+heart-suit', 500, 400),
    mpurl: fields.pageinfo || 'pages/mainPages/index/index'
  }),
  '&do=GetAid': ({ fields }) => {
    // The first city that fits either the id or the name wins. A name may be just the beginning,
    // so "杭州" would match "杭州市". The check for an empty `cityname` matters because every text
    // starts with an empty one, which would select the first city each time.
    const named = cities.find(city => city.areaid === fields.areaid || (fields.cityname && city.areaname.startsWith(fields.cityname)))
    // Both coordinates are needed. With one of them missing, `position` stays undefined and the
    // next line moves on to its default.
    const position = fields.lat && fields.lng ? nearestCity(Number(fields.lat), Number(fields.lng)) : undefined
    // A city the request names goes before the position, so a visitor can look at another city
    // than the one nearby. The first city is the last resort, and the `!` relies on `cities` not
    // being empty.
    const city = named ?? position ?? cities[0]!
    // The city is spread first so that this name and phone replace fields of the same name in it.
    return { ...city, name: '湖畔同城加盟中心', phone: '0571-88886666' }
  },
  '&do=Aidtip': () => ({ status: 0 }),
  '&do=BottomMenu': () => ({ data: bottomMenu }),
  '&do=TempId': ({ fields }) =>
    fields.temp_type
      ? []
      : [
          { temp_id: 'order', title: '订单通知', content: '付款、发货和核销结果' },
          { temp_id: 'message', title: '私信提醒', content: '街坊和商家给您的留言' },
          { temp_id: 'coupon', title: '优惠到期提醒', content: '红包和优惠券到期前一天' }
        ],
  '&do=SetFromId': () => ({}),
  '&p=Im&do=getAXBmobile': call => {
    // Members without a number of their own are refused before any number is returned.
    if (!call.member().mobile) throw refuse('未绑定手机号')
    return { mobile: call.fields.telPhone }
  }
})
