import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

declare module '@/common/base-core/env' {
  interface Configs {
    VOTE_JSON_URL: string
  }
}

export const ENV_CONFIG = {
  VOTE_JSON_URL: [
    ['qv.uat', `${hostAddress('res', { test: true })}uat/wap/qv/sm/vote`],
    ['qv', `${hostAddress('res')}wap/qv/sm/vote`],
  ],
} satisfies Parameters<typeof env.addConfig>[0]

env.addConfig(ENV_CONFIG)

export const RULE_TYPE_MAP = { LINK: '1', TEXT: '2' } as const
