import type { Block } from './block'

export const membersBlocks: Record<string, Block> = {}
