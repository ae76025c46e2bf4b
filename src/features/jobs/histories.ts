import type { StudyEntry, WorkEntry } from './resumes'

interface Field<T> {
  key: keyof T & string
  label: string
  hint: string
  /** A date, or a multi-line text. Default: a single line. */
  is?: 'day' | 'long'
  optional?: boolean
}

interface History<T> {
  title: string
  fields: readonly Field<T>[]
}

const work: History<WorkEntry> = {
  title: '项目经历',
  fields: [
    { key: 'title', label: '项目名称', hint: '请填写项目名称' },
    { key: 'corporate_name', label: '公司名称', hint: '请填写公司名称' },
    { key: 'start_time', label: '开始时间', hint: '请选择项目开始时间', is: 'day' },
    { key: 'end_time', label: '结束时间', hint: '请选择项目结束时间', is: 'day' },
    { key: 'content', label: '项目内容', hint: '请填写项目内容', is: 'long' }
  ]
}
const study: History<StudyEntry> = {
  title: '教育经历',
  fields: [
    { key: 'school', label: '学校名称', hint: '请填写学校名称' },
    { key: 'major', label: '所属专业', hint: '请填写就读专业', optional: true },
    { key: 'start_time', label: '开始时间', hint: '请选择就读时间', is: 'day' },
    { key: 'end_time', label: '结束时间', hint: '请选毕业时间', is: 'day' }
  ]
}

/** Form fields for the past jobs and schools in a resume. */
export const histories = { work, study }
