import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

/** The folder of the app pops, which are drawn in the content system's editor. */
export function getHost(): string {
  const { envName, businessName } = env.configs
  const isSibling = businessName === 'zdk'
  const isTest = envName !== 'prod'
  const host = isTest
    ? hostAddress(isSibling ? 'testres' : 'res', { test: true })
    : hostAddress(isSibling ? 'zdkres' : 'res')
  return `${host}CRM/${isSibling ? 'zdk' : 'qv'}ad/apppop/`
}
