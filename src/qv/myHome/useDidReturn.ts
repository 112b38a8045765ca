import { useRef } from 'react'
import { useDidShow } from '@/platform/navigation/PageContext'

/** Runs whenever the page comes into view again, but not the first time. */
export function useDidReturn(onReturn: () => void) {
  const isBack = useRef(false)
  useDidShow(() => {
    if (isBack.current) onReturn()
    isBack.current = true
  })
}
