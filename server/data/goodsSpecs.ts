interface Row {
  title: string
  item: { id: string; title: string }[]
}
/** `specs` joins the ids of the options with "_". For group purchases `price` is the team's, and `alone` that of a single buyer. */
type Spec = [specs: string, title: string, price: number, stock: number, alone?: number]

const row = (title: string, first: number, ...titles: string[]): Row => ({
  title,
  item: titles.map((name, index) => ({ id: String(first + index), title: name }))
})

/** Goods with specs, by id. */
export const specSets: Record<string, { rows: Row[]; specs: Spec[] }> = {
  104: {
    rows: [row('温度', 11, '少冰', '去冰', '热')],
    specs: [
      ['11', '少冰', 15.8, 90],
      ['12', '去冰', 15.8, 60],
      ['13', '热', 16.8, 50]
    ]
  },
  302: {
    rows: [row('尺寸', 21, '6 寸', '8 寸'), row('口味', 31, '草莓', '巧克力')],
    specs: [
      ['21_31', '6 寸 草莓', 99, 12, 158],
      ['21_32', '6 寸 巧克力', 99, 8, 158],
      ['22_31', '8 寸 草莓', 139, 5, 218]
    ]
  }
}
