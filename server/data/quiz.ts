/*
 * Supplies the fixed content of a city quiz: questions, rules text, an earlier ranking and
 * banners. The rules text says there are five questions and that the faster of two equal scores
 * ranks higher, so it has to change together with the question list and the order of the ranking
 * rows.
 */
import { picture } from '../pictures'

/**
 * Single choice is the number 0 and multiple choice the string '1', so a strict comparison must
 * use the right type.
 */
const question = (title: string, quoption: string[], multiple: 0 | '1' = 0) => ({ title, quoption, multiple })

/** The quiz about the city. */
export const quizQuestions = [
  question('西湖十景里，哪一景要在冬天雪后去看？', ['苏堤春晓', '曲院风荷', '断桥残雪', '柳浪闻莺']),
  question('片儿川的浇头离不开哪几样？', ['雪菜', '笋片', '里脊肉', '紫菜'], '1'),
  question('京杭大运河在杭州的南端标志是哪座桥？', ['拱宸桥', '广济桥', '西泠桥', '长桥']),
  question('从武林门骑车到龙井村，大约几公里？', ['2', '12', '22', '120']),
  question(
    '参加社区旧物交换日时，下面哪些东西可以带去和邻居交换，又不会给志愿者添麻烦？（可以选多个）',
    ['洗干净的童书和玩具', '还能用的小家电', '开封的食品', '九成新的衣服'],
    '1'
  )
]

export const quizRules = '<p>共五题，单选与多选都有。答题时间从点“开始答题”算起，分数相同时用时短的排在前面。</p>'

/** Earlier results, the best first. */
export const quizRanking: [mid: string, score: number, seconds: number][] = [
  ['26', 100, 38],
  ['18', 100, 52],
  ['29', 90, 47],
  ['14', 80, 41],
  ['24', 80, 66],
  ['11', 70, 95],
  ['16', 60, 88],
  ['20', 60, 91]
]

export const quizAdverts = [
  { thumb: picture('books+cityscape+trophy', 750, 360, { title: '城市知识答题', text: '答一答，你有多懂杭州', tone: 0 }), link: '' },
  {
    thumb: picture('teacup-without-handle+herb', 750, 360, { title: '答题小抄', text: '先去头条里找答案', tone: 2 }),
    link: 'pages/mainPages/headline/index'
  }
]
