import { useCallback, useReducer, useRef } from 'react'

/** Holds a value from draw to draw. Its setter draws the component anew only when the given test says so. */
export function useConstant<Value>(initial: Value) {
  const holder = useRef(initial)
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const set = useCallback((next: Value, needsDrawing?: (before: Value, next: Value) => boolean) => {
    const before = holder.current
    holder.current = next
    if (needsDrawing?.(before, next)) redraw()
  }, [])
  return [holder, set] as const
}
