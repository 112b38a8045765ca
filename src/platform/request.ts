import { type Callbacks, failure, withCallbacks } from './callbacks'

export interface HttpReply {
  statusCode: number
  data: any
  header: Record<string, string>
  errMsg: string
}

interface HttpRequest extends Callbacks<HttpReply> {
  url: string
  method?: string
  /** The body. */
  data?: string | null
  header?: Record<string, string>
  /** 2 seconds when absent. */
  timeout?: number
  /** "json", which is also the default, parses the reply where it can. */
  dataType?: 'json' | 'text'
  mode?: string
}

type RequestTask = Promise<HttpReply> & { abort(): void }

async function send(options: HttpRequest, aborter: AbortController): Promise<HttpReply> {
  const { url, method = 'GET', data, header, timeout = 2000, dataType = 'json', mode } = options
  let timedOut = false
  const timer = setTimeout(() => {
    timedOut = true
    aborter.abort()
  }, timeout)
  try {
    const reply = await fetch(url, {
      method: method.toUpperCase(),
      headers: header,
      body: data,
      mode: mode as RequestMode | undefined,
      signal: aborter.signal,
    })
    const text = await reply.text()
    return {
      statusCode: reply.status,
      data: dataType === 'json' ? parsed(text) : text,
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
