/*
 * Supplies the questions asked at attestation and puts finished papers into a world. certifyCity
 * works through two local helpers, one for members and one for stores, which look up an existing
 * record and write papers and the certified flag onto it. It changes the world it is given and
 * returns nothing, so the members, stores and applicants must already be there.
 */
import { picture } from '../pictures'
import type { World } from '../world'
import type { Papers } from '../world/attestations'
import { memberOf } from '../world/people'

/** Deposits to choose from, in cents. */
export const deposits = { person: [20000], store: [50000, 100000, 200000] }

/**
 * The id of a list entry names the kind of field and may repeat, as img does. is_required occurs
 * as 1, '1' and 0, so a strict comparison with one type misses some fields.
 */
interface AskedForm {
  diyformid: string
  list: { id: string; data: { title: string; is_required: string | number; [more: string]: string | number | string[] } }[]
}

/**
 * Splits at single spaces, so an option cannot contain one itself.
 */
const options = (text: string) => text.split(' ')

/** The operator's additional questions for people. The form has a field of every kind. */
export const personForm: AskedForm = {
  diyformid: '12',
  list: [
    { id: 'text', data: { title: '紧急联系人', is_required: 1, placeholder: '请填写姓名', length: '10' } },
    { id: 'select', data: { title: '职业', is_required: '1', options: options('上班族 自由职业 个体经营 学生 退休') } },
    {
      id: 'checkbox',
      data: { title: '认证后想做什么', is_required: 1, tipdetail: '可以选择多项', options: options('发布信息 上门服务 顺风车 出租房屋') }
    },
    { id: 'img', data: { title: '手持身份证照片', is_required: 1, tipdetail: '请露出面部和证件上的文字', number: '1' } },
    { id: 'img', data: { title: '其他证明', is_required: 0, tipdetail: '例如健康证、驾驶证', number: '3' } },
    {
      id: 'datetime',
      data: {
        title: '身份证有效期',
        is_required: 0,
        type: '1',
        start_time_stamp: '1577808000',
        end_time_stamp: '2209996800',
        start_time: '2020-01-01T00:00:00',
        end_time: '2040-01-13T00:00:00'
      }
    },
    { id: 'city', data: { title: '常住地区', is_required: 1, province: 'true', city: 'true', area: 'true' } },
    { id: 'time', data: { title: '方便接听电话的时间', is_required: 0, type: '0' } },
    { id: 'textarea', data: { title: '补充说明', is_required: 0, placeholder: '还有什么想告诉审核人员的', length: '200', height: '180' } }
  ]
}

export const storeForm: AskedForm = {
  diyformid: '13',
  list: [
    { id: 'select', data: { title: '主体类型', is_required: 1, options: options('个体工商户 有限责任公司 农民专业合作社') } },
    { id: 'img', data: { title: '门头照片', is_required: 0, tipdetail: '请拍下完整的招牌', number: '3' } }
  ]
}

/**
 * Front and back of the card, in one array that the papers of the members below share. Changing it
 * in place would change them all.
 */
const idCard = ['正面', '反面'].map(text => picture('identification-card', 640, 400, { title: '身份证', text }))
const licence = [picture('page-facing-up+check-mark-button', 640, 400, { title: '营业执照' })]

/** Gives members and stores their attestations and deposits. */
export function certifyCity(world: World) {
  const person = (mid: string, name: string, cardnum: string, more: Partial<Papers> = {}, deposit = false) => {
    const member = memberOf(world, mid)!
    // more comes last and can replace the state. certified is then read from the merged papers, so
    // member 17, who is refused, ends up with certified false.
    const papers: Papers = { state: 'passed', name, cardnum, phone: member.mobile, pic: idCard, ...more }
    Object.assign(member, { papers, certified: papers.state === 'passed', deposit })
  }
  person('1', '林小满', '330106199603124528')
  person('2', '周大树', '330105198107090019', {}, true)
  person('12', '沈佳', '330105199011230047')
  person('13', '陈飞', '330102199405170011', {}, true)
  person('17', '余小鱼', '330103199908080022', { state: 'refused', reason: '身份证反面照片反光，看不清有效期，请在光线均匀的地方重新拍摄' })

  const store = (sid: string, name: string, more: Partial<Papers> = {}) => {
    const papers: Papers = { state: 'passed', name, cardnum: '92330105MA2CC0N53X', phone: '0571-86666602', pic: licence, ...more }
    // Searches the stores first, then the applicants. A sid found in neither makes Object.assign
    // throw, because its target is undefined.
    const owned = [...world.stores, ...world.applicants].find(one => one.sid === sid)!
    Object.assign(owned, { papers, certified: papers.state === 'passed' })
  }
  store('2', '杭州市拱墅区麦田与小满手工烘焙食品经营部（个体工商户）')
  store('32', '杭州麦田咖啡餐饮管理有限公司', { state: 'review' })
  store('33', '小满花车', { state: 'refused', reason: '营业执照照片模糊，看不清注册号，请重新拍摄原件' })
}
