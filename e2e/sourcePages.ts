import { createServer, type ViteDevServer } from 'vite'
import { type Pages, sourceAddress } from '../host/server'

let vite: Promise<ViteDevServer> | undefined

/** The pages straight from their sources, for trying a journey without a build. Edits do not reload them. */
export const sourcePages: Pages = async (request, response, next) => {
  // The test runner calls its mode "test", for which the libraries have no development build.
  process.env.NODE_ENV = 'development'
  vite ??= createServer({
    server: { middlewareMode: true, watch: null, hmr: false, ws: false },
    appType: 'mpa',
  })
  request.url = sourceAddress(request.url ?? '/')
  // Without the development server's socket its client would only complain.
  if (request.url === '/@vite/client') return void response.writeHead(200, script).end(silentClient)
  ;(await vite).middlewares(request, response, next)
}

const script = { 'Content-Type': 'text/javascript' }
const silentClient = `
  import '/@vite/env'
  export const createHotContext = () => new Proxy({}, { get: () => () => {} })
  export const injectQuery = (url) => url
  export const removeStyle = () => {}
  export const updateStyle = (_id, css) => document.head.append(Object.assign(document.createElement('style'), { textContent: css }))
`
