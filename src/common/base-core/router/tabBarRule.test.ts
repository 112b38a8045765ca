/*
 * Checks how a stack is rebuilt so that a move keeps the tab pages lying above its goal. Each row
 * writes the stacks as short texts, which become routes and are read back as their keys, bottom
 * page first. Null stands for a move that needs no rebuilt stack.
 */
import { expect, test } from 'vitest'
import type { Route } from '@/platform/navigation/container'
import { backWithTabPages, forwardWithTabPages } from './tabBarRule'

/** "a b*" stands for the page a and the tab page b on it. */
const routes = (text: string): Route[] =>
  text.split(' ').map((word) => ({
    key: word,
    name: word.replace('*', ''),
    params: word.endsWith('*') ? { tabbar: 'true' } : { old: 1 },
  }))
const keys = (state: { routes: Route[] } | null) => state?.routes.map(({ key }) => key).join(' ') ?? null

// In the first row b is at 1, with x*, c and y* above it. c goes, and the tab pages move to the
// bottom in reverse order, which gives y* x* a b.
test.each([
  ['two tab pages lie above', 'a b x* c y*', 'b', {}, 'y* x* a b'],
  ['nothing to save lies above', 'x* a b', 'a', {}, null],
  ['the page is not there', 'a x*', 'b', {}, null],
  ['the page is there twice', 'a x* a y*', 'a', {}, 'y* a x* a'],
  ['only tab pages are to stay', 'a x* b y* c', 'any', { isVirtualRouter: 'true' }, 'x* y*'],
  ['there is no tab page to leave', 'a b', 'any', { isVirtualRouter: 'true' }, null],
])('going to a page keeps the tab pages: %s', (_case, before, name, params, after) => {
  const state = forwardWithTabPages({ index: 0, routes: routes(before) }, name, params)
  expect(keys(state)).toBe(after)
  if (state) expect(state.index).toBe(state.routes.length - 1)
})

test('the page gets the new parameters beside its own', () => {
  // The x* above is needed, for without a tab page to save the result would be null.
  const state = forwardWithTabPages({ index: 1, routes: routes('a x*') }, 'a', { id: 2 })
  expect(state?.routes.at(-1)?.params).toEqual({ old: 1, id: 2 })
})

// The goal is length - delta - 1: four pages and 2 back give 1, which is b; two pages and 2 back
// give -1, so null.
test.each([
  ['a b x* y*', 2, 'y* x* a b'],
  ['a b x*', 1, 'x* a b'],
  ['x* a b', 1, null],
  ['a x*', 2, null],
])('going back keeps the tab pages: %s by %i', (before, delta, after) => {
  expect(keys(backWithTabPages({ index: 0, routes: routes(before) }, delta))).toBe(after)
})
