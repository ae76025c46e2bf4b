/*
 * Serves the app, prints its address and stays alive through an idle timer.
 */
import { serve } from './phone'
const s = await serve()
console.log(s.url)
setInterval(() => {}, 1e6)
