/*
 * Checks that the lock drops overlapping calls and opens again after either outcome.
 */
import { expect, test, vi } from 'vitest'
import { oneAtATime } from './oneAtATime'

test('a double tap is one tap, and a failure frees the lock', async () => {
  const pay = vi
    .fn<() => Promise<string>>()
    .mockRejectedValueOnce(new Error('refused'))
    .mockResolvedValue('paid')
  const tap = oneAtATime(pay)
  await expect(tap()).rejects.toThrow('refused')
  // The first tap locks before it awaits, so the second returns undefined at once.
  expect(await Promise.all([tap(), tap()])).toEqual(['paid', undefined])
  expect(await tap()).toBe('paid')
  // Four taps, one of them dropped.
  expect(pay).toHaveBeenCalledTimes(3)
})
