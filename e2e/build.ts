import { build } from 'vite'

/** Output folder of the app built for the journeys. Parallel test runs need a folder each. */
export const demoFolder = process.env.DEMO_DIR ?? 'node_modules/.demo'

/** Builds the app, so that the journeys test what users get. */
export default async function setup() {
  // The test runner sets NODE_ENV to "test", which would produce a development build.
  const { NODE_ENV } = process.env
  process.env.NODE_ENV = 'production'
  await build({ mode: 'demo', logLevel: 'error', build: { outDir: demoFolder } })
  process.env.NODE_ENV = NODE_ENV
}
