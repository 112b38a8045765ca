import type { IncomingHttpHeaders, IncomingMessage } from 'node:http'

/** A request read to its end. */
export interface Exchange {
  method: string
  path: string
  query: string
  headers: IncomingHttpHeaders
  body: string
}

export interface Reply {
  status: number
  type: string
  body: string
  /** Instead of the body, for what is no text. */
  bytes?: Uint8Array
  headers?: Record<string, string>
  /** Seconds for which a browser may keep it; none when absent. */
  maxAge?: number
}

/** Answers the addresses below its folder, or nothing for one it does not know. */
export type Site = (exchange: Exchange) => Reply | undefined | Promise<Reply | undefined>

export const json = (body: unknown, status = 200): Reply => ({
  status,
  type: 'application/json; charset=utf-8',
  body: JSON.stringify(body),
})

const largestBody = 1024 * 1024

/** The body as text, or nothing when it is too large to keep; it is read to its end so that the sender hears the answer. */
export async function readBody(request: IncomingMessage): Promise<string | undefined> {
  const chunks: Buffer[] = []
  let size = 0
  for await (const chunk of request) {
    size += chunk.length
    if (size <= largestBody) chunks.push(chunk)
  }
  return size <= largestBody ? Buffer.concat(chunks).toString('utf8') : undefined
}

/** The record that a JSON text holds; nothing for any other text. */
export function readRecord(text: string): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(text || '{}')
    if (value && typeof value === 'object' && !Array.isArray(value)) return value as Record<string, unknown>
  } catch {}
}

/** Where the caller has reached the backend, for replies that name whole addresses. */
export const originOf = (headers: Exchange['headers']) =>
  `${headers['x-forwarded-proto'] ?? 'http'}://${headers.host}`
