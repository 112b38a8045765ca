import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'
import { setTimeout as wait } from 'node:timers/promises'
import { phoneSite } from './api/phone'
import { pictureSite } from './api/pictures'
import { resourceSite } from './api/resources'
import { apiSite } from './apiSite'
import { Broker } from './broker'
import type { Feature } from './feature'
import { type Exchange, json, type Reply, readBody, type Site } from './http'
import { Chain } from './model/chain'
import { withPhoneFont } from './phoneFont'
import { PhoneLine } from './phoneLine'
import { withLetters } from './pictures/letters'
import { tileSite } from './pictures/mapTile'
import { type Trouble, Troubles } from './trouble'

export interface Backend {
  /** Answers a request for one of its addresses; false leaves it to others. */
  handle(request: IncomingMessage, response: ServerResponse): Promise<boolean>
  /** Takes a connection to the message broker; false leaves it to others. */
  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): boolean
  /** The restaurants, their menus and members: what every API tells of. */
  model: Chain
  trouble: Troubles
  broker: Broker
  close(): Promise<void>
}

const features = Object.values(
  import.meta.glob<Feature>('./features/*.ts', { eager: true, import: 'default' }),
)

const notFound = json({ message: 'there is nothing at this address' }, 404)

function send(response: ServerResponse, { status, type, body, bytes, headers, maxAge }: Reply) {
  const cache = maxAge ? `public, max-age=${maxAge}` : 'no-store'
  response.writeHead(status, { ...headers, 'Content-Type': type, 'Cache-Control': cache }).end(bytes ?? body)
}

/** Ends the connection in the middle of an answer; one that ends before it, a browser quietly asks again. */
function breakOff(response: ServerResponse) {
  response.writeHead(200, { 'Content-Length': 2 }).write('{', () => response.destroy())
}

/** A small restaurant chain behind the app's addresses, for development and tests. */
export function createBackend({ now = Date.now }: { now?: () => number } = {}): Backend {
  const model = new Chain(now)
  for (const { seed } of features) seed?.(model)
  const trouble = new Troubles()
  const broker = new Broker()
  const phoneLine = new PhoneLine()
  model.messages.deliver = (message) => phoneLine.send(message)
  model.tables.announce = (topic, message) => void broker.publish(topic, message)

  const apis = apiSite(
    model,
    trouble,
    features.flatMap((feature) => feature.apis?.(model) ?? []),
  )
  const open = [resourceSite(features), ...features.flatMap((feature) => feature.sites?.(model) ?? [])]

  async function hosts(exchange: Exchange, met?: Trouble) {
    for (const site of open) {
      const reply = await site(exchange)
      if (reply) return reply
    }
    return apis(exchange, met)
  }

  const sites = new Map<string, (exchange: Exchange, trouble?: Trouble) => ReturnType<Site>>([
    ['hosts', hosts],
    ['pictures', pictureSite(model, features)],
    ['productoperation', pictureSite(model)],
    ['tiles', tileSite],
    ['phone', phoneSite(model)],
    ['trouble', trouble.site],
  ])

  return {
    model,
    trouble,
    broker,
    async handle(request, response) {
      const [path, query = ''] = (request.url ?? '/').split(/\?(.*)/s)
      const folder = path.split('/')[1]
      const site = sites.get(folder)
      const met = folder === 'trouble' ? undefined : trouble.meet(path)
      // The pages' own files are others' work, but they meet the same troubles.
      if (!site && !met) return false
      const body = await readBody(request)
      if (met?.delay) await wait(met.delay)
      response.setHeader('Date', new Date(model.now()).toUTCString())
      if (met?.dropped) breakOff(response)
      else if (met?.status) response.writeHead(met.status).end()
      else if (met?.unreadable) response.end('<html>')
      else if (!site) return false
      else if (body === undefined) send(response, json({ message: 'the body is too large' }, 413))
      else {
        const exchange = { method: request.method ?? 'GET', path, query, headers: request.headers, body }
        const reply = (await site(exchange, met)) ?? notFound
        if (reply.type === 'image/svg+xml') reply.body = await withLetters(reply.body)
        if (reply.type?.startsWith('text/html')) reply.body = withPhoneFont(reply.body)
        if (met?.lost) breakOff(response)
        else send(response, reply)
      }
      return true
    },
    upgrade(request, socket, head) {
      const path = request.url?.split('?')[0]
      if (path === '/mqtt' && trouble.meet(path)) socket.destroy()
      else if (path === '/mqtt') broker.upgrade(request, socket, head)
      else if (path === '/phone/messages') phoneLine.upgrade(request, socket, head)
      else return false
      return true
    },
    close() {
      phoneLine.close()
      return broker.close()
    },
  }
}
