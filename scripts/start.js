/*
 * Installs the packages first, because Vite is one of them, then opens Vite with any further
 * arguments.
 */
import { installPackages, run } from './install.js'

installPackages()
run(process.execPath, ['node_modules/vite/bin/vite.js', '--open', ...process.argv.slice(2)])
