/*
 * Runs a late import on fake time against a fetch whose first answer is troubled, while a repeated
 * one takes a second. The number of requests shows whether the first was given up or waited for.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { __vitePreload } from './lateImports'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** An answer whose parts come after these many seconds each; the last may never come. */
function answerAfter(...seconds: number[]) {
  return async (_: string, { signal }: { signal: AbortSignal }) => {
    const wait = (time: number) =>
      new Promise<void>((resolve, reject) => {
        // Rejects the part being waited for, as a real fetch does; without this an endless wait
        // could not be given up.
        signal.addEventListener('abort', reject)
        if (time < Infinity) setTimeout(resolve, time * 1000)
      })
    await wait(seconds[0])
    const parts = seconds.slice(1)
    const read = async () => {
      if (parts.length === 0) return { done: true }
      await wait(parts.shift()!)
      return { done: false }
    }
    return { ok: true, body: { getReader: () => ({ read }) } }
  }
}

// Patience counts anew for each part: 8 + 8 + 8 + 8 seconds pass in one request, while silence
// after 1 + 1 is given up at 12 and the second request is through at 13.
test.each([
  ['is never answered', answerAfter(Infinity), 2],
  ['stops on its way', answerAfter(1, 1, Infinity), 2],
  ['comes slowly', answerAfter(8, 8, 8, 8), 1],
])('late code that %s is there in the end', async (name, first, requests) => {
  const fetch = vi.fn(answerAfter(1)).mockImplementationOnce(first)
  vi.stubGlobal('fetch', fetch)
  // Files that came are remembered between cases, so each case needs an address of its own.
  const page = __vitePreload(async () => 'the page', [`${name}.js`])
  await vi.advanceTimersByTimeAsync(40_000)
  expect(await page).toBe('the page')
  expect(fetch).toHaveBeenCalledTimes(requests)
})
