import { isOn, listOf, type Flag, type Id, type List } from '@/app/wire'

export interface QuizPlayer {
  avatar?: string
  nickname?: string
  /** Score. */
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
    /** The rules. The field name is unconfirmed. Without the field, no rules are shown. */
    detail?: string | null
  }
  /** Sorted by rank. */
  rank?: List<QuizPlayer>
}

interface QuizQuestion {
  title: string
  /** 1: multiple choice. */
  multiple?: Flag
  quoption?: List<string>
}

export interface QuestionSet {
  question?: List<QuizQuestion>
  allquesnum?: Id
  /** Seconds already spent. */
  countdown?: Id
}

/** The chosen option, or a list of options for multiple choice. */
type QuizAnswer = string | string[]

export const emptyAnswers = ({ question }: QuestionSet): QuizAnswer[] => listOf(question).map(({ multiple }) => (isOn(multiple) ? [] : ''))

export const isChosen = (answer: QuizAnswer | undefined, option: string) =>
  Array.isArray(answer) ? answer.includes(option) : answer === option

/** The answer after a tap on an option. In multiple choice, a second tap deselects the option. */
export function choose(answer: QuizAnswer | undefined, option: string): QuizAnswer {
  if (!Array.isArray(answer)) return option
  return answer.includes(option) ? answer.filter(one => one !== option) : [...answer, option]
}

export const optionLetter = (index: number) => String.fromCharCode(65 + index)
