/*
 * Checks the geometry of the flights by plain numbers, without drawing anything.
 */
import { expect, test } from 'vitest'
import { buildGiftFlyGifRectFromAnchors } from './flyPictures'
import { flightDuration, packetAt } from './packetFlight'

test('a picture is laid so that its flight begins at the gift and ends at the badge', () => {
  const place = { layoutCount: 2, itemIndex: 0 } as const
  const { x, y, width, height } = buildGiftFlyGifRectFromAnchors(
    { x: 100, y: 300 },
    { x: 340, y: 144 },
    place,
  )!
  // The shares are those of the first of two gifts. The width is 240 / 0.6 = 400 and the height
  // 156 / 0.78 = 200, with the corner at -36, 116.
  expect([x + 0.34 * width, y + 0.92 * height, x + 0.94 * width, y + 0.14 * height].map(Math.round)).toEqual([
    100, 300, 340, 144,
  ])
  // Points straight above each other give a width of 0, from which no picture can be laid.
  expect(buildGiftFlyGifRectFromAnchors({ x: 1, y: 1 }, { x: 1, y: 90 }, place)).toBeUndefined()
})

test('packets start in turn, stop on the way, and are gone when the flight is over', () => {
  const flight = { from: { x: 0, y: 200 }, to: { x: 300, y: 0 }, vanish: 0.32 }
  expect(packetAt(flight, 1, 129).opacity).toBe(0)
  expect(packetAt(flight, 1, 130)).toMatchObject({ ...flight.from, opacity: 1, scale: 0.96 })
  // Both times fall into the fade, which runs from about 82 to 172 ms.
  const [fading, later] = [100, 160].map((time) => packetAt(flight, 0, time))
  expect(later).toMatchObject({ x: fading.x, y: fading.y, scale: expect.closeTo(0.34) })
  expect(later.opacity).toBeLessThan(fading.opacity)
  expect(packetAt(flight, 4, flightDuration(flight, 5)).opacity).toBeCloseTo(0)
})
