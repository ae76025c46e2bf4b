/*
 * Loads a feature's page component on demand: `home/HomePage` stands for
 * `./features/home/HomePage.vue`.
 */
import type { Component } from 'vue'

const files = import.meta.glob<{ default: Component }>('./features/*/*Page.vue')

/**
 * Rejects if no file matches the name.
 */
export const loadPageFile = async (name: string) => (await files[`./features/${name}.vue`]!()).default
