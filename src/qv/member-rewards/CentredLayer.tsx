import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { useBackAction } from '@/common/base-components/slideEvent'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'

interface CentredLayerProps {
  label: string
  zIndex: number
  /** The side of the cross below the box, and its distance, in points of the design. */
  cross: { size: number; gap: number }
  onClose: () => void
  children: ReactNode
}

/** A box in the middle of the screen, over a mask, with a cross below it. */
export function CentredLayer({ label, zIndex, cross, onClose, children }: CentredLayerProps) {
  useBackAction(true, onClose)
  return (
    <AbovePages>
      <View role="dialog" aria-label={label} style={[StyleSheet.absoluteFill, styles.layer, { zIndex }]}>
        {children}
        <Pressable
          role="button"
          aria-label="关闭"
          hitSlop={rpx(16)}
          onPress={onClose}
          style={[
            styles.cross,
            { width: rpx(2 * cross.size), height: rpx(2 * cross.size), marginTop: rpx(2 * cross.gap) },
          ]}
        >
          <X size={cross.size} lineWidth={8} color="#fff" accessibilityLabel="" />
        </Pressable>
      </View>
    </AbovePages>
  )
}

const styles = StyleSheet.create({
  layer: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.mask },
  cross: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#fff',
    borderRadius: rpx(40),
  },
})
