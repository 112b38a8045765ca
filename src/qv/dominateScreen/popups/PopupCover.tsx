import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface PopupCoverProps {
  label: string
  /** Between the content and the cross, in design units. */
  gap: number
  onClose(): void
  /** At the foot of the screen. */
  foot?: ReactNode
  children: ReactNode
}

/** The dark cover of the page's popups, with the cross under what they show. */
export const PopupCover = ({ label, gap, onClose, foot, children }: PopupCoverProps) => (
  <PopupLayer label={label} dimming={0.8} onClose={onClose} beside={foot}>
    {children}
    <ThrottleButton
      accessibilityLabel="关闭"
      style={[styles.close, { marginTop: rpx(gap) }]}
      onClick={onClose}
    >
      <View>
        <X size={rpx(26)} color={colors.surface} lineWidth={12} accessibilityLabel="" />
      </View>
    </ThrottleButton>
  </PopupLayer>
)

const styles = StyleSheet.create({
  close: {
    width: rpx(56),
    height: rpx(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(2),
    borderColor: colors.surface,
    borderRadius: rpx(28),
  },
})
