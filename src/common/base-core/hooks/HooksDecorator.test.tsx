// biome-ignore-all lint/correctness/useHookAtTopLevel: these hooks belong to a class component
import { act, cleanup, render } from '@testing-library/react'
import { Component } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type ComponentHooks, HooksDecoratorCreator } from './HooksDecorator'

interface Props {
  topic: string
  log: (entry: string) => void
}

let setCount: (next: number | ((count: number) => number)) => void

const Counter = HooksDecoratorCreator({
  injectHooks: {
    useDouble(value: number) {
      return this.useMemo(() => value * 2, [value])
    },
  },
})(
  class extends Component<Props> {
    declare $hook: ComponentHooks

    override componentDidMount() {
      this.props.log('mounted')
    }

    override render() {
      const { $hook, props } = this
      const { topic, log } = props
      const [count, set] = $hook.useState(1)
      setCount = set
      $hook.useEffect(() => {
        log(`begin ${topic}`)
        return () => log(`end ${topic}`)
      }, [topic])
      log('drawn')
      return <p>{$hook.useDouble(count)}</p>
    }
  },
)

beforeEach(() => void vi.useFakeTimers())
afterEach(cleanup)

test('a class component has state and effects of its own', () => {
  const log = vi.fn()
  const entries = () => log.mock.calls.splice(0).flat()
  const { container, rerender, unmount } = render(<Counter topic="a" log={log} />)
  expect(entries()).toEqual(['drawn', 'mounted'])
  vi.advanceTimersByTime(20)
  expect(entries()).toEqual(['begin a'])

  act(() => setCount((count) => count + 1))
  expect(container.textContent).toBe('4')
  act(() => setCount(2))
  vi.advanceTimersByTime(20)
  expect(entries()).toEqual(['drawn'])

  rerender(<Counter topic="b" log={log} />)
  vi.advanceTimersByTime(20)
  expect(entries()).toEqual(['drawn', 'end a', 'begin b'])

  unmount()
  vi.advanceTimersByTime(20)
  expect(entries()).toEqual(['end b'])
})

test('effects of a component that goes at once never run', () => {
  const log = vi.fn()
  const { unmount } = render(<Counter topic="a" log={log} />)
  vi.advanceTimersByTime(10)
  unmount()
  vi.advanceTimersByTime(100)
  expect(log.mock.calls.flat()).toEqual(['drawn', 'mounted'])
})
