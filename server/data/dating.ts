import { picture } from '../pictures'

const homes = ['', '已购房', '有房有贷', '租房']
const cars = ['', '暂未购车', '已购车']

const profile = (
  id: string,
  mid: string,
  icons: string,
  gneder: 1 | 2,
  age: number,
  work: string,
  [live, travel]: [number, number],
  more: object = {}
) => ({
  id,
  mid,
  cover: icons && picture(icons, 600, 750),
  gneder,
  age,
  work,
  live,
  live_text: homes[live],
  travel,
  travel_text: cars[travel],
  marital_status_text: '未婚',
  education_text: '本科',
  pv: ((Number(id) * 87) % 900) + 60,
  is_top: 1,
  hideimg: 0,
  video: '',
  ...more
})

/** Who looks for somebody. Names, homes and distances are those of the people themselves. */
export const datingProfiles = [
  profile('1', '26', 'woman-teacher+books', 2, 27, '小学老师', [2, 1], { is_top: 2 }),
  profile('2', '18', 'man-technologist+running-shoe', 1, 31, '程序员', [1, 2]),
  profile('3', '29', 'woman-artist+cat-face', 2, 29, '自由插画师', [3, 1]),
  profile('4', '30', 'man-cook+pot-of-food', 1, 33, '餐厅主厨', [1, 1]),
  profile('5', '25', 'woman-health-worker+stethoscope', 2, 30, '牙科医生', [1, 2], { hideimg: 1 }),
  profile('6', '31', '', 1, 28, '', [3, 2]),
  profile('7', '32', 'woman-scientist+microscope', 2, 32, '实验室研究员', [1, 1]),
  profile('8', '28', 'man-pilot+airplane', 1, 34, '民航飞行员', [1, 2], { is_top: 2 }),
  profile('9', '33', 'woman-singer+microphone', 2, 26, '音乐老师', [2, 1]),
  profile('10', '15', 'man-beard+hammer-and-wrench', 1, 36, '家具设计师', [1, 2]),
  profile('11', '17', 'woman-cook+cookie', 2, 28, '烘焙店店员', [3, 1]),
  profile('12', '34', 'man-student+books', 1, 25, '研究生', [2, 1])
]
