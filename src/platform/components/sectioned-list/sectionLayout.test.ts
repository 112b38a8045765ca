/*
 * Checks the arithmetic that places the sections, finds rows in them and picks the band to draw,
 * all without rendering anything. The tests of jumps, rows and drawn items share one layout of
 * three sections, the middle one empty. The last test works on bands alone and needs no layout.
 */
import { expect, test } from 'vitest'
import { itemsIn, layOutSections, nextBand, offsetOf, rowAt } from './sectionLayout'

// Headers of 20 and footers of 10 around items that are as high as they say: 0 to 330, to 360, to 440.
const places = layOutSections([{ data: [100, 200] }, { data: [] }, { data: [50] }], {
  header: () => 20,
  item: (height) => height,
  footer: () => 10,
})

// The result leaves out the header's height: item 1 begins at 120, less the header's 20 gives 100.
// Item 9 is held to the last one, so it ends at 100 too.
test.each([
  ['a second item', 0, 1, 100],
  ['an empty section', 1, 0, 330],
  ['the section after it', 2, 0, 360],
  ['an item beyond the last', 0, 9, 100],
  ['a missing section', 3, 0, undefined],
])('a jump to %s ends under the pinned header', (_case, sectionIndex, itemIndex, offset) => {
  expect(offsetOf(places, { sectionIndex, itemIndex })).toBe(offset)
})

// An edge belongs to the row that begins there, so 119 is still item 0 and 120 is item 1. At 325
// lies the footer, which counts as the last item.
test.each([
  [-50, 0, 0],
  [119, 0, 0],
  [120, 0, 1],
  [325, 0, 1],
  [330, 1, 0],
  [9999, 2, 0],
])('at offset %i lies section %i, item %i', (offset, sectionIndex, itemIndex) => {
  expect(rowAt(places, offset)).toEqual({ sectionIndex, itemIndex })
})

// The empty section lies in the band and gives the empty range 0 to 0, so its header and footer
// can still be drawn. The third begins at 360, below 350, and gives nothing.
test('only what reaches into the band is drawn', () => {
  expect(places.map((place) => itemsIn(place, { top: 130, bottom: 350 }))).toEqual([
    { from: 1, to: 2 },
    { from: 0, to: 0 },
    undefined,
  ])
})

// The bands are what is drawn, what is seen and what comes next. In the second case the top may go
// to -1060 by the step, but the reserve stops it at 40 - 1000 = -960.
test.each([
  ['grows by a step', [0, 500], [0, 500], [-60, 560]],
  ['ends at its reserve, and drops what is behind', [-1000, 1500], [40, 540], [-960, 1540]],
  ['never leaves out what is seen', [0, 500], [400, 900], [-60, 900]],
  ['starts anew after a jump', [0, 500], [9000, 9500], [9000, 9500]],
])('the drawn band %s', (_case, ...bands) => {
  const [drawn, seen, next] = bands.map(([top, bottom]) => ({ top, bottom }))
  expect(nextBand(drawn, seen, { reserve: 1000, step: 60 })).toEqual(next)
})
