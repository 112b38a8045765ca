import { createHash } from 'node:crypto'
import { unescape as unescapeQuery } from 'node:querystring'
import { appClient, marketingClient } from '@/common/network/deployment'
import type { Exchange } from './http'

const clients = [appClient, marketingClient]
const longestLife = 5 * 60_000

/** A path is signed as the caller wrote it, with the start of the query if that stood in it. */
function writtenPaths(path: string, query: string): string[] {
  const pairs = query.split('&')
  const starts = pairs.map((_pair, index) => pairs.slice(0, index + 1).join('&'))
  return [path, ...starts.flatMap((start) => [`${path}?${start}`, `${path}?${unescapeQuery(start)}`])]
}

/**
 * What is wrong with a request's signature, or nothing. A client signs its key and secret, the time, the
 * path below the API's name, and the query or the body.
 */
export function signatureFault(exchange: Exchange, path: string, now: number): string | undefined {
  const { method, query, body, headers } = exchange
  const { zrcts, zrck, zrsv } = headers
  const client = clients.find(({ client_key }) => client_key === zrck)
  if (!client) return '未知的客户端'
  if (!(Math.abs(now - Number(zrcts)) <= longestLife)) return '签名已过期'
  const content = method === 'POST' ? ['', body] : [query]
  const isSigned = writtenPaths(path, query).some((written) => {
    const text = [client.client_key, client.client_sec, zrcts, written, ...content].join('\t')
    return createHash('md5').update(text).digest('hex') === zrsv
  })
  return isSigned ? undefined : '签名错误'
}
