import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

declare module '@/common/base-core/env' {
  interface Configs {
    portalBase: string
    /** The folder of what a city's restaurants have to say. */
    serviceBase: string
    /** Names a picture for stores that have none of their own. */
    storeHeaderImgJson: string
  }
}

const folder = (name: string): [string, string][] => [
  ['qv', `${hostAddress('res')}CRM/qvad/${name}`],
  ['qv.uat', `${hostAddress('res', { test: true })}CRM/qvad/${name}`],
]

env.addConfig({
  portalBase: folder('portal'),
  serviceBase: folder('service'),
  storeHeaderImgJson: [
    ['qv', `${hostAddress('static')}qvapp/jsonConfig/storeHeadImg.json`],
    ['qv.uat', `${hostAddress('static', { test: true })}uatFile/qvapp/jsonConfig/storeHeadImg.json`],
  ],
})

/** The chat code that every store has. */
export const usualCodeOf = (storeCode: string) =>
  `${hostAddress('static')}ocms/online/752006480328409088/${encodeURIComponent(storeCode)}.jpg`

/** Events about the chosen city that callers outside tell each other of; the app itself has one of its own. */
export const HOMETOCITYSELECT = 'HOMETOCITYSELECT'
export const HOMEEXTERNALCITYCHANGE = 'HOMEEXTERNALCITYCHANGE'

export const NEARBY_PAGES = {
  home: '@/qv/nearByStore/index',
  code: '@/qv/nearByStore/storeQrCode',
} as const
