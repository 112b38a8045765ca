import { type ConfigPairs, env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

declare module '@/common/base-core/env' {
  interface Configs {
    /** The folder of the wallet's content on the resource host. */
    walletContent: string
  }
}

const folder = 'CRM/qvad/wallet/'
const test = hostAddress('res', { test: true }) + folder
const pairs: ConfigPairs = [
  ['qv', hostAddress('res') + folder],
  ...['uat', 'pet'].map((each) => [`qv.${each}`, test] as const),
]

env.addConfig({ walletContent: pairs })
