/*
 * Builds two readers for remote JSON settings, each given an address in the test host's uatFile
 * folder, the same path on the usual host, and a key.
 */
import { hostAddress } from '@/common/network/deployment'
import { FetchJSONData } from '@/common/network/versioned-json/FetchJSONData'

function settingsFile(name: string, key: string) {
  const path = `qvapp/jsonConfig/${name}.json`
  return new FetchJSONData(
    `${hostAddress('res', { test: true })}uatFile/${path}`,
    hostAddress('res') + path,
    key,
  )
}

export const vgoldConfig = settingsFile('cmsSetting_VipGoldConfig', 'vgoldConfig')
export const serviceConfig = settingsFile('vipConfig', 'levelInfoJson')
