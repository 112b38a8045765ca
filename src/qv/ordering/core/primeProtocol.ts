/*
 * Asks the public configure address for the protocol of one key and passes the reply through the
 * shared normalizer, so that callers do not see the wire form.
 */
import { env } from '@/common/base-core/env'
import { normalizePrimeCardProtocolData, type WireProtocol } from '@/qv/ordering-shared/primeProtocol'
import { FetchUtil } from './FetchUtil'

export async function fetchPrimeCardUserProtocol({
  key,
  showError = true,
}: {
  key?: string
  showError?: boolean
}) {
  // An empty key ends here too, before a request is sent.
  if (!key) return null
  const reply = await FetchUtil.exec<WireProtocol>({
    type: 'GET',
    url: '/ad/public/configure',
    domain: env.configs.addPrimeProtocolDomain,
    params: { key },
    notNeedCommonParams: true,
    hideTip: !showError,
  })
  return normalizePrimeCardProtocolData(reply)
}
