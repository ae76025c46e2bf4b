/** Industries, their branches and the positions in them. */
const trades: Record<string, Record<string, string[]>> = {
  餐饮: {
    后厨: ['厨师长', '炒锅师傅', '切配', '面点师', '裱花师', '后厨学徒'],
    前厅: ['店长', '服务员', '收银员', '传菜员'],
    饮品: ['咖啡师', '奶茶师']
  },
  零售: { 门店: ['导购', '理货员', '看店'], 配送: ['骑手', '货车司机'] },
  生活服务: {
    家政: ['保洁员', '月嫂', '接送和陪伴'],
    宠物: ['宠物医生', '宠物美容师', '宠物陪伴'],
    维修: ['汽修技师', '电工', '设备维护与保养工程师']
  },
  教育培训: { 授课: ['烘焙讲师', '音乐老师', '作业辅导'], 教务: ['课程顾问', '班主任'] },
  运动健身: { 教练: ['健身教练', '瑜伽老师', '攀岩教练'], 场馆: ['前台接待', '会籍顾问'] },
  互联网: { 技术: ['前端工程师', '后端工程师', '测试工程师'], 运营: ['内容运营', '新媒体运营', '用户运营', '客服'] },
  行政和市场: { 行政: ['行政专员', '人事专员'], 市场: ['活动策划', '平面设计'] }
}

interface TradeNode {
  id: string
  title: string
}

/**
 * Ids are one-based positions in the lists, joined with hyphens: 切配 is third in the first branch
 * of the first industry, so it gets `1-1-3`. Inserting an entry therefore shifts the ids of those
 * after it.
 */
const numbered = (titles: string[], above = ''): TradeNode[] => titles.map((title, index) => ({ id: `${above}${index + 1}`, title }))
const branches = numbered(Object.keys(trades)).flatMap(industry =>
  numbered(Object.keys(trades[industry.title]!), `${industry.id}-`).map(branch => ({ industry, branch }))
)
/**
 * Keeps the ancestors beside the position, so `industries` can filter by branch id and `pathTo`
 * can return all three levels without taking an id apart.
 */
const paths = branches.flatMap(({ industry, branch }) =>
  numbered(trades[industry.title]![branch.title]!, `${branch.id}-`).map(position => [industry, branch, position] as const)
)

/** The entries of one level below `pid`. */
export function industries(level: number, pid = ''): TradeNode[] {
  // Level 1 ignores `pid`. A level other than 1 or 2 falls through to the positions, and an
  // unknown `pid` gives an empty list.
  if (level === 1) return numbered(Object.keys(trades))
  if (level === 2) return branches.filter(({ industry }) => industry.id === pid).map(({ branch }) => branch)
  return paths.filter(([, branch]) => branch.id === pid).map(([, , position]) => position)
}

/** The industry, branch and position of a position's id or name. */
export const pathTo = (wanted: unknown) => paths.find(([, , { id, title }]) => id === wanted || title === wanted)
