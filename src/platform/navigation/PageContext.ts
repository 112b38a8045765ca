import { createContext, useContext, useEffect, useRef } from 'react'
import { useLatest } from '@/platform/useLatest'
import type { PageInstance } from './container'

export interface PageScope {
  page: PageInstance
  /** The page is on top and its bundle on the screen. */
  visible: boolean
}

export const PageContext = createContext<PageScope | null>(null)

/**
 * The page that the component is drawn on; nothing for what lies on the overlay root. A page names the
 * parameters that it is opened with.
 */
export function usePage<Options = Record<string, unknown>>() {
  return useContext(PageContext)?.page as PageInstance<Partial<Options>> | undefined
}

/** Whether the component's page is on the screen; what lies on the overlay root always is. */
export function usePageVisible(): boolean {
  return useContext(PageContext)?.visible ?? true
}

/** Runs each time the page comes into view, the first time included. */
export function useDidShow(onShow: () => void) {
  const latest = useLatest(onShow)
  const visible = usePageVisible()
  useEffect(() => {
    if (visible) latest.current()
  }, [visible])
}

/** Runs whenever the page comes into view again, but not the first time. */
export function useDidReturn(onReturn: () => void) {
  const isBack = useRef(false)
  useDidShow(() => {
    if (isBack.current) onReturn()
    isBack.current = true
  })
}

/** Runs each time the page goes out of view, and when it is left. */
export function useDidHide(onHide: () => void) {
  const latest = useLatest(onHide)
  const visible = usePageVisible()
  useEffect(() => (visible ? () => latest.current() : undefined), [visible])
}
