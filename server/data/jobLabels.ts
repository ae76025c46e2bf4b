/** Labels of jobs and résumés. A label's id is its position, starting at 1. */
export const jobLabels = {
  education: ['初中', '高中 / 中专', '大专', '本科', '硕士及以上', '不限'],
  welfare: [
    '五险一金',
    '包吃',
    '包住',
    '年终奖',
    '带薪年假',
    '月休 6 天',
    '节日福利',
    '师傅带教',
    '免费培训',
    '时间自由',
    '晋升快',
    '交通补贴'
  ],
  experience: ['应届生', '1 年以下', '1-3 年', '3-5 年', '5-10 年', '10 年以上', '不限']
}

const kinds = [jobLabels.education, jobLabels.welfare, jobLabels.experience]
export const labelsOf = (type: unknown) => (kinds[Number(type) - 1] ?? []).map((title, index) => ({ id: String(index + 1), title }))
export const labelTitle = (labels: string[], id: unknown) => labels[Number(id) - 1] ?? ''
