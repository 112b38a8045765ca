import { afterAll, expect, test, vi } from 'vitest'
import { formatBookingDeliveryRange, formatImmediateDeliveryRange } from './deliveryRange'

vi.setSystemTime('2026-05-02T11:00:00')
afterAll(() => void vi.useRealTimers())

test.each([
  ['05-02T12:30', '15', '12:15~12:45', '约12:15~12:45', '12:15~12:45'],
  ['05-03T12:30', 15, '12:15~12:45', '05.03 12:15~12:45', '05月03日 12:15~12:45'],
  ['05-02T23:50', 20, '23:30~明天00:10', '', ''],
  ['05-02T12:00', 1440, '12:00~05月03日 12:00', '', ''],
  ['05-02T12:30', -5, '', '', ''],
  ['no time', 15, '', '', ''],
])('the window around %s ± %s', (when, range, immediate, onMenu, elsewhere) => {
  const time = `2026-${when}:00`
  expect(formatImmediateDeliveryRange(time, range)).toBe(immediate)
  expect(formatBookingDeliveryRange(time, range, 'MENU')).toBe(onMenu)
  expect(formatBookingDeliveryRange(time, range)).toBe(elsewhere)
})
