import { globalActions } from '@table/state/global/slice'
import { orderActions } from '@table/state/orders/slice'
import { thirdIdOf } from '@table/utils/thirdId'
import type { TableOrder } from '@table/wire/order'
import { expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { store } from '@/common/base-core/store/store'
import { desDecrypt } from '@/common/network/cipher'
import { hostModules } from '@/platform/host/bridge'
import { bodyOf, completedFields } from './fields'

vi.mocked(hostModules.AppService!.getDeviceInfo).mockResolvedValue({ deviceId: 'ab-cd' } as never)
store.dispatch(orderActions.startOrder({ orderId: 'o', orderSnapId: 3 } as TableOrder))
store.dispatch(globalActions.updateUserInfo({ token: 'mine', thirdId: 'abcdthirdId' }))

test.each([
  ['a question', 'getShoppingCart', {}, { token: 'mine', orderSnapId: 3, thirdId: 'abcdthirdId' }],
  [
    'one about another order',
    'superBanner',
    { orderId: 'p' },
    { orderId: 'p', token: 'mine', thirdId: 'abcdthirdId' },
  ],
  ['one that knows no version', 'queryPrime', { token: 'given' }, { token: 'given', thirdId: 'abcdthirdId' }],
  [
    'adding to a placed order',
    'getOrderStatus',
    { isToAddFood: 1 },
    { isToAddFood: 1, token: 'mine', thirdId: 'abcdthirdId' },
  ],
] as const)('%s says who asks', async (_case, key, param, fields) => {
  expect(await completedFields(key, param)).toEqual(fields)
})

test('a change has a number of its own, and a retry keeps it', async () => {
  const first = await completedFields('saveOrder', {})
  expect(first.requestId).not.toBe((await completedFields('saveOrder', {})).requestId)
  expect((await completedFields('saveOrder', { requestId: 'r' })).requestId).toBe('r')
})

test('a long device id is cut, and a phone without one is still somebody', () => {
  expect([thirdIdOf('x'.repeat(40)), thirdIdOf()]).toEqual([`${'x'.repeat(32)}thirdId`, 'thirdId'])
})

test('the phone number travels encrypted, and not at all without a key', async () => {
  env.configs.apiSecretKey = '12345678'
  const given = { user: { leaguerPhone: '13800000001', name: 'Ann' } }
  const { user, encodeList } = JSON.parse(await bodyOf(given))
  expect([encodeList, desDecrypt(user.leaguerPhone, '12345678')]).toEqual([
    ['user.leaguerPhone'],
    '13800000001',
  ])
  expect(given.user.leaguerPhone).toBe('13800000001')

  env.configs.apiSecretKey = ''
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  expect(JSON.parse(await bodyOf(given)).user).toEqual({ name: 'Ann' })
})
