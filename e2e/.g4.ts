/*
 * Serves the app until killed, leaving its address for .s4.ts and .t4.ts.
 */
import { openPhone, serve } from './phone'
import { writeFileSync } from 'node:fs'
const server = await serve()
writeFileSync('/tmp/g4.url', server.url)
console.log(server.url)
setInterval(() => {}, 1e6)
