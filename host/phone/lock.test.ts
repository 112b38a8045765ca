/*
 * Runs the lock on fake timers and keeps a diary: an owner is written down when its turn begins,
 * and `free` when nobody is left. The tests compare the order of these entries.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { RouteLock } from './lock'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

function lockWithDiary() {
  const diary: string[] = []
  const lock = new RouteLock(() => diary.push('free'))
  const enter = (owner: string) => lock.take(owner).then(() => diary.push(owner))
  return { diary, lock, enter }
}

/**
 * Lets waiting promise callbacks run without moving the clock; `enter` writes to the diary only in
 * such a callback, after the turn has begun.
 */
const settled = () => vi.advanceTimersByTimeAsync(0)

test('turns come in the order they were asked for, and only their owner ends them', async () => {
  const { diary, lock, enter } = lockWithDiary()
  enter('a')
  enter('b')
  enter('a')
  await settled()
  // `b` is still waiting here, so this must change nothing.
  lock.release('b')
  await settled()
  expect(diary).toEqual(['a'])
  lock.release('a')
  await settled()
  lock.release('b')
  await settled()
  // Needs no `settled` after it, since `onFree` runs within `release` itself.
  lock.release('a')
  expect(diary).toEqual(['a', 'b', 'a', 'free'])
})

test('a closed container gives up its turn and its places', async () => {
  const { diary, lock, enter } = lockWithDiary()
  for (const owner of ['a', 'b', 'a', 'c']) enter(owner)
  await settled()
  // Ends the turn of `a` and removes its second place too, so `b` and then `c` follow.
  lock.forget('a')
  await settled()
  lock.release('b')
  await settled()
  expect(diary).toEqual(['a', 'b', 'c'])
})

test('a turn that never ends is ended after ten seconds', async () => {
  const { diary, enter } = lockWithDiary()
  enter('a')
  enter('b')
  await vi.advanceTimersByTimeAsync(9_999)
  expect(diary).toEqual(['a'])
  await vi.advanceTimersByTimeAsync(1)
  expect(diary).toEqual(['a', 'b'])
  expect(console.warn).toHaveBeenCalledOnce()
})

// `run` gives the turn back even when the move throws, and the error still reaches the caller.
test('a move that fails ends its turn', async () => {
  const { diary, lock } = lockWithDiary()
  const move = lock.run('a', () => {
    throw new Error('no such page')
  })
  await expect(move).rejects.toThrow('no such page')
  expect(diary).toEqual(['free'])
})
