/*
 * Exports an empty record meant to map names to blocks.
 */
import type { Block } from './block'

export const goodsBlocks: Record<string, Block> = {}
