import { build } from 'vite'

/** Where the built app for the journeys goes. Journeys that run side by side each name a folder of their own. */
export const demoFolder = process.env.DEMO_DIR ?? 'node_modules/.demo'

/** The journeys walk through the built app, as users get it. */
export default async function setup() {
  // The test runner's own setting would make it a build for development.
  const { NODE_ENV } = process.env
  process.env.NODE_ENV = 'production'
  await build({ mode: 'demo', logLevel: 'error', build: { outDir: demoFolder } })
  process.env.NODE_ENV = NODE_ENV
}
