/*
 * Checks, without a strategy, that reaching offset 0 brings the hidden title back when nobody
 * drags.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { HeaderMotion } from './HeaderMotion'

beforeEach(() => {
  vi.useFakeTimers()
  // The customer wants no motion.
  vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList)
})
afterEach(() => {
  vi.useRealTimers()
})

// The clock stands still in the first case, so 0 arrives within the 500 ms lock that hiding set;
// in the second the lock is long over, but the drag is too.
test.each<[string, (motion: HeaderMotion) => void]>([
  ['a fling that ends there', (motion) => [300, 120, 0].map((y) => motion.onScroll(y))],
  ['a jump, long after the drag', (motion) => [vi.advanceTimersByTime(5000), motion.onScroll(0)]],
])('the title is there at the top of the menu, also after %s', (_case, goToTop) => {
  const motion = new HeaderMotion({ props: {}, state: { topContainerViewHeight: 0 } })
  const title = document.createElement('div')
  Object.assign(motion.title, { current: title })
  motion.onBeginDrag()
  motion.onScroll(400)
  motion.onEndDrag(400)
  expect(title.style.opacity).toBe('0')
  goToTop(motion)
  expect(title.style.opacity).toBe('1')
})
