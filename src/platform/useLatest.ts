import { useRef } from 'react'

/** Holds what the newest drawing was given, for handlers that an earlier one has set up. */
export function useLatest<Value>(value: Value) {
  const latest = useRef(value)
  latest.current = value
  return latest
}
