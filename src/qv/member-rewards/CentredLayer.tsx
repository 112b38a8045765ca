import type { ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { X } from '@/common/base-components/icons'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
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
  return (
    <AbovePages>
      <PopupLayer label={label} dimming={0.6} zIndex={zIndex} onClose={onClose}>
        {children}
        <Pressable
          role="button"
          aria-label="关闭"
          onPress={onClose}
          style={[
            styles.cross,
            { width: rpx(2 * cross.size), height: rpx(2 * cross.size), marginTop: rpx(2 * cross.gap) },
          ]}
        >
          <X size={cross.size} lineWidth={8} color={colors.surface} accessibilityLabel="" />
        </Pressable>
      </PopupLayer>
    </AbovePages>
  )
}

const styles = StyleSheet.create({
  cross: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.surface,
    borderRadius: rpx(40),
  },
})
