import { expect, test } from 'vitest'
import { getOrderInfoFromFriendTakeStatus } from './friendTake'

const at = (time: string) => new Date(time).getTime()

test.each([
  [9106, '2026-06-10T23:59:59', undefined],
  [9106, '2026-06-11T00:00:00', '代取链接已失效'],
  [9107, '2026-06-10T13:00:00', '餐品已被取走'],
  [9109, '2026-06-10T13:00:00', '订单已取消'],
])('in status %i at %s a friend reads %s', (key, now, title) => {
  expect(
    getOrderInfoFromFriendTakeStatus({ promiseTime: at('2026-06-10T12:30:00') }, key, at(now))?.title,
  ).toBe(title)
})
