import './config'
import { env } from '@/common/base-core/env'
import { fetchCityFile } from '@/common/network/versioned-json/fetchCityFile'
import type { VipConfig } from './wire'

/** The member pages' content for the customer's city; an empty record when it cannot be read. */
export async function loadVipCommonConfig(): Promise<VipConfig> {
  try {
    const file = await fetchCityFile<{ data?: VipConfig }>({
      index: env.configs.vipCommonVersion,
      key: 'vipCommon',
      addressOf: ({ name }) => `${env.configs.vipCommonJson}${name}.json`,
      timeout: 15_000,
    })
    return file?.data ?? {}
  } catch (error) {
    console.warn('loadVipCommonConfig', error)
    return {}
  }
}
