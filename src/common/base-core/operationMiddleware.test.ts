/*
 * Checks that steps change an operation's arguments in turn, and leave other operations alone.
 */
import { expect, test } from 'vitest'
import { addMiddleware, throughMiddlewares } from './operationMiddleware'

test('steps run in the order of their coming, before their own operation only', () => {
  // Wrapped before there are steps: they are looked up at each call.
  const open = throughMiddlewares('nav', 'open', (page: string) => `opened ${page}`)
  expect(open('menu')).toBe('opened menu')
  addMiddleware('nav', 'open', ([page], next) => next(`${page}/first`))
  addMiddleware('nav', 'open', ([page], next) => next(`${page}/second`))
  addMiddleware('nav', 'close', () => 'closed')
  expect(open('menu')).toBe('opened menu/first/second')
})
