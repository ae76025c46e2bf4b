/** A form as the operator designs it, with a field of every kind. */
export const customForm = {
  diyformid: '12',
  list: [
    { id: 'text', data: { title: '联系人', is_required: 1, placeholder: '请填写真实姓名', length: '10' } },
    { id: 'select', data: { title: '到店方式', is_required: '1', options: ['自己到店', '需要接送', '视频沟通'] } },
    {
      id: 'checkbox',
      data: {
        title: '您感兴趣的服务',
        is_required: 1,
        tipdetail: '可以选择多项',
        options: ['老房翻新', '全屋定制', '水电改造', '软装搭配']
      }
    },
    { id: 'img', data: { title: '户型图', is_required: 1, tipdetail: '请上传清晰的平面图', number: '1' } },
    { id: 'img', data: { title: '现场照片', is_required: 0, number: '3' } },
    { id: 'time', data: { title: '量房时间', is_required: 1, type: '0', time_stamp: '1767229200', datetime_local: '2026-01-01T09:00:00' } },
    {
      id: 'datetime',
      data: {
        title: '计划施工时间',
        is_required: 0,
        type: '1',
        start_time_stamp: '1769904000',
        end_time_stamp: '1777507200',
        start_time: '2026-02-01T08:00:00',
        end_time: '2026-04-30T08:00:00'
      }
    },
    { id: 'city', data: { title: '房屋所在地区', is_required: 1, province: 'true', city: 'true', area: 'true' } },
    {
      id: 'textarea',
      data: { title: '其他要求', is_required: 0, placeholder: '例如预算、风格、家里有没有老人和小孩', length: '200', height: '180' }
    }
  ]
}

interface FormAnswer {
  data: string | string[]
  key: string
}

/** The fields with what was answered before, from the JSON that the form sends. */
export function answered<F extends { data: object }>(list: F[], answers = '[]') {
  const before = JSON.parse(answers) as FormAnswer[]
  return list.map((field, key) => ({ ...field, data: { ...field.data, value: before.find(answer => answer.key === String(key))?.data } }))
}

/** The title of the first field that needs an answer and has none. */
export const unanswered = (list: { data: { title: string; is_required: string | number } }[], answers?: string) =>
  answered(list, answers).find(({ data }) => Number(data.is_required) && !data.value?.length)?.data.title
