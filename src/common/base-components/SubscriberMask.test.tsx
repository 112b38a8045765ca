/*
 * Follows `SubscriberMask` from mount to unmount: the rule is requested once from the address for
 * the brand and environment, and messages are logged only while the component is mounted.
 */
import { render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { eventCenter } from '@/platform/events'
import { SubscriberMask } from './SubscriberMask'

test('while it is there it reads the rule once and tells of messages', async () => {
  // Set before rendering, since the effect reads the configuration on mount; the expected address
  // is the `qv.uat` entry, with `uatFile/` before the path.
  env.init(null, { brand: 'qv', envName: 'uat' })
  const sent = fakeServer(() => ({}))
  const log = vi.spyOn(console, 'log').mockImplementation(() => {})
  const message = { type: 'home', incident: 'open' }

  const { unmount } = render(<SubscriberMask />)
  eventCenter.trigger('_subscribermask_', message)
  await vi.waitFor(() => expect(sent).toHaveLength(1))
  expect(sent[0].url).toMatch(/uatFile\/qvapp\/jsonConfig\/cmsSetting_qvHomePageRule\.json$/)
  expect(log).toHaveBeenCalledWith('收到消息', 'home', undefined, 'open')

  log.mockClear()
  unmount()
  eventCenter.trigger('_subscribermask_', message)
  expect(log).not.toHaveBeenCalled()
})
