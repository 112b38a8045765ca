import { beforeEach, expect, test } from 'vitest'
import { env } from '@/common/base-core/env'
import { labelOf } from './routeLabel'

beforeEach(() => {
  env.configs.labelName = 'preorder'
})

test.each([
  [{ label: 'delivery', portalType: 'breakfast_cart' }, 'delivery'],
  [{ portalType: 'breakfast_cart' }, 'takeout'],
  [{ portalType: 'groupbuy_d', storecode: 'S1' }, 'delivery'],
  [{ sceneType: 'socalGroup' }, 'takeout'],
  [{ storecode: 'S1' }, 'takeout'],
  [{ sceneType: 'enterprise' }, 'preorder'],
])('the business line of a page opened with %o is %s', (params, label) => {
  expect(labelOf(params)).toBe(label)
})
