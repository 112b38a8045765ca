/*
 * Pins the motion to known numbers, mostly in a viewport 750 wide where design units equal pixels.
 * The timeline helper builds a real geometry plan, so the claim tests cover plan and sampler
 * together, while the prelude, visibility and easing tests call their functions directly.
 */
import { expect, test } from 'vitest'
import { createGeometryPlan } from './geometryPlan'
import { cubicBezier } from './motionMath'
import {
  createMotionTimeline,
  createPreludeSeedTranslation,
  isMotionSourceVisible,
  sampleMotion,
  samplePrelude,
} from './sampling'

/** A flight to `count` coupons from a source at that height; one design unit is one pixel. */
function timeline(count: number, sourceCenter = 566) {
  const ids = Array.from({ length: count }, (_, index) => `c${index}`)
  const rects = Object.fromEntries(
    ids.map((id, index) => [id, { x: 100, y: 2000 + index * 100, width: 100, height: 100 }]),
  )
  const plan = createGeometryPlan({
    viewportRect: { x: 0, y: 0, width: 750, height: 1600 },
    sourceRect: { x: 0, y: sourceCenter - 100, width: 750, height: 200 },
    targetIds: ids,
    targetItemRects: rects,
    targetAnchorRects: rects,
    maxScrollTop: 5000,
    safeInsets: { top: 0, bottom: 0 },
  })
  return createMotionTimeline(plan)
}

test('packets leave the source, spread and land on their coupons while the list scrolls', () => {
  const flight = timeline(2)
  const at = (time: number) => sampleMotion(flight, time)
  expect(at(0)).toMatchObject({ time: 1400, phase: 'ready', packets: [], scrollTop: 0, targetOpacity: 0 })
  expect(at(1640).packets[0]).toMatchObject({ x: 357, y: 536, scale: 0 })
  // The fan of two is 164 wide: 455 - 291.
  expect(at(1960).packets.map((packet) => packet?.x)).toEqual([291, 455])
  expect(at(2000).scrollTop).toBe(1500)
  // The coupon centres lie at 2050 and 2150 in the content, and the list has scrolled by 2000.
  expect(at(2519.999).packets.map((packet) => Math.round(packet?.y ?? 0))).toEqual([50, 150])
  expect(at(2521).packets).toEqual([])
  expect(at(9999)).toMatchObject({ time: 6800, phase: 'completed', scrollTop: 2000 })
})

// Each pair around a limit shows that the starting time itself already counts. At 3940, halfway
// between 3800 and 4080, the blink is at half strength.
test.each([
  [2359, 0, 0],
  [2360, 1, 0],
  [3480, 0, 1],
  [3800, 0, 0],
  [3940, 0, 0.5],
  [4080, 0, 1],
  [4920, 0, 0],
])('at %i ms the badge shows at %d and the highlight at %d', (time, toastOpacity, highlightOpacity) => {
  expect(sampleMotion(timeline(1), time)).toMatchObject({ toastOpacity, highlightOpacity })
})

test('a source further down has a timing of its own, and one in between a blend', () => {
  expect(timeline(1, 1018).profile).toMatchObject({ name: 'outside-screen', duration: 5960 })
  // 792 is midway between 566 and 1018, so the duration is midway between 6800 and 5960.
  expect(timeline(1, 792).profile).toMatchObject({ name: 'adaptive', duration: 6380, referenceScroll: 230.5 })
  const { fanPoints } = timeline(4, 1018)
  const [first, second, third] = fanPoints
  // Four packets span 363, which makes steps of 121; the extra 1 is the nudge of the second
  // packet.
  expect(second.x - first.x).toBeCloseTo(121 + 1)
  expect(third.y - first.y).toBeCloseTo(-1)
})

test('the seed jumps out of the real source', () => {
  // The source centre is 333 + 50 - 100 = 283 pixels below the viewport's top, or 566 design units
  // at half scale, just where it was drawn.
  const snapshot = {
    viewportRect: { left: 0, top: 100, width: 375, height: 700 },
    sourceRect: { left: 0, top: 333, width: 375, height: 100 },
    startScrollTop: 0,
  }
  const translation = createPreludeSeedTranslation(snapshot)
  expect(translation).toEqual({ x: 0, y: 0 })
  expect(samplePrelude(599, 375, 0, translation).seed).toBeNull()
  expect(samplePrelude(600, 375, 0, translation).seed).toMatchObject({ x: 303, y: 276, scale: 0 })
  // 48.8 is 40% of the full turn of 122.
  expect(samplePrelude(1400, 375, 0, translation).seed?.rotationY).toBeCloseTo(48.8)
  expect(samplePrelude(1400, 375, 1, translation).seed).toBeNull()
})

test.each([
  ['inside', 500, true],
  ['half outside', 780, true],
  ['touching the edge', 800, false],
  ['not measured', Number.NaN, false],
])('a source %s is in sight: %s', (_case, top, visible) => {
  // The viewport ends at 100 + 700 = 800, so a source starting there only touches it.
  const viewportRect = { x: 0, y: 100, width: 375, height: 700 }
  const sourceRect = { x: 10, y: top, width: 100, height: 40 }
  expect(isMotionSourceVisible({ viewportRect, sourceRect, startScrollTop: 0 })).toBe(visible)
})

test('easing follows the curve that CSS draws', () => {
  // After the progress come x1, y1, x2 and y2, as in CSS; the three curves are linear, ease-in-out
  // and ease.
  expect(cubicBezier(0.3, 0, 0, 1, 1)).toBeCloseTo(0.3)
  expect(cubicBezier(0.5, 0.42, 0, 0.58, 1)).toBeCloseTo(0.5)
  expect(cubicBezier(0.25, 0.25, 0.1, 0.25, 1)).toBeCloseTo(0.4085, 3)
})
