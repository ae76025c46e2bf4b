import type { Spec } from '../orders'

interface Row {
  title: string
  item: { id: string; title: string; thumb?: string; checked?: boolean }[]
}
interface SpecSet {
  rows: Row[]
  specs: (Spec & { specs: string; aloneprice?: string })[]
}

const row = (title: string, first: number, ...titles: string[]): Row => ({
  title,
  item: titles.map((name, index) => ({ id: String(first + index), title: name }))
})
const spec = (specs: string, title: string, price: string, stk: number, aloneprice?: string) => ({
  id: `s${specs}`,
  specs,
  title,
  price,
  stk,
  aloneprice
})

/** Goods that come in several kinds, by their id. */
export const specSets: Record<string, SpecSet> = {
  104: {
    rows: [row('温度', 11, '少冰', '去冰', '热')],
    specs: [spec('11', '少冰', '15.80', 90), spec('12', '去冰', '15.80', 60), spec('13', '热', '16.80', 50)]
  },
  302: {
    rows: [row('尺寸', 21, '6 寸', '8 寸'), row('口味', 31, '草莓', '巧克力')],
    specs: [
      spec('21_31', '6 寸 草莓', '99.00', 12, '158.00'),
      spec('21_32', '6 寸 巧克力', '99.00', 8, '158.00'),
      spec('22_31', '8 寸 草莓', '139.00', 5, '218.00')
    ]
  }
}
