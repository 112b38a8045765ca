import { requestRegistry } from '@/common/auth/requestRegistry'
import { type ConfigPairs, env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

declare module '@/common/base-core/env' {
  interface Configs {
    /** The index of the member pages' content by city, and the folder of its files. */
    vipCommonVersion: string
    vipCommonJson: string
  }
}

function contentPairs(path: string): ConfigPairs {
  const test = hostAddress('res', { test: true }) + path
  return [['qv', hostAddress('res') + path], ...['uat', 'pet'].map((each) => [`qv.${each}`, test] as const)]
}

env.addConfig({
  vipCommonVersion: contentPairs('CRM/qvad/vip/index.json'),
  vipCommonJson: contentPairs('CRM/qvad/vip/'),
})

const ofLevels = { type: 'POST', domainCode: 'appcoupon' } as const

requestRegistry.addConfig({
  queryBenefitForHomePage: { ...ofLevels, url: '/vip/queryBenefitForHomePage' },
  queryUserLevelForApp: { ...ofLevels, url: '/vip/queryUserLevelForApp', isLoading: false },
  getLevel: { ...ofLevels, url: '/vip/getLevel', isLoading: false },
  getVipInfo: { ...ofLevels, url: '/vip/getVipInfo', isLoading: false },
  queryAccumulation: { ...ofLevels, url: '/vip/queryAccumulation', isLoading: false },
  getCardNum: { url: '/crm/queryCouponByUserCode' },
})
