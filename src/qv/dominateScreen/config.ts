import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

declare module '@/common/base-core/env' {
  interface Configs {
    DOMINATE_SCREEN_JSON_URL: string
  }
}

export const ENV_CONFIG = {
  DOMINATE_SCREEN_JSON_URL: [
    ['qv.uat', `${hostAddress('mktres', { test: true })}uat/wap/qv/sm/dominateScreen`],
    ['qv', `${hostAddress('mktres')}wap/qv/sm/dominateScreen`],
  ],
} as const

env.addConfig(ENV_CONFIG)
