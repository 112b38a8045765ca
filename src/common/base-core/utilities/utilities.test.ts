import { expect, test } from 'vitest'
import { array2obj } from './array2obj'
import { deepClone } from './deepClone'
import { formatTime } from './formatTime'
import { globalWrapper } from './globalWrapper'
import { urlHelper } from './urlHelper'

test('an address is taken apart', () => {
  expect(urlHelper.parse('https://a.cn/x?a=%26&b=1=2&c=100%&d?e=1')).toEqual({
    url: 'https://a.cn/x',
    params: { a: '&', b: '1', c: '100%', d: '' },
  })
  expect(urlHelper.parse('')).toEqual({ url: '', params: {} })
})

test('an address is put together', () => {
  const params = { a: '&', zero: 0, empty: '', none: null, off: false }
  expect(urlHelper.toString({ url: 'x', params })).toBe('x?a=%26&zero=0')
  expect(urlHelper.toString({ params }, false)).toBe('?a=&&zero=0')
  expect(urlHelper.toString({ url: 'x', params: {} })).toBe('x')
})

test('a list becomes a record', () => {
  expect(array2obj(['a', 'b'])).toEqual({ a: true, b: true })
  expect(array2obj(undefined)).toEqual({})
  const countByLength = array2obj(
    ['a', 'b', 'cc'],
    (text) => String(text.length),
    () => 1,
    (before = 0, value) => before + value,
  )
  expect(countByLength).toEqual({ 1: 2, 2: 1 })
})

test('a deep copy shares nothing', () => {
  class Dish {
    tags = ['hot']
  }
  const original = { at: new Date(0), dish: new Dish(), none: null }
  const copy = deepClone(original)
  expect(copy).toEqual(original)
  expect(copy.at).not.toBe(original.at)
  expect(copy.dish.tags).not.toBe(original.dish.tags)
  expect(copy.dish).not.toBeInstanceOf(Dish)
})

test('the first value under a name is kept', () => {
  expect(globalWrapper('clock', true)('unkept')).toBe('unkept')
  expect([globalWrapper('clock')('A'), globalWrapper('clock')('B')]).toEqual(['A', 'A'])
})

test('a time is written in the words of the pattern', () => {
  const time = new Date(2024, 2, 2, 9, 5, 7)
  expect(formatTime(time)).toBe('2024-03-02 09:05:07')
  expect(formatTime(time, undefined, false)).toBe('2024-3-2 9:5:7')
  expect(formatTime(time, 'yyyy yyyy')).toBe('2024 yyyy')
  expect(formatTime('no time', 'yyyy')).toBe(String(new Date().getFullYear()))
})
