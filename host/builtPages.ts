import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs'
import { extname, join, normalize } from 'node:path'
import { fileURLToPath } from 'node:url'
import { fontLink } from './fonts'
import type { Pages } from './server'

const top = fileURLToPath(new URL('..', import.meta.url))

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.woff2': 'font/woff2',
}

function builtFile(path: string): string {
  const clean = normalize(decodeURIComponent(path))
  const inBundle = /^\/bundles\/([\w-]+)\/(.*)$/.exec(clean)
  if (inBundle) return join(top, 'dist', inBundle[1], inBundle[2])
  const helper = /^\/(gallery|requests|empty)\/(.*)$/.exec(clean)
  return helper ? join(top, '.cache/built', helper[1], helper[2]) : join(top, '.cache/built/phone', clean)
}

export const isBuilt = () => existsSync(builtFile('/index.html'))

/** The built pages, as a real host would load them. */
export const builtPages: Pages = (request, response, next) => {
  const path = (request.url ?? '/').split('?')[0]
  const file = builtFile(path.endsWith('/') ? `${path}index.html` : path)
  if (!statSync(file, { throwIfNoEntry: false })?.isFile()) return next()
  const immutable = file.includes('/assets/')
  response.writeHead(200, {
    'Content-Type': types[extname(file)] ?? 'application/octet-stream',
    'Cache-Control': immutable ? 'public, max-age=31536000, immutable' : 'no-cache',
  })
  if (extname(file) !== '.html') return void createReadStream(file).pipe(response)
  response.end(readFileSync(file, 'utf8').replace('</head>', `${fontLink}</head>`))
}
