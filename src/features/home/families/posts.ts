/*
 * Exports a record of post block components by string key, initially empty.
 */
import type { Component } from 'vue'

export const postsBlocks: Record<string, Component> = {}
