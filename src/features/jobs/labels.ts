import { ask } from '@/app/request'
import { listOf } from '@/app/wire'
import { labelTypes, type JobLabel } from './jobs'

/** Loads the labels of these kinds. Undefined if any of them fails to load. */
export async function loadLabels<Kind extends keyof typeof labelTypes>(...kinds: Kind[]): Promise<Record<Kind, JobLabel[]> | undefined> {
  const answers = await Promise.all(kinds.map(kind => ask('&p=recruit&do=getLabel', null, { query: { type: labelTypes[kind] } })))
  if (answers.some(answer => !answer)) return undefined
  return Object.fromEntries(kinds.map((kind, at) => [kind, listOf(answers[at]!.data)])) as Record<Kind, JobLabel[]>
}
