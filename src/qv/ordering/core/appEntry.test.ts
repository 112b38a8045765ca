import { expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import { getAppEntryParams, pageJumpIndex, routerInit } from './appEntry'

test.each([
  [
    'the app inside another',
    { context: { props: { props: { a: 1 }, env: 'x' } } },
    { a: 1, supperAppEnv: 'x' },
  ],
  ['the app alone', { context: {}, params: { b: 2 } }, { b: 2 }],
  ['nothing', {}, {}],
])('what the app was opened with is kept: %s', (_case, record, kept) => {
  routerInit(record)
  expect(getAppEntryParams()).toEqual(kept)
})

test.each([
  [
    'scanned a code',
    { sceneType: 'enterprise', enterpriseCode: '9', from: 'code' },
    '@/qv/enterprise/home/index',
  ],
  ['came by a link', { sceneType: 'enterprise', enterpriseCode: '9' }, '@/qv/enterprise/entry/index'],
  ['is no company customer', { sceneType: 'other' }, undefined],
])('the first page for someone who %s', (_case, { sceneType, ...params }, page) => {
  const redirect = vi.spyOn(nav, 'redirectTo').mockResolvedValue(undefined)
  redirect.mockClear()
  routerInit({ params: { sceneType: 'enterprise', shared: 1 } })
  expect(pageJumpIndex({ sceneType, ...params })).toBe(page !== undefined)
  expect(redirect.mock.calls).toEqual(page ? [[page, { shared: 1, ...params }]] : [])
})
