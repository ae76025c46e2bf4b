/*
 * Exports a record of blocks by name, with no entries.
 */
import type { Block } from './block'

export const listsBlocks: Record<string, Block> = {}
