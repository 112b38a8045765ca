import { expect, test, vi } from 'vitest'
import { tracker } from '@/common/tracking/tracker'
import { BaseSdk } from './BaseSdk'
import { DataControl } from './DataControl'

test('an entry without a source leaves the one that the event names', () => {
  const report = vi.spyOn(tracker, 'onClickEvent').mockReturnValue(undefined)
  DataControl.setValues('initParams', { sourcetype: undefined, naviSource: 'home' })
  BaseSdk.onEvent('menu', { eventType: 'onClickEvent', params: { sourcetype: 'banner', naviSource: '' } })
  expect(report.mock.calls[0][1]).toMatchObject({ sourcetype: 'banner', naviSource: 'home' })
})
