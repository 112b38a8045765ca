/*
 * Checks the split of a name below, at and above the 19-character limit, and at spaces.
 */
import { expect, test } from 'vitest'
import { nameLines } from './nameLines'

const long = (length: number) => '长'.repeat(length)

test.each([
  ['short', '浓汤', ['浓汤'], 0],
  ['filling its line', long(19), [long(19)], undefined],
  ['longer', long(25), [long(19), long(6)], 1],
  ['in three words', '浓汤 大份 热', ['浓汤', '大份'], 1],
])('a name that is %s', (_case, name, lines, iconLine) => {
  expect(nameLines(name)).toEqual({ lines, iconLine })
})
