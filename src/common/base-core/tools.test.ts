/*
 * Pins which style members are scaled: at design width 375 the width 10 becomes `rpx(20)`, by
 * default `rpx(10)`.
 */
import { expect, test } from 'vitest'
import { Transform } from '.'

test('only the lengths of a style grow with the screen', () => {
  const style = { width: 10, flex: 1, opacity: 0.5, fontWeight: 500, color: '#333' } as const
  expect(Transform.styles(style, 375)).toEqual(style)
  expect(Transform.styles(style)).toEqual({ ...style, width: 5 })
})
