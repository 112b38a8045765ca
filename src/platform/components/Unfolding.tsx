import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { elementOf } from '@/platform/element'
import { wantsMotion } from '@/platform/motion'

/** For what comes late above something that is already being read: it makes its room gently. */
export function Unfolding({ children }: { children: ReactNode }) {
  const view = useRef<View>(null)
  useLayoutEffect(() => {
    const element = elementOf(view.current)
    if (!element || !wantsMotion()) return
    element.animate?.({ height: ['0px', `${element.offsetHeight}px`] }, { duration: 220, easing: 'ease-out' })
  }, [])
  return (
    <View ref={view} style={styles.frame}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } })
