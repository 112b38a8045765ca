import { env } from '@/common/base-core/env'
import { fetchJSON } from '@/common/network/fetchJSON'
import { join } from '@/common/network/ZrsApi'
import {
  normalizePrimeCardProtocolData,
  PRIME_PROTOCOL_KEY,
  type WireProtocol,
} from '@/qv/ordering-shared/primeProtocol'

/** The agreement of the membership card as plain text; null when there is none. */
export async function fetchPrimeCardUserProtocol() {
  const address = join(env.configs.addPrimeProtocolDomain, `/ad/public/configure?key=${PRIME_PROTOCOL_KEY}`)
  return normalizePrimeCardProtocolData(
    await fetchJSON<{ data?: WireProtocol }>(address, undefined, 5000, false),
  )
}
