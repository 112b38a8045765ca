import { expect, test, vi } from 'vitest'
import { oru } from '@/common/base-core/oru'
import { getExtandValue, getProperty, replaceTemple } from '.'

test('a template is filled as far as its names are known', () => {
  const filled = replaceTemple('{a} {b} {c} {d', { a: 0, b: 'x' }, { b: (name) => name.repeat(2) })
  expect(filled).toBe('0 bb {c} {d')
  expect(replaceTemple('{toString}{__proto__}', {}, {})).toBe('{toString}{__proto__}')
  expect(replaceTemple(undefined)).toBeUndefined()
})

test('properties are read along their paths', () => {
  const record = { a: { b: 1 }, list: [{ c: [2, 3] }], zero: 0 }
  expect(getProperty(record, 'a.b', 'list[0].c[1]', 'zero.x', 'no.x.y')).toEqual([1, 3, 0, undefined])
})

test.each([
  ['JSON text', '{"a":1}', { a: 1 }],
  ['a record', { a: 1 }, { a: 1 }],
  ['an empty text', '', 'fallback'],
  ['nothing', null, 'fallback'],
])('a configured member is read from %s', (_case, ext, expected) => {
  expect(getExtandValue({ ext }, 'ext', '活动', 'fallback')).toEqual(expected)
})

test('malformed configuration is shown, and the fallback serves', () => {
  const showToast = vi.spyOn(oru, 'showToast').mockResolvedValue(undefined as never)
  expect(getExtandValue({ ext: '{' }, 'ext', '活动')).toBeNull()
  expect(showToast).toHaveBeenCalledWith('JS异常：活动配置错误！')
})
