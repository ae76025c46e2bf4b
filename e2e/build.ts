import { build } from 'vite'

/** The journeys walk through the built app, as users get it. */
export default async function setup() {
  await build({ mode: 'demo', logLevel: 'error', build: { outDir: 'node_modules/.demo' } })
}
