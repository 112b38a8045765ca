import { expect, test } from 'vitest'
import type { DeliveryAddress } from '@/qv/address/core/wire'
import { formatAddressListForBubble, hideInfo, hidePhone, safeDecodeURI } from './addressUtils'
import { removeIllegallStr } from './removeIllegallStr'

test.each([
  [hideInfo, '林', '林'],
  [hideInfo, '林晓', '林*'],
  [hideInfo, '陈宇航', '陈*航'],
  [hideInfo, '阿依古丽买提', '阿***提'],
  [hidePhone, '13812345678', '138****5678'],
  [hidePhone, '1381234567', '1381234567'],
  [safeDecodeURI, '%E5%AE%B6', '家'],
  [safeDecodeURI, '100%大厦', '100%大厦'],
  [removeIllegallStr, '  a<b>c  ', 'a b c'],
])('%o of %s', (change, text, changed) => {
  expect(change(text)).toBe(changed)
})

test('contacts are offered once each, the latest three', () => {
  const addressList = [
    ['甲', '1', 1],
    ['乙', '2', 5],
    ['丙', '1', 9],
    ['丁', '3', 3],
    ['戊', '4', 0],
  ].map(([name, phone, modifyDate]) => ({ name, phone, modifyDate }) as DeliveryAddress)
  const names = (uniqByKey?: 'name') =>
    formatAddressListForBubble({ addressList, uniqByKey }).map(({ title }) => title)
  expect(names()).toEqual(['乙', '丁', '甲'])
  expect(names('name')).toEqual(['丙', '乙', '丁'])
})
