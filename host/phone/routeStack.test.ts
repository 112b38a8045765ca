/*
 * Checks how the route stack changes when several bundles' pages lie mixed in it. Stacks are built
 * from short page names and compared as one string, bottom first, so each expectation also proves
 * the order and that the home screen is still there.
 */
import { expect, test } from 'vitest'
import { RouteStack } from './routeStack'

/**
 * A name's first letter is its bundle: 'b2' is a page of bundle b. The home screen has position 0,
 * so the first name lands at 1.
 */
function stackOf(...names: string[]): RouteStack {
  const stack = new RouteStack()
  for (const name of names) stack.push({ appId: name[0], page: name, params: {} })
  return stack
}

const pages = (stack: RouteStack) => stack.entries.map(({ page }) => page).join(' ')

// Each case starts from 'home a1 b1 a2 b2'. popTo(1) keeps positions 0 and 1; popTo(-1) is raised
// to 0, which leaves the home screen.
test.each<[string, (stack: RouteStack) => unknown, string]>([
  ['back to a page', (stack) => stack.popTo(1), 'home a1'],
  ['back to below the bottom', (stack) => stack.popTo(-1), 'home'],
  [
    'the top replaced',
    (stack) => stack.popAndPush({ appId: 'b', page: 'b9', params: {} }),
    'home a1 b1 a2 b9',
  ],
  [
    'a bundle starts anew',
    (stack) => stack.clearAndPush({ appId: 'b', page: 'b9', params: {} }),
    'home a1 a2 b9',
  ],
  [
    'a new bundle',
    (stack) => stack.clearAndPush({ appId: 'c', page: 'c1', params: {} }),
    'home a1 b1 a2 b2 c1',
  ],
  [
    'a page replaced below another bundle',
    (stack) => stack.popAndPush({ appId: 'a', page: 'a9', params: {} }),
    'home a1 b1 a9 b2',
  ],
  ['a page removed below another bundle', (stack) => stack.pop('a'), 'home a1 b1 b2'],
  ['a bundle closes', (stack) => stack.removeBundle('b'), 'home a1 a2'],
])('the stack after a change: %s', (_case, change, expected) => {
  const stack = stackOf('a1', 'b1', 'a2', 'b2')
  change(stack)
  expect(pages(stack)).toBe(expected)
})

test('the home screen is never removed', () => {
  const stack = stackOf()
  expect(stack.pop('a')).toBeUndefined()
  // Bundle a has no page to replace, so the entry is pushed instead.
  stack.popAndPush({ appId: 'a', page: 'a1', params: {} })
  expect(pages(stack)).toBe('home a1')
})

test('a page goes by its name of today, whatever a link calls it', () => {
  const stack = stackOf('a1', 'b1')
  stack.nameAnew('a', { a1: 'home', old: 'home' })
  expect(pages(stack)).toBe('home home b1')
  // 'old' is translated to 'home' before the search. The phone's own home at 0 belongs to another
  // bundle, so the match is 1.
  expect(stack.find('a', 'old')).toBe(1)
  stack.push({ appId: 'a', page: 'old', params: {} })
  // The new names hold for bundle a alone; the same name in b stays as it is.
  stack.push({ appId: 'b', page: 'old', params: {} })
  expect(pages(stack)).toBe('home home b1 home old')
})

test('a page that the stack holds twice is found by its key, else nearest to the top', () => {
  const stack = stackOf('a1', 'b1', 'a1', 'b2')
  const lower = stack.entries[1].key
  expect(stack.find('a', 'a1', lower)).toBe(1)
  // No entry has the key 99, so the search falls back to the page's name and takes the upper of
  // the two.
  expect(stack.find('a', 'a1', 99)).toBe(3)
  expect(stack.find('a', 'a1')).toBe(3)
})
