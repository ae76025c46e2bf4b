interface FormAnswer {
  data: string | string[]
  key: string
}

/** Adds earlier answers to the fields. `answers` is the JSON text that the form sent. */
export function answered<F extends { data: object }>(list: F[], answers = '[]') {
  const before = JSON.parse(answers) as FormAnswer[]
  return list.map((field, key) => ({ ...field, data: { ...field.data, value: before.find(answer => answer.key === String(key))?.data } }))
}

/** The title of the first required field without an answer. */
export const unanswered = (list: { data: { title: string; is_required: string | number } }[], answers?: string) =>
  answered(list, answers).find(({ data }) => Number(data.is_required) && !data.value?.length)?.data.title
