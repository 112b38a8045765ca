import { GlobalData } from '@table/globalData'
import { beginVisit } from '@table/orderStep/orderStep'
import { beforeEach, expect, test } from 'vitest'
import { getRouterParams } from './getRouterParams'

beforeEach(() => {
  GlobalData.noStoreCode = false
  GlobalData.storeCodeLog = { param: null, storeCode: null }
})

test.each([
  ['in capitals', { storecode: 'SHA001' }, 'SHA001', false],
  ['in small letters', { storecode: 'sha001' }, 'SHA001', true],
  ['under its older name, which wins', { storecode: 'SHA001', storeid: 'sha002' }, 'SHA002', true],
])('a store code %s', (_case, route, storecode, isNoted) => {
  expect(getRouterParams(route).storecode).toBe(storecode)
  expect(GlobalData.noStoreCode).toBe(isNoted)
})

test('the first store code that was not in capitals is kept as it came', () => {
  for (const storecode of ['sha001', 'sha002']) beginVisit(getRouterParams({ storecode, tableid: 'A03' }))
  expect(GlobalData.storeCodeLog.storeCode).toBe('sha001')
})

test('a scanned text with a broken "%" is kept as it is, and an activity is remembered for the menu', () => {
  getRouterParams({ q: 'https://t.example/?p=100%', activityId: 7 })
  expect(GlobalData.wxParams).toBe('https://t.example/?p=100%')
  expect(GlobalData.orderExclusiveBenefitActivityId).toBe('7')
  getRouterParams({ ActivityID: 'C1007' })
  expect(GlobalData.orderExclusiveBenefitActivityId).toBe('C1007')
})
