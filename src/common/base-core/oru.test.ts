/*
 * Checks the facade's lookups, location, dialogs and brightness. The feedback module is replaced
 * by mocks, and the host's answers are set for each case on the mocked functions of the bridge.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { showModal, showToast } from '@/platform/feedback'
import { hostModules } from '@/platform/host/bridge'
import { oru } from './oru'

vi.mock('@/platform/feedback', () => ({ showModal: vi.fn(), showToast: vi.fn() }))

const app = vi.mocked(hostModules.AppService!)

// Without this the list of `showCancel` values further down would also hold the calls of earlier
// cases.
beforeEach(() => void vi.clearAllMocks())

/**
 * The free seats are 0 and the manager is null, so that a falsy value and an empty one can both be
 * seen to give way to the fallback 7.
 */
const order = { store: { name: '人民广场店', seats: '12.5', free: 0, manager: null } }

test.each([
  ['store.name', '人民广场店', Number.NaN],
  ['store.seats', '12.5', 12],
  ['store.free', 7, 7],
  ['store.manager', 7, 7],
  ['store.manager.name', 7, 7],
  ['table.number', 7, 7],
  ['', 7, 7],
])('the path "%s" leads to %s, as a number %s', (path, value, number) => {
  expect(oru.getPropertyValue(order, path, 7)).toBe(value)
  expect(oru.getPropertyIntValue(order, path, 7)).toBe(number)
})

// The host may answer with a record, with the same as JSON text, or with null.
test.each([
  ['a record', { lat: 31.2, lng: 121.5 }, { latitude: 31.2, longitude: 121.5 }],
  ['its text', '{"lat":31.2,"lng":121.5}', { latitude: 31.2, longitude: 121.5 }],
  ['nothing', null, {}],
])('the phone tells where it is with %s', async (_case, cached, location) => {
  app.getCachedLocation.mockResolvedValueOnce(cached)
  expect(await oru.getLocation()).toEqual(location)
})

test('a function in the place of the mask hears of both outcomes', () => {
  const heard = () => undefined
  oru.showToast('已复制', 'none', 2000, heard)
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ mask: true, success: heard, fail: heard }))
})

test.each([
  [{ confirm: true }, true],
  [{ confirm: false, cancel: true }, false],
])('the answer %o to a question is %s', async (answer, confirmed) => {
  // Not just once, because `confirm` and `alert` each take an answer.
  vi.mocked(showModal).mockResolvedValue(answer as Awaited<ReturnType<typeof showModal>>)
  expect(await oru.confirm('取消订单？')).toBe(confirmed)
  expect(await oru.alert('已取消')).toBe(confirmed)
  expect(vi.mocked(showModal).mock.calls.map(([{ showCancel }]) => showCancel)).toEqual([true, false])
})

test('a phone that keeps its brightness to itself fails the question, and takes a wish in silence', async () => {
  const screen = vi.mocked(hostModules.ScreenService!)
  // Keeps the warning that `setBrightness` is expected to give out of the test's output.
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  screen.getBrightness.mockRejectedValueOnce(new Error('refused'))
  screen.setBrightness.mockRejectedValueOnce(new Error('refused'))
  await expect(oru.getBrightness()).rejects.toThrow('refused')
  await expect(oru.setBrightness(1)).resolves.toBeUndefined()
})
