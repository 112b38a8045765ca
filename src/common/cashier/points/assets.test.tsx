import { beforeEach, expect, test } from 'vitest'
import { env } from '@/common/base-core/env'
import { gatBalance, getDeductionList, getPayload } from './assets'
import { assetIds } from './wire'

beforeEach(() => void env.init(null, { brand: 'qv', envName: 'uat' }))

const points = (fixed: number, flexible: number) => [
  { assetOpenId: assetIds.test.ChiHuoAssetId, balance: fixed, combinableAssets: ['both'] },
  { assetOpenId: assetIds.test.LinHuoAssetId, balance: flexible },
]

test.each([
  [5000, 30, 40, [3000, 2000]],
  [5000, 60, 40, [5000, 0]],
  [9000, 30, 40, [3000, 4000]],
])('%i fen take of %i fixed and %i flexible points %j', (amount, fixed, flexible, taken) => {
  expect(getDeductionList(points(fixed, flexible), amount).map(({ balance }) => balance)).toEqual(taken)
})

test('the sum is rounded once, and only points that are there go with the pay request', () => {
  expect(gatBalance(points(12.345, 0.655))).toBe(1300)
  expect([[], points(0, 0), points(1, 0)].map(getPayload)).toEqual(['', '', '{"combinableAssets":["both"]}'])
})
