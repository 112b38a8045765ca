import { type Callbacks, withCallbacks } from './callbacks'

export interface HttpReply {
  statusCode: number
  data: any
  header: Record<string, string>
  errMsg: string
}

export interface HttpRequest extends Callbacks<HttpReply> {
  url: string
  method?: string
  /** A text is sent as it is; a record becomes the query of a GET, else the JSON body. */
  data?: unknown
  header?: Record<string, string>
  timeout?: number
  /** "json" parses the reply where it can; anything else leaves the text. */
  dataType?: string
  responseType?: 'text' | 'arraybuffer'
  mode?: string
}

export type RequestTask = Promise<HttpReply> & { abort(): void }

function failure(errMsg: string) {
  return Object.assign(new Error(errMsg), { errMsg })
}

function addressAndBody({ url, method, data }: HttpRequest): { url: string; body?: string } {
  const bodyless = ['GET', 'HEAD'].includes((method ?? 'GET').toUpperCase())
  if (data === undefined || data === null) return { url }
  if (!bodyless) return { url, body: typeof data === 'string' ? data : JSON.stringify(data) }
  if (typeof data !== 'object') return { url }
  const query = new URLSearchParams(
    Object.entries(data as Record<string, unknown>).map(([key, value]) => [key, String(value)]),
  ).toString()
  return { url: query ? `${url}${url.includes('?') ? '&' : '?'}${query}` : url }
}

async function send(options: HttpRequest, aborter: AbortController): Promise<HttpReply> {
  const { method = 'GET', header, timeout = 60_000, dataType = 'json', responseType = 'text', mode } = options
  const { url, body } = addressAndBody(options)
  let timedOut = false
  const timer = setTimeout(() => {
    timedOut = true
    aborter.abort()
  }, timeout)
  try {
    const reply = await fetch(url, {
      method: method.toUpperCase(),
      headers: header,
      body,
      mode: mode as RequestMode | undefined,
      signal: aborter.signal,
    })
    const raw = responseType === 'arraybuffer' ? await reply.arrayBuffer() : await reply.text()
    return {
      statusCode: reply.status,
      data: dataType === 'json' && typeof raw === 'string' ? parsed(raw) : raw,
      header: Object.fromEntries(reply.headers.entries()),
      errMsg: 'request:ok',
    }
  } catch (error) {
    if (timedOut) throw failure('request:fail timeout')
    if (aborter.signal.aborted) throw failure('request:fail abort')
    throw Object.assign(failure('Network request failed'), { cause: error })
  } finally {
    clearTimeout(timer)
  }
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** One HTTP call. Every status is an answer; only a call without one fails. */
export function request(options: HttpRequest): RequestTask {
  const aborter = new AbortController()
  const reply = withCallbacks(options, () => send(options, aborter))
  return Object.assign(reply, { abort: () => aborter.abort() })
}
