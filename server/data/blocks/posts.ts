/*
 * Exports an empty record that is typed to hold blocks.
 */
import type { Block } from './block'

export const postsBlocks: Record<string, Block> = {}
