/*
 * Exports a record of service block components by string key, initially empty.
 */
import type { Component } from 'vue'

export const servicesBlocks: Record<string, Component> = {}
