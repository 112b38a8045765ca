import { useEffect, useMemo } from 'react'
import { debounce, type Edges, throttle } from '@/platform/callLimits'
import { useLatest } from '@/platform/useLatest'

const limits = { throttle, debounce }

export type ThrottleName = keyof typeof limits
type Limit = [wait?: number, mode?: ThrottleName, options?: Edges]

/** `fn` is throttled; `pre` runs on every call, which answers what it answers. */
interface SplitAction<Args extends unknown[], Answer> {
  fn: (...args: Args) => unknown
  pre?: (...args: Args) => Answer
}
type Action<Args extends unknown[], Answer> = SplitAction<Args, Answer>['fn'] | SplitAction<Args, Answer>
type Guarded<Args extends unknown[], Answer> = (...args: Args) => Answer | undefined

/**
 * Guards an action against double taps: the first call runs at once, those that follow within `wait`
 * milliseconds are dropped. The guard stays the same from draw to draw and runs the newest action.
 */
export function useThrottle<Args extends unknown[], Answer = undefined>(
  action: Action<Args, Answer>,
  ...limit: Limit
): Guarded<Args, Answer>
export function useThrottle<Args extends unknown[], Answer = undefined>(
  action: Action<Args, Answer> | undefined,
  ...limit: Limit
): Guarded<Args, Answer> | undefined
export function useThrottle<Args extends unknown[], Answer>(
  action: Action<Args, Answer> | undefined,
  ...[wait = 300, mode = 'throttle', { leading = true, trailing = false } = {}]: Limit
): Guarded<Args, Answer> | undefined {
  const latest = useLatest<Partial<SplitAction<Args, Answer>>>(
    typeof action === 'function' ? { fn: action } : (action ?? {}),
  )

  const guarded = useMemo(() => {
    const limited = limits[mode]((...args: Args) => latest.current.fn?.(...args), wait, { leading, trailing })
    const call = (...args: Args) => {
      limited(...args)
      return latest.current.pre?.(...args)
    }
    return Object.assign(call, { cancel: limited.cancel })
  }, [wait, mode, leading, trailing, !action])
  useEffect(() => guarded.cancel, [guarded])

  return action && guarded
}

export default useThrottle
