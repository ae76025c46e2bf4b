// Installs missing packages, and a browser for the end-to-end tests. Uses only Node's own modules, because it runs before `npm ci`.
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = fileURLToPath(new URL('..', import.meta.url))

const stop = line => {
  console.error(line)
  process.exit(1)
}

/** Runs a command in the project and ends the script when it fails. */
export function run(command, args, options = {}) {
  const { status } = spawnSync(command, args, { cwd: root, stdio: 'inherit', ...options })
  if (status !== 0) process.exit(status ?? 1)
}

export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  const isSupported = major >= 24 || (major === 22 && minor >= 13) || (major === 20 && minor >= 19)
  if (!isSupported) stop(`Tovimo needs Node 20.19, 22.13, 24 or newer; this is ${process.version}.`)
  const lock = readFileSync(join(root, 'package-lock.json'), 'utf8')
  const stamp = join(root, 'node_modules', '.installed-lock')
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return
  console.log('Installing packages …')
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], { shell: process.platform === 'win32' })
  writeFileSync(stamp, lock)
}

const onPath = name => (process.env.PATH ?? '').split(delimiter).some(folder => existsSync(join(folder, name)))

/** On macOS and Windows, Chrome isn't on the PATH, but Playwright knows where it is installed. */
async function hasChrome() {
  const { chromium } = await import('playwright-core')
  return chromium.launch({ channel: 'chrome' }).then(
    browser => browser.close().then(() => true),
    () => false
  )
}

export async function installBrowser() {
  if (process.env.CHROMIUM || ['chromium', 'chromium-browser', 'google-chrome'].some(onPath) || (await hasChrome())) return
  if (process.getuid?.() !== 0 || !onPath('apt-get'))
    stop('The browser journeys need Chrome or Chromium: install it, or name its path in CHROMIUM.')
  console.log('Installing Chromium …')
  run('apt-get', ['update', '-qq'], { stdio: ['ignore', 'ignore', 'inherit'] })
  run('apt-get', ['install', '-y', '-qq', 'chromium', 'fonts-noto-cjk', 'fonts-noto-color-emoji'], {
    stdio: ['ignore', 'ignore', 'inherit']
  })
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  installPackages()
  if (process.argv.includes('--browser')) await installBrowser()
}
