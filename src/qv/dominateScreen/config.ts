import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

declare module '@/common/base-core/env' {
  interface Configs {
    DOMINATE_SCREEN_JSON_URL: string
    /** The codes of a login that is over, for callers outside. */
    TOKEN_VALID: string[]
  }
}

export const ENV_CONFIG = {
  DOMINATE_SCREEN_JSON_URL: [
    ['qv.uat', `${hostAddress('mktres', { test: true })}uat/wap/qv/sm/dominateScreen`],
    ['qv', `${hostAddress('mktres')}wap/qv/sm/dominateScreen`],
  ],
  TOKEN_VALID: [['', ['521904', '521905']]],
} as const

env.addConfig(ENV_CONFIG)
