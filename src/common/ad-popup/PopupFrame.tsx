import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { createPanHandlers, useBackAction } from '@/common/base-components/slideEvent'
import { ypx } from '@/common/base-core/metrics'
import { useOneAtATime } from '@/platform/oneAtATime'

interface PopupFrameProps {
  /** What a customer calls the popup. */
  label: string
  onClose(): void
  /** For a tap beside the content; without it nothing happens there. */
  onCancel?(): void
  /** How dark the page beneath becomes, from 0 to 1. */
  dim: number
  zIndex?: number
  /** The cross in its ring, in points of a 375 wide design. */
  ring: number
  bar: number
  children: ReactNode
}

/** A picture over the dimmed page, with a cross under it. The way back closes it too. */
export function PopupFrame({ label, onClose, onCancel, dim, zIndex, ring, bar, children }: PopupFrameProps) {
  const close = useOneAtATime(onClose)
  useBackAction(true, close)
  return (
    <ModalWrapper
      useBackHandler={false}
      onClick={onCancel}
      zIndex={zIndex}
      viewProps={{ ...createPanHandlers(), 'aria-label': label }}
      wrapStyle={{ backgroundColor: `rgba(0, 0, 0, ${dim})` }}
    >
      {onCancel && <Pressable tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onCancel} />}
      {children}
      <Pressable
        role="button"
        aria-label="关闭"
        hitSlop={12}
        style={[styles.cross, { width: ypx(ring), height: ypx(ring), borderRadius: ypx(ring / 2) }]}
        onPress={close}
      >
        {['45deg', '-45deg'].map((rotate) => (
          <View key={rotate} style={[styles.bar, { height: ypx(bar), transform: [{ rotate }] }]} />
        ))}
      </Pressable>
    </ModalWrapper>
  )
}

const styles = StyleSheet.create({
  cross: {
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: ypx(10),
    borderWidth: ypx(2),
    borderColor: '#fff',
  },
  bar: { position: 'absolute', width: ypx(2), backgroundColor: '#fff' },
})
