/*
 * Describes how publishing works for each category of posts: the look of the category, its form
 * settings, its fee and its special fields. The settings are kept as one full set of defaults plus
 * the differences of each first-level category, and wantedIn joins the two. The looks, changes and
 * special forms are all keyed by first-level id, whereas memberCategories holds a second-level
 * one.
 */
import type { PostFormSettings } from '@/features/posts/postForm'
import type { Served } from '../feature'
import { picture } from '../pictures'

interface CategoryLook {
  img: string
  color: string
  /** Opens this link instead of the form. */
  url?: string
}

/** How the publishing page shows the categories. */
export const categoryLooks: Record<string, CategoryLook> = {
  1: { img: picture('package', 200, 200, { tone: 1 }), color: '#1F2329' },
  2: { img: picture('house-with-garden', 200, 200, { tone: 2 }), color: '#1F2329' },
  3: { img: picture('oncoming-automobile', 200, 200, { tone: 3 }), color: '#1F2329' },
  4: { img: picture('dog-face', 200, 200, { tone: 7 }), color: '#1F2329' },
  5: { img: picture('handshake', 200, 200, { tone: 6 }), color: '#1F2329' },
  6: { img: picture('steaming-bowl', 200, 200, { tone: 0 }), color: '#D62B0D' },
  7: {
    img: picture('briefcase', 200, 200, { tone: 4 }),
    color: '#1F2329',
    url: 'pages/subPages2/hirePlatform/postRecruitment/postRecruitment'
  }
}

/** Categories that only card holders can publish in. */
export const memberCategories = ['22']

/**
 * diyform is excluded from the type, so wantedIn doesn't deliver it; the special fields are kept
 * apart in categoryForms.
 */
interface Wanted extends Omit<Served<PostFormSettings>, 'diyform'> {
  /** Points and yuan for a post. A post without a fee is free. */
  fee?: { credit: number; price: string }
}

/**
 * Applies wherever a category changes nothing, as for category 7. It has no fee, so posts are free
 * unless a change adds one; only category 2 does.
 */
const usual: Wanted = {
  set: {
    locastatus: '1',
    mobileSwitch: '1',
    hidetel: '0',
    hidecontacts: '0',
    hidetitle: '0',
    anonyswitch: 1,
    hideaudio: 0,
    linkinfo: 0,
    contenttip: '说说您要发布的信息，写得越具体，街坊越容易找到您',
    hideimg: 0,
    hidevideo: 0,
    linkstatus: '1',
    transfer: 0,
    wxapptip: '0',
    tempId: ''
  },
  diyinfo: [],
  label: [],
  orderlist: ['nrmsorder', 'imgorder', 'qtxxorder', 'txxxorder', 'qxzorder'].map(key => ({ key }))
}

/**
 * Give only what differs. Entries within set are merged one by one, but a label or diyinfo given
 * here replaces the usual one as a whole.
 */
const changes: Record<string, Wanted> = {
  1: {
    set: { transfer: 1, linkstatus: '0', contenttip: '品牌型号、新旧程度、入手渠道、转手原因……' },
    label: ['九成新', '几乎全新', '自提', '可小刀', '包邮', '送货上门', '当面验机']
  },
  2: {
    set: { locastatus: '2', anonyswitch: 0, linkstatus: '0', contenttip: '小区、楼层、租金和付款方式，周边有什么' },
    diyinfo: { nrmstitle: '房源描述', imgtitle: '上传实拍图', qtxxtitle: '房源信息' },
    label: ['近地铁', '拎包入住', '南向', '可养宠', '民用水电', '押一付三'],
    fee: { credit: 50, price: '5.00' }
  },
  3: { set: { locastatus: '0', hidevideo: 1, linkstatus: '0', contenttip: '出发时间、起点和终点、空几个座位' } },
  4: { label: ['免费领养', '已驱虫', '已绝育', '急', '重谢'] },
  5: { label: ['急', '有偿', '当面感谢'] },
  6: { label: ['周末', '新手友好', 'AA', '新鲜出炉', '夜市', '治愈'] }
}

/** Special forms, by first-level category. */
export const categoryForms: Partial<Record<string, { id: string; data: { title: string; [more: string]: string | number | string[] } }[]>> =
  {
    2: [
      { id: 'text', data: { title: '面积', is_required: 1, placeholder: '例如 46 平方米', length: '20' } },
      { id: 'select', data: { title: '朝向', is_required: 1, options: ['南', '东', '西', '北', '南北通透'] } },
      { id: 'checkbox', data: { title: '配套', is_required: 0, options: ['洗衣机', '冰箱', '空调', '宽带', '电梯', '车位'] } },
      { id: 'img', data: { title: '户型图', is_required: 0, number: '1' } },
      { id: 'textarea', data: { title: '看房时间', is_required: 0, placeholder: '例如工作日晚上、周末全天', length: '100', height: '120' } }
    ]
  }

/** The platform's requirements for a post in a category. */
export function wantedIn(category: string) {
  // The first character is the parent's id, so '21' and '22' both use the changes of '2'. An empty
  // category finds none and gets the usual settings.
  const change = changes[category[0] ?? ''] ?? {}
  // set needs its own merge, because the outer spread would replace it entirely: '21' takes
  // locastatus '2' from the change and still keeps mobileSwitch '1' from the usual set. The other
  // arrays are handed out as they are, not copied, so callers must not edit them.
  return { ...usual, ...change, set: { ...usual.set, ...change.set } }
}
