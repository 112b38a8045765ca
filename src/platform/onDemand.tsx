import { type ComponentType, useEffect, useReducer } from 'react'
import { fetchAtRest } from './atRest'
import { showLoadingIfLate, toastNotLoaded } from './feedback'
import { useLatest } from './useLatest'

interface Opened {
  /** Whoever opened it is to take it for closed. */
  onClose?(): void
  /** For what stays mounted while it is closed: nobody waits for it then. */
  isOpen?: boolean
}

/**
 * What a tap opens, such as a sheet. Its code comes when the page is at rest, or when it is drawn. If it does not
 * come, the customer is told, `onClose` is called, and the next tap fetches it again.
 */
export function onDemand<Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) {
  let fetched: { default: ComponentType<Props> } | undefined
  const fetch = async () => {
    fetched = await load()
  }
  fetchAtRest(fetch)
  // biome-ignore lint/correctness/noComponentHookFactories: it is called once, at the top of a file
  return function OnDemand(props: Props & Opened) {
    const [, redraw] = useReducer((count: number) => count + 1, 0)
    const { isOpen = true, onClose } = props
    const close = useLatest(onClose)
    useEffect(() => {
      if (fetched) return redraw()
      let isLeft = false
      fetch().then(
        () => isLeft || redraw(),
        (error) => {
          console.warn('What a tap opens did not come.', error)
          if (isLeft || !isOpen) return
          void toastNotLoaded()
          close.current?.()
        },
      )
      return () => {
        isLeft = true
      }
    }, [isOpen])
    const isAwaited = isOpen && !fetched
    useEffect(() => (isAwaited ? showLoadingIfLate() : undefined), [isAwaited])
    return fetched ? <fetched.default {...props} /> : null
  }
}
