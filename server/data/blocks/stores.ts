/*
 * Exports a named collection of blocks that starts out empty.
 */
import type { Block } from './block'

export const storesBlocks: Record<string, Block> = {}
