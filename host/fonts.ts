import { createReadStream, existsSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import type { Pages } from './server'

const sheet = createRequire(import.meta.url).resolve('@fontsource-variable/noto-sans-sc/index.css')

/**
 * Every phone has Chinese letters, many a developer's machine has none. The pages ask for a system font
 * by its usual names; under one of them they get these letters here.
 */
export const fontLink = '<link rel="stylesheet" href="/fonts/phone.css" />'

// These letters hang low in their lines, a phone's own stand in the middle.
const upright = '@font-face {ascent-override:109%;descent-override:36%;'

let phoneSheet: string | undefined

export const fonts: Pages = (request, response, next) => {
  const [, file] = /^\/fonts\/([\w-]+\.\w+)/.exec(request.url ?? '') ?? []
  if (!file) return next()
  if (file === 'phone.css') {
    phoneSheet ??= readFileSync(sheet, 'utf8')
      .replaceAll("'Noto Sans SC Variable'", 'Roboto')
      .replaceAll('./files/', '')
      .replaceAll('@font-face {', upright)
    response.writeHead(200, { 'Content-Type': 'text/css', 'Cache-Control': 'public, max-age=3600' })
    return void response.end(phoneSheet)
  }
  const path = join(dirname(sheet), 'files', file)
  if (!existsSync(path)) return next()
  response.writeHead(200, {
    'Content-Type': 'font/woff2',
    'Cache-Control': 'public, max-age=31536000',
    // The frame of a web page has no origin of its own.
    'Access-Control-Allow-Origin': '*',
  })
  createReadStream(path).pipe(response)
}
