/*
 * Hands `testEditors` a table of edit forms, one entry per form. Each entry pairs the address of a
 * page, mostly with the id of a record in its query, with a name under `saves`, and some add
 * `unkept` or `bound`. Most ids are written out, but three are looked up in `city` while this
 * module loads, so the data must hold matching records before the table is built.
 */
import { city, testEditors } from './testEditors'

/**
 * Finds the first shown listing of a kind by member '1'. `mid` is text here, so the number 1
 * wouldn't match. Without such a listing, `.id` throws while the table is built, and no form in it
 * gets tested.
 */
const own = (wanted: string) => city.listings.find(({ kind, by, state }) => kind === wanted && by?.mid === '1' && state === 'shown')!.id
/**
 * Takes the first errand that member '1' has ordered with status 0, which is compared as a number,
 * unlike `mid`. If there is none, loading stops here, before `testEditors` is called.
 */
const errand = city.orders.find(({ errand, buyer, status }) => errand && buyer.mid === '1' && status === 0)!.id

/** The forms with which members edit what they have published, and their own data. */
testEditors({
  'member profile': {
    page: 'pages/subPages2/userInfo/userInfo',
    saves: 'setUserInfo',
    unkept: ['银行卡账号', '支付宝账号']
  },
  // The only address is always the default.
  address: {
    page: 'pages/subPages/receivingAddress/addReceivingAddress/addReceivingAddress?id=1&addrecetype=0',
    saves: 'saveAddress',
    unkept: true,
    bound: { 设为默认地址: true }
  },
  'address of a parcel': {
    page: 'pages/subPages/receivingAddress/addReceivingAddress/addReceivingAddress?id=4&addrecetype=1',
    saves: 'saveAddress',
    unkept: true
  },
  post: { page: 'pages/subPages/postRelease/postRelease?id=23', saves: 'release' },
  'post with an item for sale': { page: 'pages/subPages/postRelease/postRelease?id=27', saves: 'release' },
  // A job without an address keeps the former one.
  'part-time job': {
    page: 'pages/subPages2/hirePlatform/postRecruitment/postRecruitment?id=16',
    saves: 'editRecruit',
    bound: { 详细地址: ['emptied'] }
  },
  'full-time job': {
    page: 'pages/subPages2/hirePlatform/postRecruitment/postRecruitment?id=1',
    saves: 'editRecruit',
    bound: { 详细地址: ['emptied'] }
  },
  resume: { page: 'pages/subPages2/hirePlatform/addResume/addResume', saves: 'editResume' },
  'dating profile': { page: 'pages/subPages2/blindDate/form/userInfo', saves: 'editMember' },
  'dating moment': { page: `pages/subPages2/blindDate/dynamics/edit?id=${own('moment')}`, saves: 'dynamicEdit' },
  matchmaker: { page: `pages/subPages2/blindDate/form/matchmakerApply?id=${own('matchmaker')}`, saves: 'applyMatchmaker' },
  'request for a home service': { page: 'pages/subPages2/homemaking/postDemand/postDemand?id=4', saves: 'editDemandApi' },
  'home service': { page: 'pages/subPages2/homemaking/pubService/pubService?id=9&type=2', saves: 'editServiceApi' },
  'provider of home services': { page: 'pages/subPages2/homemaking/serviceIn/serviceIn?id=54', saves: 'editArtificerApi' },
  trip: { page: 'pages/subPages2/hitchRide/hitchSchedule/hitchSchedule?id=19', saves: 'editRoute' },
  errand: { page: `pagesA/Sendexpress/AgentDetails/AgentDetails?id=${errand}`, saves: 'demandApi' },
  rider: { page: 'pagesA/Sendexpress/Riderinfo/Riderinfo', saves: 'postRiderInfo', unkept: ['身份证号'] },
  'directory entry': { page: 'pages/subPages2/phoneBook/enterForm/enterForm?id=514', saves: 'pageSettlement' },
  'business card': { page: 'pages/subPages/businesscard/formcard/editformcard?id=6', saves: 'createCityCardApi' }
})
