import { beforeEach, expect, test, vi } from 'vitest'
import { deviceEvents, hostModules } from '@/platform/host/bridge'
import { SlideEvent } from './slideEvent'

const allowed = vi.mocked(hostModules.NavigatorService!.setGesturesEnabled)
const back = () => deviceEvents.emit('hardwareBackPress')

beforeEach(() => allowed.mockClear())

test('the way back belongs to the newest that took it, until it lets go', () => {
  const [lower, upper] = [new SlideEvent(), new SlideEvent()]
  const [closeLower, closeUpper] = [vi.fn(), vi.fn()]
  lower.on(closeLower)
  upper.on(closeUpper)
  back()
  expect(closeLower).not.toHaveBeenCalled()
  upper.off()
  upper.off()
  back()
  expect(closeUpper).toHaveBeenCalledTimes(1)
  expect(closeLower).toHaveBeenCalledTimes(1)
  expect(allowed).toHaveBeenLastCalledWith(false)
  lower.off()
  expect(allowed).toHaveBeenLastCalledWith(true)
})
