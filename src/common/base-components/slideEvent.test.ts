/*
 * Checks which of several `SlideEvent`s answers the back key, by emitting the device event that
 * the back handler listens to.
 */
import { expect, test, vi } from 'vitest'
import { backHandler } from '@/platform/backHandler'
import { deviceEvents } from '@/platform/host/bridge'
import { SlideEvent } from './slideEvent'

const back = () => deviceEvents.emit('hardwareBackPress')

test('the way back belongs to the newest that took it, until it lets go', () => {
  const [lower, upper] = [new SlideEvent(), new SlideEvent()]
  const [closeLower, closeUpper] = [vi.fn(), vi.fn()]
  lower.on(closeLower)
  upper.on(closeUpper)
  back()
  expect(closeLower).not.toHaveBeenCalled()
  upper.off()
  // The second call finds no subscription and must leave the lower one's alone.
  upper.off()
  back()
  expect(closeUpper).toHaveBeenCalledTimes(1)
  expect(closeLower).toHaveBeenCalledTimes(1)
  // The back handler is shared, so a listener left here would still be there in the next test.
  lower.off()
})

test('a page that is seen again does not take the way back from the layer on it', () => {
  const [page, layer] = [new SlideEvent(), new SlideEvent()]
  const [leave, close] = [vi.fn(), vi.fn()]
  // The layer's place is the newer one and wins, although the page starts listening later.
  const [pagePlace, layerPlace] = [backHandler.newPlace(), backHandler.newPlace()]
  layer.on(close, layerPlace)
  page.on(leave, pagePlace)
  back()
  expect(close).toHaveBeenCalledOnce()
  layer.off()
  back()
  expect(leave).toHaveBeenCalledOnce()
  page.off()
})
