import { hostAddress } from '@/common/network/deployment'
import { env } from './env'

const fileName = 'cmsSetting_privacyConfig.json'

type Place = [host: string, folder: string]

/** Where each brand keeps the file: for customers, and for tests. */
const places: Record<string, { live: Place; test: Place }> = {
  zdk: { live: ['zdkres', 'ruleConfig/jsonFile'], test: ['tzdkres', 'ruleConfig/jsonFile'] },
  qv: { live: ['res', 'qvapp/jsonConfig'], test: ['uatfiles', 'uatFile/qvapp/jsonConfig'] },
  wlm: {
    live: ['makerres', 'resoruc/ruleConfig/jsonFile'],
    test: ['uatfiles', 'oruc/uatfile/ruleConfig/jsonFile'],
  },
}

/** The address of the privacy configuration of the brand and environment that run. */
export function privacyFileAddress(): string {
  const { businessName, isUat } = env.configs
  const place = places[businessName]
  const [host, folder] = place
    ? place[isUat ? 'test' : 'live']
    : [`${isUat ? 't' : ''}${businessName}res`, 'ruleconfig']
  return `${hostAddress(host)}${folder}/${fileName}`
}
