import { useEffect, useRef, useState } from 'react'
import type { View } from 'react-native'
import { screen } from '@/common/base-core/metrics'
import { offKeyboardHeightChange, onKeyboardHeightChange } from '@/platform/keyboard'
import { getFooterLayout } from '@/qv/address/services/getFooterLayout'

/**
 * Keeps the form and its button clear of the keyboard. Some phones shrink the window themselves, so the
 * footer rises only by what the keyboard still covers of it.
 */
export function useKeyboardRoom() {
  const footerRef = useRef<View>(null)
  const [keyboardHeight, setKeyboardHeight] = useState(0)
  const [footerLift, setFooterLift] = useState(0)

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    async function placeFooter(height: number) {
      const layout = await getFooterLayout({ footerRef })
      const covered = layout ? layout.pageY + layout.height - (screen.getArea().height - height) : 0
      setKeyboardHeight(height)
      setFooterLift(height > 0 ? Math.max(0, covered - screen.iphoneXBottomHolderHeight / 2) : 0)
    }
    function handleKeyboardHeightChange(event: { height: number }) {
      const height = Number(event.height) || 0
      clearTimeout(timer)
      if (height > 0) setKeyboardHeight(height)
      // Between two fields the keyboard goes for a moment only.
      timer = setTimeout(placeFooter, height > 0 ? 150 : 300, height)
    }
    onKeyboardHeightChange(handleKeyboardHeightChange)
    return () => {
      clearTimeout(timer)
      offKeyboardHeightChange(handleKeyboardHeightChange)
    }
  }, [])

  return { footerRef, footerLift, isTyping: keyboardHeight > 0 }
}
