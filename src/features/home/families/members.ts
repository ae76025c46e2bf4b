/*
 * Exports a record of member block components by string key, initially empty.
 */
import type { Component } from 'vue'

export const membersBlocks: Record<string, Component> = {}
