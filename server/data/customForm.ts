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
