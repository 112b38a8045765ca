import { env } from '@/common/base-core/env'
import { register } from '@/common/base-core/moduleRegistry'
import { brokerAddress } from '@/common/network/deployment'

/** The broker on which the tables' changes are announced. */
export function ConfigEmq() {
  const url = brokerAddress({ test: env.configs.envName !== 'prod' })
  const { hostname, port, protocol, pathname } = new URL(url)
  return {
    url,
    options: {
      connectTimeout: 4000,
      clientId: 'clientUserId',
      host: hostname,
      port: Number(port) || (protocol === 'wss:' ? 443 : 80),
      path: pathname,
    },
  }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigEmq', { default: ConfigEmq })
