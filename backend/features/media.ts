import type { Feature } from '../feature'
import type { Reply, Site } from '../http'
import { film } from '../pictures/film'
import { melody } from '../pictures/melody'

const files = new Map([
  ['/hosts/media/pizza.webm', { type: 'video/webm', bytes: film }],
  ['/hosts/media/melody.wav', { type: 'audio/wav', bytes: melody() }],
])

/** A player jumps only in a file of which it can have a part. */
const mediaSite: Site = ({ path, headers }): Reply | undefined => {
  const file = files.get(path)
  if (!file) return
  const { type, bytes } = file
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(headers.range ?? '') ?? []
  const last = Math.min(Number(to || bytes.length), bytes.length - 1)
  if (!from || Number(from) > last)
    return { status: 200, type, body: '', bytes, headers: { 'Accept-Ranges': 'bytes' } }
  return {
    status: 206,
    type,
    body: '',
    bytes: bytes.subarray(Number(from), last + 1),
    headers: { 'Content-Range': `bytes ${from}-${last}/${bytes.length}` },
  }
}

/** A film and a sound, for banners and campaigns that play one. */
const media: Feature = { sites: () => [mediaSite] }

export default media
