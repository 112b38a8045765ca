/*
 * Checks what is stored of a link's parameters and where each environment's settings are read.
 */
import { expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { hostModules } from '@/platform/host/bridge'
import { contentAddress, tabsAddress } from './cmsLocations'
import { keepParams } from './keepParams'

// The second call shows that a link without parameters still writes, as '{}', and so replaces what
// an earlier one left.
test('what a link says is kept, but for its login', () => {
  const persist = vi.mocked(hostModules.StorageService!.persistProperty).mockResolvedValue()
  keepParams({ shopCode: 'SHA001', token: 'secret' })
  keepParams({})
  expect(persist.mock.calls).toEqual([
    ['QVCARDBAGPARAMS', '{"shopCode":"SHA001"}'],
    ['QVCARDBAGPARAMS', '{}'],
  ])
})

// 'qa' has no entry of its own: contents fall back to the open address, while tabs get none. The
// fixed time 7 makes the address predictable.
test.each([
  ['uat', /uatFile\/qvapp\/jsonConfig\/cmsSetting_CouponBanner\.json\?timestamp=7$/, true],
  ['prod', /res\/qvapp\/jsonConfig\/cmsSetting_CouponBanner\.json\?timestamp=7$/, true],
  ['qa', /res\/qvapp\/jsonConfig\/cmsSetting_CouponBanner\.json\?timestamp=7$/, false],
])('in %s the editors write into files of their own', (envName, banner, hasTabs) => {
  env.configs.envName = envName
  expect(contentAddress('CouponBanner', 7)).toMatch(banner)
  expect(Boolean(tabsAddress())).toBe(hasTabs)
})
