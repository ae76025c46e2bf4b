/*
 * Creates the members of the city from a short row each, and derives the remaining fields from the
 * mid by arithmetic, so that every start gives the same members. The list is a function rather
 * than a constant: each call builds new objects, and changes to a member or its profile don't leak
 * into the next list.
 */
import { picture } from '../pictures'
import type { Member } from '../world/people'

/**
 * Member 11 shows the arithmetic: mobile 13805711011, joined on 14 December 2024 at 04:00 UTC
 * (months count from 0), and 1903 % 900 + 36 = 139 views. Days run from 3 to 27, so they exist in
 * every month. The default mobile applies only when the argument is left out; an empty string, as
 * for member 3, stays empty. An empty icon likewise gives an empty avatar.
 */
const person = (
  mid: string,
  nickname: string,
  icon: string,
  lat: number,
  lng: number,
  mobile = `1380571${1000 + Number(mid)}`
): Member => ({
  mid,
  mobile,
  password: '123456',
  joined: Date.UTC(2024, Number(mid) % 12, 3 + (Number(mid) % 25), 4),
  views: ((Number(mid) * 173) % 900) + 36,
  nickname,
  avatar: icon && picture(icon, 200, 200, { of: nickname }),
  at: { lat, lng },
  profile: {}
})

/** All members of the city. Each can log in. 林小满 is the demo user. The tests and the story rely on the first three and on 小鱼. */
export const people = (): Member[] => [
  person('1', '林小满', 'woman-office-worker', 30.2768, 120.1265, '13800000000'),
  person('2', '周大树', 'man-farmer', 30.3095, 120.129, '13900000000'),
  person('3', '阿May', 'woman-artist', 30.1925, 120.2003, ''),
  person('11', '湖墅南路老王', 'old-man', 30.2862, 120.1527),
  person('12', '豆豆妈', 'woman', 30.3151, 120.1502),
  person('13', '骑车的阿飞', 'man', 30.2559, 120.1602),
  person('14', '橘子汽水', 'girl', 30.2836, 120.1176),
  person('15', '陈木匠', 'man-beard', 30.3322, 120.1311),
  person('16', '信义坊房东李姐（非中介，价格可以谈，周末都在家）', 'woman-teacher', 30.3049, 120.1418),
  person('17', '小鱼', 'woman-cook', 30.3021, 120.1466, '13700000000'),
  person('18', '滨江程序员', 'man-technologist', 30.2081, 120.2104),
  person('19', '张师傅', 'man-mechanic', 30.2924, 120.1021),
  person('20', '奶茶续命中', 'woman-student', 30.2791, 120.0189),
  person('21', '沈知夏', 'woman-curly-hair', 30.2777, 120.1322),
  person('22', '陆明远', 'man-office-worker', 30.2467, 120.2089),
  person('23', '欧阳慕云·亚历山大', 'woman-technologist', 30.2789, 120.0093),
  person('24', '赵铁柱', '', 30.1847, 120.2601),
  person('25', '白医生', 'woman-health-worker', 30.2575, 120.0437),
  person('26', '何婉清', 'woman-teacher', 30.2893, 120.1087),
  person('27', '司马晴', '', 30.3077, 120.3301),
  person('28', '飞行员小顾', 'man-pilot', 30.1822, 120.2688),
  person('29', '一只爱喝茶也爱画画的猫小姐', 'woman-artist', 30.3018, 120.1247),
  person('30', '阿Ken', 'man-cook', 30.2504, 120.2065),
  person('31', '大鹏', '', 30.1794, 120.2662),
  person('32', '木木', 'woman-scientist', 30.3129, 120.3378),
  person('33', '暖暖', 'woman-singer', 30.2628, 120.1689),
  person('34', '阿哲', 'man-student', 30.3112, 120.3352),
  person('35', '周小川', '', 30.1984, 120.1822),
  person('36', '老郑', 'man-construction-worker', 30.2741, 120.1478),
  person('37', '米粒', 'woman-farmer', 30.2299, 120.1189)
]
