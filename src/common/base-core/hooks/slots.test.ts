import { expect, test, vi } from 'vitest'
import { hooksHelperCreator, hooksMethodCreator } from './slots'

test('a value is computed again when a kept dependency has changed', () => {
  const slots = hooksHelperCreator()
  const compute = vi.fn((dependencies?: unknown[]) => dependencies)
  const use = (dependencies?: unknown[]) => slots().useMemo(() => compute(dependencies), dependencies)

  expect(use(['a'])).toEqual(['a'])
  expect(use(['a', 'b'])).toEqual(['a'])
  expect(use(['c'])).toEqual(['c'])
  use()
  use()
  expect(compute).toHaveBeenCalledTimes(4)
})

test('a method remembers from call to call', () => {
  const owner = {
    step: 2,
    count: hooksMethodCreator(
      ({ useRef, useEvent }) =>
        function (this: { step: number }, from: number) {
          const total = useRef(from)
          total.current += this.step
          const latest = useEvent(() => total.current + from)
          return { total: total.current, latest }
        },
    ),
  }
  const first = owner.count(10)
  const second = owner.count(100)
  expect([first.total, second.total]).toEqual([12, 14])
  expect(second.latest).toBe(first.latest)
  expect(first.latest()).toBe(114)
})
