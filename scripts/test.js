// Runs the type check, linters, unit tests and end-to-end tests. `npm test -- --quick` leaves out the end-to-end tests.
import { spawn } from 'node:child_process'
import { installBrowser, installPackages, root } from './install.js'

installPackages()
const quick = process.argv.includes('--quick')
if (!quick) await installBrowser()

const steps = {
  types: ['node_modules/vue-tsc/bin/vue-tsc.js', '--noEmit'],
  numbers: ['scripts/textNumbers.js'],
  lint: ['node_modules/eslint/bin/eslint.js', '.', '--max-warnings=0'],
  format: ['node_modules/prettier/bin/prettier.cjs', '--check', '--log-level=warn', '.'],
  units: ['node_modules/vitest/vitest.mjs', 'run'],
  ...(quick ? {} : { journeys: ['node_modules/vitest/vitest.mjs', 'run', '--config', 'vitest.e2e.config.ts'] })
}

/** Runs a step and prints its output at the end. */
const run = ([name, args]) =>
  new Promise(resolve => {
    const started = Date.now()
    const child = spawn(process.execPath, args, { cwd: root, env: { ...process.env, FORCE_COLOR: '0' } })
    let output = ''
    child.stdout.on('data', data => (output += data))
    child.stderr.on('data', data => (output += data))
    child.on('close', code => {
      console.log(`\n${code === 0 ? '✓' : '✗'} ${name} (${((Date.now() - started) / 1000).toFixed(1)} s)\n${output.trimEnd()}`)
      resolve(code === 0)
    })
  })

const results = await Promise.all(Object.entries(steps).map(run))
process.exit(results.every(Boolean) ? 0 : 1)
