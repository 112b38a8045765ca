import { expect, test, vi } from 'vitest'
import { fetchWithErrCode } from './fetchJSON'
import { fakeServer } from './testing/fakeServer'

test('the busy view goes also when the caller handles the error', async () => {
  fakeServer(() => ({ errCode: '42' }))
  const hide = vi.fn()
  const checkError = () => ({ code: '42', desc: '活动已结束' })
  const busy = () => hide
  const handled = () => true
  await fetchWithErrCode('https://shop.test/join', {}, 1000, checkError, undefined, true, busy, handled)
  expect(hide).toHaveBeenCalledTimes(1)
})
