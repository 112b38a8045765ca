import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { vi } from 'vitest'

/**
 * A server on a free port, to which the app's hosts lead from now on. Some clients note their host as they
 * load: a test file that imports one of them listens in `vi.hoisted`.
 */
export async function listen() {
  const server = createServer()
  await new Promise<void>((resolve) => server.listen(0, resolve))
  vi.stubEnv('VITE_ORIGIN', `http://localhost:${(server.address() as AddressInfo).port}`)
  return server
}
