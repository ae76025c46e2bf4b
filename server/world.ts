import type { Member } from './feature'
import { picture } from './pictures'

/** What the features of the local server share. It starts fresh with each run. */
export interface World {
  members: Member[]
  /** Session tokens and whose they are. */
  sessions: Map<string, string>
  nextId(): string
}

export function createWorld(): World {
  let id = 1000
  return {
    members: [
      { mid: '1', mobile: '13800000000', password: '123456', nickname: '林小满', avatar: picture('woman-office-worker', 200, 200) },
      { mid: '2', mobile: '13900000000', password: '123456', nickname: '周大树', avatar: picture('man-farmer', 200, 200) },
      { mid: '3', mobile: '', password: '123456', nickname: '阿May', avatar: picture('woman-artist', 200, 200) }
    ],
    sessions: new Map([['local-token', '1'], ['no-phone-token', '3']]),
    nextId: () => String(++id)
  }
}
