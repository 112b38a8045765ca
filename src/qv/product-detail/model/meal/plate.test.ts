/*
 * Draws plates as strings, a letter per filled place and `_` per empty one, to check where copies
 * land when a plate is rebuilt from its old one.
 */
import { expect, test } from 'vitest'
import type { ProductDetail, Round } from '@/qv/product-detail/model/records'
import { convertPlate, type PlateSlot } from './plate'

/** "aab" is two of one dish and one of another. */
function chosen(letters: string): Round[] {
  // Splitting "aab" at "a" gives three pieces, hence a count of 2.
  const itemList = [...new Set(letters)].map(
    (linkId) => ({ linkId, count: letters.split(linkId).length - 1 }) as ProductDetail,
  )
  return [{ type: 'M', id: '1', name: '', minItemCount: 3, viewOptionList: [], itemList }]
}
const drawn = (plate: PlateSlot[]) => plate.map(({ entry }) => entry?.linkId ?? '_').join('')

// In the second case the tapped first "a" gives up its place; without the index the result would
// be "a_b".
test.each([
  ['the others keep their places when one goes', 'abc', 'ac', undefined, 'a_c'],
  ['the copy that was tapped goes', 'aab', 'ab', 0, '_ab'],
  ['a changed dish stays where it was', 'abc', 'acd', undefined, 'adc'],
  ['no empty place is left beyond the minimum', 'abcd', 'acd', undefined, 'acd'],
])('on the plate %s', (_case, before, after, removedIndex, expected) => {
  const old = convertPlate({ selectedRoundList: chosen(before) })
  expect(drawn(convertPlate({ selectedRoundList: chosen(after), old, removedIndex }))).toBe(expected)
})
