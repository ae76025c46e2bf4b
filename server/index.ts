import { readFile } from 'node:fs/promises'
import { Hono } from 'hono'
import { features } from './features'
import { Reply, type Actions, type Call, type Fields, type Member } from './feature'
import { drawAddonImage } from './addonImages'
import { drawPicture } from './pictures'
import { drawPoster } from './posters'
import { createWorld } from './world'

const SCRIPT = '/addons/norvak_velquorin/core/common/uniapp.php'
const UPLOADS = '/addons/uploads/'

/** Reads `key[0]=…` and `key[name]=…` back into records. */
export function readFields(pairs: Iterable<[string, unknown]>): Fields {
  const fields: Fields = Object.create(null)
  for (const [name, value] of pairs) {
    const keys = name.split(/\[([^\]]*)\]/).filter((key, index) => index === 0 || key)
    let place = fields
    for (const key of keys.slice(0, -1)) place = place[key] ??= Object.create(null)
    place[keys[keys.length - 1]!] = value
  }
  return fields
}

/** Plays the platform's server: same script path, same envelope, and state that lasts as long as the process. */
export function createServer(): Hono {
  const world = createWorld()
  const actions: Actions = Object.assign({}, ...features.map(feature => feature(world)))
  const uploads = new Map<string, File>()
  const server = new Hono()

  server.post(SCRIPT, async ({ req, json }) => {
    const query = req.query()
    const name = `${query.p ? `&p=${query.p}` : ''}&do=${query.do ?? ''}`
    const body = await req.parseBody({ all: true })
    const origin = new URL(req.url).origin

    if (name === '&do=uploadFiles') {
      const file = body.file
      if (!(file instanceof File)) return json({ errno: 1, message: '没有收到文件', data: {} })
      const id = `${world.nextId()}-${file.name.replace(/[^\w.]/g, '')}`
      uploads.set(id, file)
      return json({ errno: 0, message: '', data: { img: UPLOADS + id, image: `images/${id}` } })
    }

    const fields = readFields(Object.entries(body))
    const visitor = (): Member | undefined => world.members.find(({ mid }) => mid === world.sessions.get(fields.token))
    const call: Call = {
      fields,
      query,
      origin,
      aid: String(fields.aid ?? ''),
      visitor,
      member() {
        const member = visitor()
        if (!member) throw new Reply({ errno: fields.token ? 2 : 5, message: '请先登录', data: {} })
        return member
      }
    }
    const action = Object.hasOwn(actions, name) ? actions[name] : undefined
    if (!action) return json({ errno: 1, message: `本地演示服务器没有这个功能：${name}`, data: {} })
    try {
      const result = await action(call)
      return json(result instanceof Reply ? result.body : { errno: 0, message: '', data: result ?? {} })
    } catch (error) {
      if (error instanceof Reply) return json(error.body)
      console.error(name, error)
      return json({ errno: 1, message: '本地演示服务器出错了', data: {} })
    }
  })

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

  /** What a payment service would report: the test sheet stands in for it. */
  server.post('/addons/payments/:tid', ({ req, json }) => {
    const paid = world.payments.get(req.param('tid'))
    paid?.()
    return json({ paid: !!paid }, paid ? 200 : 404)
  })

  server.get('/addons/pictures/*', ({ req }) => {
    const { pathname, searchParams } = new URL(req.url)
    return svg(drawPicture(decodeURIComponent(pathname.slice('/addons/pictures/'.length)), searchParams))
  })
  server.get('/addons/posters/:name', ({ req }) => svg(drawPoster(req.param('name'), new URL(req.url).searchParams)))
  server.get('/addons/norvak_velquorin/h5/resource/image/*', ({ req }) =>
    svg(drawAddonImage(new URL(req.url).pathname.split('/resource/image/')[1]!))
  )
  server.get('/addons/videos/:name{[a-z]+\\.webm}', async ({ req }) => {
    const video = await readFile(`server/videos/${req.param('name')}`).catch(() => undefined)
    return video
      ? new Response(new Uint8Array(video), { headers: { 'content-type': 'video/webm' } })
      : new Response('not found', { status: 404 })
  })
  server.get(`${UPLOADS}:id`, ({ req }) => {
    const file = uploads.get(req.param('id'))
    if (!file) return new Response('not found', { status: 404 })
    return new Response(file, {
      headers: {
        'content-type': /^(image|video)\/(?!svg)/.test(file.type) ? file.type : 'application/octet-stream',
        'x-content-type-options': 'nosniff'
      }
    })
  })
  return server
}
