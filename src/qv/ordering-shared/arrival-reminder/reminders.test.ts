import { expect, test, vi } from 'vitest'
import { hostModules } from '@/platform/host/bridge'
import { clearStorageSync } from '@/platform/storage'
import { resolveArrivalReminderErrorMessage } from './errorMessage'
import { createArrivalReminders, type ReminderFlow } from './reminders'
import { getArrivalReminderStatus, writeArrivalReminderStatus } from './statusCache'

const soup = { linkId: '7', nameCn: '汤' }

function customer({ userKey = 'u', notifications = 1 } = {}) {
  clearStorageSync()
  vi.spyOn(hostModules.AppService!, 'getDeviceInfo').mockResolvedValue({ jpushid: 'push' } as never)
  vi.spyOn(hostModules.RNOrucPermissions!, 'checkPermissions').mockResolvedValue([
    { name: '', code: 6, status: notifications },
  ])
  const situation = { userKey, channelId: '1', storeCode: 'A', scene: 'delivery' }
  const flow = {
    situation: () => situation,
    login: vi.fn(async () => {}),
    request: vi.fn<ReminderFlow['request']>(async () => ({ success: true })),
    toast: vi.fn(),
  }
  return { situation, flow, adapter: createArrivalReminders(flow).createArrivalReminderAdapter() }
}

test('a double tap sets one reminder, for this store only; the next tap takes it back', async () => {
  const { adapter, flow, situation } = customer()
  await Promise.all([adapter.onPress(soup), adapter.onPress(soup)])
  expect(adapter.getViewModelSync(soup).buttonText).toBe('已设置提醒')
  situation.storeCode = 'B'
  expect(adapter.getViewModelSync(soup).buttonText).toBe('到货提醒')
  situation.storeCode = 'A'
  await adapter.onPress(soup)
  expect(flow.request.mock.calls).toMatchObject([
    [{ subscribeStatus: 1, subscribeId: 'push' }],
    [{ subscribeStatus: 0 }],
  ])
})

test.each([
  [{ userKey: '' }, 'loginRequired'],
  [{ notifications: -1 }, 'authorizationDeferred'],
  [{ notifications: 0 }, 'authorizationDeferred'],
])('nothing is sent with %o', async (given, why) => {
  const { adapter, flow } = customer(given)
  expect(await adapter.onPress(soup)).toEqual({ success: false, [why]: true })
  expect(flow.request).not.toHaveBeenCalled()
})

test('a reminder from yesterday that still shows can be cancelled, and all hear of it', async () => {
  const { createArrivalReminderAdapter, subscribeArrivalReminderStatusChange } = createArrivalReminders(
    customer().flow,
  )
  const heard = vi.fn()
  subscribeArrivalReminderStatusChange(({ isDone, status }) => isDone && heard(status))
  await createArrivalReminderAdapter().onPress(soup, { subscribed: true })
  expect(heard.mock.calls).toEqual([[0]])
})

test('a refusal is told and leaves the button as it was', async () => {
  const { adapter, flow } = customer()
  flow.request.mockResolvedValue({ success: false, isSuccessFalse: true })
  await adapter.onPress(soup)
  expect(flow.toast).toHaveBeenCalledWith('设置失败', {})
  expect(adapter.getViewModelSync(soup)).toMatchObject({ subscribed: false, pending: false })
})

test.each([
  ['10T02:30', '10T02:59', 1],
  ['10T02:30', '10T03:00', null],
  ['10T03:00', '11T02:59', 1],
])('a reminder set at %s reads at %s as %s', (set, read, status) => {
  const at = (time: string) => new Date(`2026-06-${time}`).getTime()
  writeArrivalReminderStatus({ key: 'k' }, 1, at(set))
  expect(getArrivalReminderStatus({ key: 'k' }, at(read))).toBe(status)
})

test("the server's words are found inside a failure that refers to itself", () => {
  const failure: Record<string, unknown> = { message: 'outer', cause: { content: ' 已售罄 ' } }
  failure.error = failure
  expect(resolveArrivalReminderErrorMessage(failure)).toBe('已售罄')
  expect(resolveArrivalReminderErrorMessage({ msg: ' ' }, 'fallback')).toBe('fallback')
})
