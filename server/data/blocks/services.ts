/*
 * Exports a record from name to block, empty at load.
 */
import type { Block } from './block'

export const servicesBlocks: Record<string, Block> = {}
