import { onTestFinished, vi } from 'vitest'

export interface SentRequest {
  method: string
  url: string
  headers: Record<string, string>
  body?: any
}

/**
 * Answers every request of the running test and keeps what was sent. A Response or an error goes back as it
 * is, anything else as the JSON body of a good reply.
 */
export function fakeServer(answer: (request: SentRequest) => unknown): SentRequest[] {
  const sent: SentRequest[] = []
  vi.stubGlobal('fetch', async (url: string, { method, headers, body, signal }: RequestInit) => {
    const request = {
      method: String(method),
      url,
      headers: { ...(headers as Record<string, string>) },
      body: typeof body === 'string' ? JSON.parse(body) : undefined,
    }
    sent.push(request)
    const givenUp = new Promise((_, reject) =>
      signal?.addEventListener('abort', () => reject(signal.reason), { once: true }),
    )
    const reply = await Promise.race([answer(request), givenUp])
    if (reply instanceof Error) throw reply
    return reply instanceof Response ? reply : Response.json(reply)
  })
  onTestFinished(() => {
    vi.unstubAllGlobals()
  })
  return sent
}
