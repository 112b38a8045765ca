import { expect, test, vi } from 'vitest'
import { ErrorHandler } from './ErrorHandler'
import { tracker } from './tracker'

const logged = vi.spyOn(tracker, 'logRNJsError').mockImplementation(() => {})
const withStack = (stack?: string) => Object.assign(new Error('boom'), { stack })

test.each([
  [
    'an error',
    withStack('Error: boom\n    at add (cart.js:12:34)'),
    undefined,
    '- Error: boom    at add (12:34)',
  ],
  [
    'a rejection',
    withStack('Error: boom\r\n    at add (cart.js:12:34)'),
    7,
    '7 Error: boom    at add (12:34)',
  ],
  ["Safari's", withStack('add@cart.js:12:34'), undefined, '- Error: boom    add@cart.js:12:34 (12:34)'],
  ['a stack of one line', withStack('Error: boom'), undefined, '- Error: boom'],
  ['no error at all', 'offline', undefined, '- offline'],
])('%s is told in one line', (_case, error, kind, stack) => {
  ErrorHandler.report(error, kind)
  expect(logged).toHaveBeenLastCalledWith({ message: stack.slice(2).split('    ')[0], stack })
})
