import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import { type AddressInfo, isIP } from 'node:net'
import { type Backend, createBackend } from '../backend/server'
import { fonts } from './fonts'

/** Answers the pages and scripts, or hands on what it does not have. */
export type Pages = (request: IncomingMessage, response: ServerResponse, next: () => void) => void

export interface PhoneServer {
  url: string
  backend: Backend
  close(): Promise<void>
}

const folders: [prefix: RegExp, folder: string][] = [
  [/^\/bundles\/([\w-]+)\//, '/src/bundles/$1/'],
  [/^\/gallery\//, '/e2e/gallery/'],
  [/^\/empty\//, '/e2e/bench/empty/'],
  [/^\/(?=(index\.html|main\.tsx)?($|\?))/, '/host/'],
]

/** The pages' addresses as a phone knows them, turned into the folders of their sources. */
export function sourceAddress(url: string): string {
  for (const [prefix, folder] of folders) if (prefix.test(url)) return url.replace(prefix, folder)
  return url
}

/**
 * Whether another site's page asks, which the browser lets reach this machine, too. It may have given the machine a
 * name of its own. The frame of a web page has no origin, but says where its page is from; its forms don't, and can't
 * hold the records that the backend reads. A script could, but it opens no page.
 */
function isForeign({ headers }: IncomingMessage): boolean {
  const { host = '', origin, referer = '' } = headers
  const name = host.replace(/:\d+$/, '')
  if (name !== 'localhost' && !isIP(name.replace(/^\[|]$/g, ''))) return true
  if (origin === 'null' && !referer) {
    const { 'content-type': type, 'sec-fetch-mode': mode = 'navigate' } = headers
    return type !== 'application/x-www-form-urlencoded' || mode !== 'navigate'
  }
  const from = origin === 'null' ? referer : origin
  return from !== undefined && !(URL.canParse(from) && new URL(from).host === host)
}

interface PhoneServerOptions {
  port?: number
  /** Of the machine in its networks; others reach only what listens there. */
  address?: string
  /** A server on which others listen too, such as the development server for changed code. */
  server?: Server
  /** Serves the Chinese letters that a phone has of its own. */
  letters?: Pages
}

/** The phone, the bundles, the backend and the table's message broker on one port. */
export async function startPhone(
  pages: Pages,
  { port = 0, address = '127.0.0.1', server = createServer(), letters = fonts }: PhoneServerOptions = {},
): Promise<PhoneServer> {
  const backend = createBackend()
  server.on('request', async (request, response) => {
    try {
      if (isForeign(request)) return void response.writeHead(403).end()
      if (await backend.handle(request, response)) return
      const notFound = () => response.writeHead(404).end('not found')
      letters(request, response, () => pages(request, response, notFound))
    } catch (error) {
      console.error(request.url, error)
      if (!response.headersSent) response.writeHead(500)
      response.end()
    }
  })
  server.on('upgrade', (request, socket, head) => {
    if (isForeign(request)) return void socket.destroy()
    const answered = backend.upgrade(request, socket, head)
    if (!answered && server.listenerCount('upgrade') === 1) socket.destroy()
  })
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, address, resolve))
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}/`,
    backend,
    async close() {
      await backend.close()
      server.closeAllConnections()
      await new Promise((resolve) => server.close(resolve))
    },
  }
}
