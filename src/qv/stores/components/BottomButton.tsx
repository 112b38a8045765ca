import { StyleSheet, View } from 'react-native'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

interface BottomButtonProps {
  title: string
  disabled?: boolean
  /** Looks disabled, but takes the tap, so that the customer can be told what is missing. */
  muted?: boolean
  onPress(): unknown
}

/** The white bar at the foot of a popup or page, with its one button. */
export function BottomButton({ title, disabled, muted, onPress }: BottomButtonProps) {
  return (
    <View style={styles.bar}>
      <QVButton
        title={title}
        disabled={disabled}
        style={[
          styles.button,
          { backgroundColor: ThemeColorManager.getPrimaryColor() },
          muted && styles.disabled,
        ]}
        disabledStyle={[styles.button, styles.disabled]}
        onClick={onPress}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    paddingTop: rpx(16),
    paddingHorizontal: rpx(32),
    paddingBottom: Math.max(rpx(24), screen.iphoneXBottomHolderHeight),
    backgroundColor: colors.surface,
    boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.05)',
  },
  button: { width: '100%', height: rpx(88) },
  disabled: { backgroundColor: colors.disabled },
})
