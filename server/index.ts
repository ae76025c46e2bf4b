/*
 * Runs the local server: one script address takes the app's actions, and further routes deliver
 * pictures, sounds, videos, uploads and payments. A request's query and body become one set of
 * fields, its action is looked up by name, and the result or a thrown `Reply` becomes the JSON
 * answer. All routes of a server share one `world`, and `passTime` brings it up to date before an
 * action or a payment touches it. The first import runs for its effect before the other modules
 * load, so it must stay first.
 */
import './timeZone'
import { readFile } from 'node:fs/promises'
import { Hono, type Context } from 'hono'
import { features } from './features'
import { Reply, type Actions, type Call, type Fields } from './feature'
import { drawAddonImage } from './addonImages'
import { createCity } from './data/city'
import { musicBox } from './music'
import { drawPicture } from './pictures'
import { drawPoster } from './posters'
import { createUploads } from './uploads'
import { placeOf } from './world/places'
import { storeOfClerk } from './world/stores'
import { passTime } from './world/deadlines'

const SCRIPT = '/addons/norvak_velquorin/core/common/uniapp.php'

/** Adds the server's origin to addresses, because the app may run on another host. */
const inFull = (text: string, origin: string) => text.replace(/(?<=["'(,])\/addons\//g, `${origin}/addons/`)
/**
 * Undoes `inFull` for text that the app sends back, so that stored addresses carry no host.
 * `inFull` needs a quote, bracket or comma before the path, which keeps it from adding an origin
 * twice.
 */
const inShort = (text: string, origin: string) => text.replaceAll(`${origin}/addons/`, '/addons/')

/** Fields that the server itself reads. Actions don't get them, because some actions store all fields of a form. */
const OF_EVERY_REQUEST = ['i', 'p', 'do', 'token', 'aid', 'wxapp_id', 'source']

/** Reads `key[0]=…` and `key[name]=…` back into records. */
function readFields(pairs: Iterable<[string, unknown]>): Fields {
  // Without a prototype, a field called `constructor` or `__proto__` is plain data like any other.
  const fields: Fields = Object.create(null)
  for (const [name, value] of pairs) {
    // `a[0][name]` splits into a, 0, an empty piece, name and an empty piece; the filter leaves a,
    // 0, name. `img[]` becomes just `img`.
    const keys = name.split(/\[([^\]]*)\]/).filter((key, index) => index === 0 || key)
    let place = fields
    for (const key of keys.slice(0, -1)) place = place[key] ??= Object.create(null)
    place[keys[keys.length - 1]!] = value
  }
  return fields
}

/** Merges the actions of all features. Refuses duplicate names. */
export function collectActions(parts: Actions[]): Actions {
  // The names looked up here come from requests. Without a prototype, a name such as `toString`
  // finds nothing.
  const actions: Actions = Object.create(null)
  for (const [name, action] of parts.flatMap(part => Object.entries(part))) {
    if (actions[name]) throw new Error(`The action ${name} is declared twice.`)
    actions[name] = action
  }
  return actions
}

/** Many servers send all numbers as text. */
const asText = (key: string, value: unknown) => (typeof value === 'number' && key !== 'errno' ? String(value) : value)

/** Creates the local platform server. Its state lasts as long as the process. */
export function createServer({ sendsText = false, world = createCity() } = {}): Hono {
  // With undefined, `JSON.stringify` leaves numbers as they are. `asText` spares `errno`, which
  // stays a number in both modes.
  const figures = sendsText ? asText : undefined
  const actions = collectActions(features.map(feature => feature(world)))
  const uploads = createUploads()
  const server = new Hono()

  async function answer({ req }: Context): Promise<Reply> {
    const { p, do: action, ...query } = req.query()
    // With `all`, a key that is sent several times arrives as an array instead of its last value.
    const body = req.method === 'POST' ? await req.parseBody({ all: true }) : {}
    // Some requests name their action in the body.
    const [plugin, verb = ''] = action === undefined ? [body.p, body.do] : [p, action]
    // Without a plugin the name is only the verb's part, as in `&do=uploadFiles`.
    const name = `${plugin ? `&p=${plugin as string}` : ''}&do=${verb as string}`
    const { origin } = new URL(req.url)
    // The body wins when the query has the same key.
    const sent: Fields = { ...query, ...body }
    const { token, aid } = sent
    for (const name of OF_EVERY_REQUEST) delete sent[name]
    // Only text is shortened; files and arrays pass unchanged.
    const fields = readFields(Object.entries(sent).map(([key, value]) => [key, typeof value === 'string' ? inShort(value, origin) : value]))
    // Deadlines that are due take effect first, so the action sees the world as of now.
    passTime(world)
    const call: Call = {
      fields,
      origin,
      aid: String(aid ?? ''),
      at: placeOf(fields),
      isGuest: !token,
      // Returns undefined for a guest, for actions that work without an account. `member` builds
      // on it and refuses instead.
      visitor() {
        const member = world.sessions.get(token)
        if (member) member.played = true
        return member
      },
      member(needs) {
        const member = call.visitor()
        if (!member) throw new Reply({ errno: call.isGuest ? 5 : 2, message: '请先登录', data: {} })
        if (needs?.phone && !member.mobile) throw new Reply({ errno: 1, message: '未绑定手机号', data: {} })
        return member
      },
      // Looks up the store only when an action asks for it, and requires a member first.
      store: roles => storeOfClerk(world, call.member(), fields.storeid || fields.sid, roles)
    }
    try {
      // Uploads are answered here because they need the raw body with its files, not the fields.
      if (name === '&do=uploadFiles') return new Reply({ errno: 0, message: '', data: uploads.take(body, origin) })
      if (!actions[name]) return new Reply({ errno: 1, message: `本地演示服务器没有这个功能：${name}`, data: {} })
      const result = await actions[name](call)
      return result instanceof Reply ? result : new Reply({ errno: 0, message: '', data: result ?? {} })
    } catch (error) {
      // A refusal is thrown as a `Reply` and is a normal answer. Anything else is a failure, which
      // is logged and answered in general words.
      if (error instanceof Reply) return error
      console.error(name, error)
      return new Reply({ errno: 1, message: '本地演示服务器出错了', data: {} })
    }
  }
  server.on(['GET', 'POST'], SCRIPT, async context => {
    const { body } = await answer(context)
    const text = inFull(JSON.stringify(body, figures), new URL(context.req.url).origin)
    return context.body(text, 200, { 'content-type': 'application/json' })
  })

  // The policy matters when a drawing is opened as a page of its own: scripts and outside
  // resources are blocked, inline styles still work.
  const svg = (drawing: string | undefined) =>
    drawing
      ? new Response(drawing, {
          headers: {
            'content-type': 'image/svg+xml',
            'cache-control': 'max-age=3600',
            'content-security-policy': "default-src 'none'; style-src 'unsafe-inline'"
          }
        })
      : new Response('not found', { status: 404 })

  /** The app's test payment sheet calls this in place of a payment service. */
  server.post('/addons/payments/:tid', ({ req, json }) => {
    // A deadline that has passed counts before the payment that arrives after it.
    passTime(world)
    const paid = world.payments.get(req.param('tid'))
    paid?.()
    return json({ paid: !!paid }, paid ? 200 : 404)
  })

  server.get('/addons/pictures/*', ({ req }) => {
    const { pathname, searchParams } = new URL(req.url)
    return svg(drawPicture(decodeURIComponent(pathname.slice('/addons/pictures/'.length)), searchParams))
  })
  server.get('/addons/posters/:name', ({ req }) => svg(drawPoster(world, req.param('name'), new URL(req.url).searchParams)))
  server.get('/addons/norvak_velquorin/h5/resource/image/*', ({ req }) =>
    svg(drawAddonImage(new URL(req.url).pathname.split('/resource/image/')[1]!))
  )
  // The pattern allows only small letters before the ending, so the name can't lead to another
  // folder.
  server.get('/addons/videos/:name{[a-z]+\\.webm}', async ({ req }) => {
    // A failed read of any kind counts as a missing video. The path depends on the folder the
    // process was started in.
    const video = await readFile(`server/videos/${req.param('name')}`).catch(() => undefined)
    return video
      ? new Response(new Uint8Array(video), { headers: { 'content-type': 'video/webm', 'access-control-allow-origin': '*' } })
      : new Response('not found', { status: 404 })
  })
  const sound = (piece: 'tune' | 'roll') => () =>
    new Response(new Uint8Array(musicBox(piece)), { headers: { 'content-type': 'audio/wav' } })
  server.get('/addons/music.wav', sound('tune'))
  server.get('/addons/draw.wav', sound('roll'))
  server.get('/addons/uploads/:id', ({ req }) => uploads.show(req.param('id')))
  return server
}
