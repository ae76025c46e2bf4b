import { picture } from '../pictures'

const homes = ['', '已购房', '有房有贷', '租房']
const cars = ['', '暂未购车', '已购车']

const member = (
  id: string,
  nickname: string,
  icons: string,
  gneder: number,
  age: number,
  area: string,
  work: string,
  [live, travel]: [number, number],
  more: object = {}
) => ({
  id,
  nickname,
  cover: icons && picture(icons, 600, 750),
  gneder,
  age,
  area,
  work,
  live,
  live_text: homes[live],
  travel,
  travel_text: cars[travel],
  marital_status_text: '未婚',
  education_text: '本科',
  distances_text: `${(Number(id) * 1.3).toFixed(1)}km`,
  pv: ((Number(id) * 87) % 900) + 60,
  is_top: 1,
  hideimg: 0,
  video: '',
  ...more
})

export const datingMembers = [
  member('1', '小满', 'woman-teacher+books', 2, 27, '西湖区', '小学老师', [2, 1], { is_top: 2 }),
  member('2', '江边跑步的老李', 'man-technologist+running-shoe', 1, 31, '滨江区', '程序员', [1, 2]),
  member('3', '一只爱喝茶也爱画画的猫小姐', 'woman-artist+cat-face', 2, 29, '拱墅区', '自由插画师', [3, 1]),
  member('4', '阿Ken', 'man-cook+pot-of-food', 1, 33, '上城区', '餐厅主厨', [1, 1], { distances_text: '' }),
  member('5', '白医生', 'woman-health-worker+stethoscope', 2, 30, '余杭区', '牙科医生', [1, 2], { hideimg: 1 }),
  member('6', '大鹏', '', 1, 28, '萧山区', '', [3, 2]),
  member('7', '木木', 'woman-scientist+microscope', 2, 32, '钱塘区', '实验室研究员', [1, 1]),
  member('8', '飞行员小顾', 'man-pilot+airplane', 1, 34, '萧山区', '民航飞行员', [1, 2], { is_top: 2 }),
  member('9', '暖暖', 'woman-singer+microphone', 2, 26, '上城区', '音乐老师', [2, 1]),
  member('10', '陈木匠', 'man-mechanic+hammer-and-wrench', 1, 36, '临平区', '家具设计师', [1, 2]),
  member('11', '小鱼', 'woman-cook+cookie', 2, 28, '拱墅区', '烘焙店主', [3, 1]),
  member('12', '阿哲', 'man-student+books', 1, 25, '钱塘区', '研究生', [2, 1])
]
