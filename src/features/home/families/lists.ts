/*
 * Exports a record of list block components by string key, initially empty.
 */
import type { Component } from 'vue'

export const listsBlocks: Record<string, Component> = {}
