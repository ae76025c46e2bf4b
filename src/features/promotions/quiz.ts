import { isOn, listOf, type Flag, type Id, type List } from '@/app/wire'

export interface QuizPlayer {
  avatar?: string
  nickname?: string
  /** The score. */
  fraction?: Id
  answertime?: string
}

export interface QuizRecord {
  info: {
    title: string
    starttime?: string
    endtime?: string
    bgcolor?: string
    advs?: List<{ thumb: string; link?: string }>
    /** The rules. Unconfirmed: where a server names them otherwise, none are shown. */
    detail?: string | null
  }
  /** The best first. */
  rank?: List<QuizPlayer>
}

export interface QuizQuestion {
  title: string
  /** 1: any number of options may be chosen. */
  multiple?: Flag
  quoption?: List<string>
}

export interface QuestionSet {
  question?: List<QuizQuestion>
  allquesnum?: Id
  /** Seconds that are spent already. */
  countdown?: Id
}

/** The chosen text, or the list of them where several may be chosen. */
export type QuizAnswer = string | string[]

export const emptyAnswers = ({ question }: QuestionSet): QuizAnswer[] => listOf(question).map(({ multiple }) => (isOn(multiple) ? [] : ''))

export const isChosen = (answer: QuizAnswer | undefined, option: string) =>
  Array.isArray(answer) ? answer.includes(option) : answer === option

/** The answer after a tap on an option: one choice gives way to another, several are taken one by one and given back. */
export function choose(answer: QuizAnswer | undefined, option: string): QuizAnswer {
  if (!Array.isArray(answer)) return option
  return answer.includes(option) ? answer.filter(one => one !== option) : [...answer, option]
}

export const letterOf = (index: number) => String.fromCharCode(65 + index)
