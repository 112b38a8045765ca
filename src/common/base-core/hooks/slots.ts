type Dependencies = readonly unknown[]
type Method = (...args: any[]) => any

/** Remembers by position: the calls between two resets must come in the same order every time. */
export interface Slots {
  /** Computed anew when a dependency has changed; without dependencies, on every call. */
  useMemo<Value>(factory?: () => Value, dependencies?: Dependencies): Value
  useRef<Value>(initial: Value): { current: Value }
  useCallback<Callback extends Method>(callback: Callback, dependencies?: Dependencies): Callback
  /** A function that stays the same and calls the latest one given here. */
  useEvent<Callback extends Method>(callback: Callback): Callback
  startUse(): void
  endUse(): void
}

function isUnchanged(kept: Dependencies | undefined, next: Dependencies = []): boolean {
  return kept?.every((dependency, position) => Object.is(dependency, next[position])) ?? false
}

/** A memory of its own, for code that is called again and again outside any function component. */
export function hooksHelperCreator(): (() => Slots) & Slots {
  const kept: [dependencies: Dependencies | undefined, value: any][] = []
  let position = 0
  const reset = () => {
    position = 0
  }

  const slots: Slots = {
    useMemo(factory, dependencies) {
      const slot = kept[position]
      if (!slot || !isUnchanged(slot[0], dependencies)) kept[position] = [dependencies, factory?.()]
      return kept[position++][1]
    },
    useRef: (initial) => slots.useMemo(() => ({ current: initial }), []),
    useCallback: (callback, dependencies) => slots.useMemo(() => callback, dependencies),
    useEvent(callback) {
      const latest = slots.useRef(callback)
      latest.current = callback
      return slots.useMemo(() => ((...args) => latest.current(...args)) as typeof callback, [])
    },
    startUse: reset,
    endUse: reset,
  }
  return Object.assign(() => {
    reset()
    return slots
  }, slots)
}

/** A method that remembers from call to call what it keeps in its slots. */
export function hooksMethodCreator<Made extends Method>(factory: (slots: Slots) => Made): Made {
  const slots = hooksHelperCreator()
  const method = factory(slots)
  return function (this: unknown, ...args) {
    slots.startUse()
    const result = method.apply(this, args)
    slots.endUse()
    return result
  } as Made
}
