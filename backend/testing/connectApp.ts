import type { Server } from 'node:http'
import { afterAll, vi } from 'vitest'
import { loadLogin } from '@/common/auth/loadLogin'
import { env } from '@/common/base-core/env'
import { appClient } from '@/common/network/deployment'
import { setUpNetwork } from '@/common/network/networkConfig'
import { hostModules } from '@/platform/host/bridge'
import type { Backend } from '../server'

/**
 * Sets up the app's own request layer and lets a backend answer it, until the test file ends. The backend is
 * asked for at each request, so that every test can have a new one.
 */
export function connectApp(server: Server, backend: () => Backend) {
  server.on('request', (request, response) => void backend().handle(request, response))
  afterAll(async () => {
    server.closeAllConnections()
    server.close()
    await backend().close()
  })
  vi.mocked(hostModules.AppService!.getDeviceInfo).mockResolvedValue(appClient as never)
  setUpNetwork(loadLogin)
  env.init(null, { brand: 'qv', envName: 'uat' })
}
