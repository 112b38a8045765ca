import { type Context, useContext, useEffect } from 'react'
import { useConstant } from '@/common/base-components/useConstant'
import { shallowEqual } from '@/common/base-core/hooks/shallowEqual'

type Listener<Value> = (value: Value, before: Value) => void

/** A value that views can follow without their parents being drawn again. */
interface DataHelper<Value> {
  get(): Value
  set(value: Value): void
  on(listener: Listener<Value>): () => void
}

export function dataHelperCreator<Value>(initial: Value): DataHelper<Value> {
  let current = initial
  const listeners = new Set<Listener<Value>>()
  return {
    get: () => current,
    set(value) {
      const before = current
      current = value
      // After the current step, so that it may be set while a view is being drawn.
      for (const listener of listeners) queueMicrotask(() => listener(value, before))
    },
    on(listener) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

export function useDataContext<Value>(context: Context<DataHelper<Value>>, isEqual = shallowEqual): Value {
  const helper = useContext(context)
  const [held, hold] = useConstant(helper.get())
  useEffect(
    () => helper.on(() => hold(helper.get(), (before, next) => !isEqual(before, next))),
    [helper, hold, isEqual],
  )
  return held.current
}
