import { payAdApi } from '@/common/ads/PayAdApi'
import { env } from '@/common/base-core/env'
import { fetchJSON } from '@/common/network/fetchJSON'

interface AdConfig<Data> {
  data?: Data
}

const hasData = ({ data }: AdConfig<object>) => Object.keys(data ?? {}).length > 0

async function readFile<Data>(channel: string, cityCode: string): Promise<AdConfig<Data>> {
  const file = `${env.configs.baseDomainRes}CRM/qvad/custom_v2/rn/${channel}_${cityCode}.json`
  return (await fetchJSON<AdConfig<Data>>(file, undefined, 5000, false).catch(() => undefined)) ?? {}
}

/** A channel's configuration; for a city, files stand in for the service. Every failure is an empty answer. */
export async function fetchAdConfig<Data extends object>(asked: {
  channel: string
  cityCode?: string
  storeCode?: string
  token?: string
}): Promise<AdConfig<Data>> {
  const { channel, cityCode = '0', storeCode = '0', token } = asked
  const answer = await payAdApi
    .getAdConfig<Data>(
      channel,
      { gbCityCode: cityCode, storeCode, token },
      // Only a picture waits for it.
      { showBusy: false, showError: false },
    )
    .then((data) => (data ? { data } : {}))
    .catch(() => ({}))
  if (cityCode === '0' || hasData(answer)) return answer
  const ofCity = await readFile<Data>(channel, cityCode)
  return hasData(ofCity) ? ofCity : readFile<Data>(channel, '0')
}
