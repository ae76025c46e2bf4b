/*
 * Exports a record of goods block components by string key, initially empty.
 */
import type { Component } from 'vue'

export const goodsBlocks: Record<string, Component> = {}
