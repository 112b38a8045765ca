/*
 * Checks the flight plan and the highlight shapes on small made-up layouts. The helper builds a
 * request in which coupons and anchors coincide and the design scale is 1, so the default inset of
 * 16 shows up directly in the expected offsets. Options given by a test override the helper's
 * request.
 */
import { expect, test } from 'vitest'
import { createGeometryPlan, type GeometryRequest } from './geometryPlan'
import { createProceduralHighlightShapes, normalizeHighlightCutoutColor } from './highlightShapes'

/** Coupons by the offset of their top; a screen of the design's own width, so that one unit is one pixel. */
function plan(tops: Record<string, number>, options: Partial<GeometryRequest> = {}, height = 200) {
  const rects = Object.fromEntries(
    Object.entries(tops).map(([id, y]) => [id, { x: 20, y, width: 700, height }]),
  )
  return createGeometryPlan({
    viewportRect: { x: 0, y: 100, width: 750, height: 1000 },
    sourceRect: { x: 20, y: 600, width: 710, height: 184 },
    targetIds: Object.keys(tops),
    targetItemRects: rects,
    targetAnchorRects: rects,
    maxScrollTop: 3000,
    ...options,
  })
}

// With insets of 16 the visible band runs from 16 to 984. Coupons from 100 to 600 lie inside it
// and stay; otherwise the first one is placed 16 below the top, as in 1500 - 16 = 1484. The last
// two cases are cut to the end of the list, forced offset included.
test.each([
  ['coupons in sight stay where they are', { a: 100, b: 400 }, {}, 0],
  ['they go to the top when asked', { a: 100, b: 400 }, { focusScrollAlignment: 'start' as const }, 84],
  ['coupons further down come to the top', { a: 1500, b: 1750 }, {}, 1484],
  ['the focus comes first', { a: 1500, b: 2600 }, { focusTargetId: 'b' }, 2584],
  ['the list ends', { a: 1500 }, { maxScrollTop: 900 }, 900],
  ['groups share one scroll', { a: 1500 }, { forcedFinalScrollTop: 9000 }, 3000],
])('%s', (_case, tops, options, scrollTop) => {
  expect(plan(tops, options).finalScrollTop).toBe(scrollTop)
})

test('only neighbours that fit on one screen are framed together; packets fly to all', () => {
  // In order of height, a and c span 500 and fit; b would make it 1200, more than the usable 968.
  const { targetIds, packetTargetIds, targetUnion } = plan({ c: 1800, a: 1500, b: 2500 })
  expect(targetIds).toEqual(['a', 'c'])
  expect(packetTargetIds).toEqual(['a', 'c', 'b'])
  expect(targetUnion).toEqual({ x: 20, y: 1500, width: 700, height: 500 })
  // The focus c is tried first, then a, which does not fit. That ends the search, so b is left out
  // although it is close to c.
  expect(plan({ a: 1500, b: 2500, c: 2600 }, { focusTargetId: 'c' }).targetIds).toEqual(['c'])
})

test.each([
  [566, 0],
  [792, 0.5],
  [1018, 1],
])('a source at %i is blended by %d', (center, mix) => {
  // Half the height, 100, cancels the viewport's top of 100, so y is also the centre within the
  // viewport.
  const sourceRect = { x: 0, y: center, width: 750, height: 200 }
  expect(plan({ a: 100 }, { sourceRect }).geometryMix).toBe(mix)
})

test.each([
  ['no coupon', { targetIds: [] }, 'targetIds must contain at least one id'],
  ['one coupon twice', { targetIds: [1, '1'] }, 'targetIds must be unique'],
  ['a strange focus', { focusTargetId: 'z' }, 'focusTargetId must belong to targetIds'],
  ['a coupon that was not measured', { targetAnchorRects: {} }, 'targetAnchorRects.a'],
])('no flight is planned with %s', (_case, options, message) => {
  expect(() => plan({ a: 100 }, options)).toThrow(message)
})

test('the highlight has the shape of a ticket', () => {
  const rects = [{ id: 'a', x: 5, y: Number.NaN, width: 300, height: 200 }]
  // A y that is not a number becomes 0, and the spaces around the colour are removed.
  const [shape] = createProceduralHighlightShapes({ rects, designScale: 0.5, highlightCutoutColor: ' #FFF ' })
  expect(shape).toMatchObject({ id: 'a', y: 0, cornerRadius: 5, notchRadius: 6.5, notchTop: 161 })
  expect(shape.cutoutColor).toBe('#FFF')
})

test.each(['', 'url(https://a.b/c)', '#12', 'red; top: 0', undefined])('%s is no colour', (value) => {
  expect(normalizeHighlightCutoutColor(value)).toBeNull()
})
