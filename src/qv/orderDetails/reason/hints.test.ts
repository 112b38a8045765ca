import { expect, test } from 'vitest'
import { hintFor } from './hints'

test.each([
  ['3', '0', true, '追加商品'],
  ['6', '0', false, '继续下单'],
  ['3', '1', true, '继续下单'],
  ['4', '0', true, '修改联系方式'],
  ['1', '0', true, undefined],
  ['3', '2', true, undefined],
] as const)('reason %s of type %s, appendable %s: %s', (code, type, canAppend, action) => {
  expect(hintFor(code, type, { canAppend })?.[1]).toBe(action)
})
