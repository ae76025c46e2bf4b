/*
 * Keeps the server running for 45 minutes and leaves its address in a file.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { serve } from './phone'
mkdirSync('shots', { recursive: true })
const s = await serve()
writeFileSync('/tmp/rev16a.url', s.url)
setTimeout(() => process.exit(0), 45 * 60000)
