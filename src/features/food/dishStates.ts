import type { Id } from '@/app/wire'

/** The states of a dish, as tabs of the merchant's list. */
export const dishStates = [
  { value: 2, text: '出售中' },
  { value: 4, text: '已下架' },
  { value: 5, text: '审核中' },
  { value: 8, text: '回收站' }
]

const changes: { text: string; icon: string; to: number; from: number[] }[] = [
  { text: '上架', icon: 'upgrade', to: 2, from: [4] },
  { text: '下架', icon: 'down', to: 4, from: [2] },
  { text: '删除', icon: 'delete-o', to: 8, from: [2, 4, 5] }
]
/** The states that a merchant can set. Deleted dishes are restored in the editor. */
export const allowedChanges = (status: Id) => changes.filter(({ from }) => from.includes(Number(status)))
