import { type ConfigPairs, env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

declare module '@/common/base-core/env' {
  interface Configs {
    /** The folder of the ads' files. */
    adopupHost: string
    /** By which the coupons' service knows that an ad in the app has given them. */
    adopupCouponChannelId: string
    /** The kinds of ads beside pictures that may show. */
    adpopup?: Record<string, boolean | undefined>
  }
}

const tests = ['uat', 'dev', 'qa']

function folders(brand: string, host: string, testHost: string, folder: string): ConfigPairs {
  return [
    [brand, `${hostAddress(host)}${folder}`],
    ...tests.map(
      (name) => [`${brand}.${name}`, `${hostAddress(testHost, { test: true })}${folder}`] as const,
    ),
  ]
}

env.addConfig({
  adopupHost: [
    ...folders('qv', 'res', 'res', 'CRM/qvad/media_pop/'),
    ...folders('zdk', 'zdkres', 'testres', 'CRM/zdkad/media_pop/'),
    ['wlm', `${hostAddress('makerres')}resoruc/appad/media_pop/`],
    ['wlm.uat', `${hostAddress('testres', { test: true })}CRM/oruc/media_pop/`],
  ],
  adopupCouponChannelId: [
    ['qv', '210022'],
    ['zdk', '210020'],
  ],
  adpopup: [['', { popAdForNotLoggedIn: true, register: true }]],
})
