import { expect, test } from 'vitest'
import { shallowEqual, shallowEqualCreator } from './shallowEqual'

const list = [1]

test.each([
  ['the same members', { list, a: 1 }, { a: 1, list }, true],
  ['equal members that are not identical', { list }, { list: [1] }, false],
  ['another key', { a: undefined }, { b: undefined }, false],
  ['a key more', { a: 1 }, { a: 1, b: 2 }, false],
  ['nothing and a record', undefined, {}, false],
])('records are compared member by member: %s', (_case, a, b, expected) => {
  expect(shallowEqual(a, b)).toBe(expected)
})

test('members named for it are compared by content, and others may not count at all', () => {
  const byContent = shallowEqualCreator(['style'])
  expect(byContent({ style: { top: 1 } }, { style: { top: 1 } })).toBe(true)
  expect(byContent({ style: { top: 1 } }, { style: { top: 2 } })).toBe(false)

  const ofEnd = shallowEqualCreator([], ['end'])
  expect(ofEnd({ end: 1, top: 1 }, { end: 1, top: 2 })).toBe(true)
  expect(ofEnd({ end: 1 }, { end: 2 })).toBe(false)
})
