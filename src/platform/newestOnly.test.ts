/*
 * Checks that a newer question or a call to forget outdates earlier ones.
 */
import { expect, test } from 'vitest'
import { newestOnly } from './newestOnly'

test('only the last question counts, until nobody waits for it', () => {
  const questions = newestOnly()
  const [older, newer] = [questions.ask(), questions.ask()]
  expect([older(), newer()]).toEqual([false, true])
  // The count goes from 2 to 3, while `newer` still holds 2.
  questions.forget()
  expect(newer()).toBe(false)
})
