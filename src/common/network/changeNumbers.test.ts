/*
 * Checks when `numbered` gives a kept number again and when it makes a new one.
 */
import { expect, test } from 'vitest'
import { numbered, seeChanges } from './changeNumbers'

test('an unanswered change goes on under its number when the same is wanted of the same call, until it is seen', () => {
  const [addTo, buyAgain] = [() => {}, () => {}]
  const numberOf = (call: unknown, orderId: string) => numbered(call, { orderId }).requestId
  const lost = numbered(addTo, { orderId: 'one' })
  // Keeps the number for the same call with the same content; another call or another order gets
  // its own.
  lost.keep()
  expect([numberOf(buyAgain, 'one'), numberOf(addTo, 'two')]).not.toContain(lost.requestId)
  expect(numberOf(addTo, 'one')).toBe(lost.requestId)
  // It has been answered by now.
  expect(numberOf(addTo, 'one')).not.toBe(lost.requestId)

  lost.keep()
  // Being seen ends the keeping, so the same wish then counts as a new change.
  seeChanges([lost.requestId])
  expect(numberOf(addTo, 'one')).not.toBe(lost.requestId)
})
