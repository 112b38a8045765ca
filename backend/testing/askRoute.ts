import { IncomingMessage, ServerResponse } from 'node:http'
import { Socket } from 'node:net'
import type { Backend } from '../server'

/** Asks the backend without a connection; answers the reply's JSON. */
export async function askRoute<Reply>(backend: Backend, path: string, params: object): Promise<Reply> {
  const request = new IncomingMessage(new Socket())
  Object.assign(request, { method: 'POST', url: path, headers: { host: 'localhost' } })
  request.push(JSON.stringify(params))
  request.push(null)
  const response = new ServerResponse(request)
  let body = ''
  response.end = ((chunk?: unknown) => {
    body += chunk ?? ''
    return response
  }) as ServerResponse['end']
  await backend.handle(request, response)
  return JSON.parse(body)
}
