import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import {
  normalizePrimeCardProtocolData,
  PRIME_PROTOCOL_KEY,
  type WireProtocol,
} from '@/qv/ordering-shared/primeProtocol'

/** The agreement of the membership card as plain text; null when there is none. */
export async function fetchPrimeCardUserProtocol() {
  const address = `${hostAddress('ad')}ad/public/configure?key=${PRIME_PROTOCOL_KEY}`
  return normalizePrimeCardProtocolData(
    await fetchJSON<{ data?: WireProtocol }>(address, undefined, 5000, false),
  )
}
