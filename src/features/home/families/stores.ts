/*
 * Exports a record of store block components by string key, initially empty.
 */
import type { Component } from 'vue'

export const storesBlocks: Record<string, Component> = {}
