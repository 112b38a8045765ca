import { type ReactNode, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { glide } from '@/platform/motion'

export interface AiLayoutHandle<Reason extends unknown[] = []> {
  /** What it is given reaches `onClose` once the panel is out of sight. */
  close(...reason: Reason): void
}

interface AiLayoutProps<Reason extends unknown[]> {
  /** Of the panel, and of what can be seen of it, in points of the design. */
  height?: number
  showHeight?: number
  onRef?: (handle: AiLayoutHandle<Reason> | null) => void
  /** The panel is out of sight; its owner takes it away. */
  onClose?: (...reason: Reason) => void
  children?: ReactNode
}

const place = (panel: View | null, offset: number, onEnd?: () => void) =>
  glide(panel, { transform: `translateY(${ypx(offset)}px)` }, { duration: 300, onEnd })

/** A panel that slides up over the lower edge of a page, which stays as bright and as usable as it was. */
export function AiLayout<Reason extends unknown[] = []>({
  height = 568,
  showHeight = 440,
  onRef,
  onClose,
  children,
}: AiLayoutProps<Reason>) {
  const panel = useRef<View>(null)
  useLayoutEffect(() => place(panel.current, height - showHeight), [height, showHeight])
  useImperativeHandle(onRef, () => ({
    close: (...reason) => void place(panel.current, height, () => onClose?.(...reason)),
  }))

  return (
    <View style={styles.frame}>
      <View
        ref={panel}
        style={[styles.panel, { height: ypx(height), transform: `translateY(${ypx(height)}px)` }]}
      >
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    bottom: 0,
    zIndex: 19,
    width: '100%',
    height: ypx(319),
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
  panel: { width: '100%' },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentAiLayoutIndexrn', { default: AiLayout })
