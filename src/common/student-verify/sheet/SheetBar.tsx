/*
 * Draws the bar at the top of a verification sheet, with the title in the middle, a cross on the
 * right and an arrow on the left.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { Arrow, X } from '@/common/base-components/icons'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface SheetBarProps {
  title: string
  /**
   * Without it no arrow is drawn, as on the sheet's list of ways, where there is no step to go
   * back to.
   */
  onBack?: () => void
  onClose: () => void
}

/** The head of the verification's sheets: one step back, the title, and out of it. */
export function SheetBar({ title, onBack, onClose }: SheetBarProps) {
  return (
    <View style={styles.bar}>
      {onBack && (
        <ThrottleButton accessibilityLabel="返回" style={[styles.control, styles.back]} onClick={onBack}>
          <Arrow size={28} color="#333" accessibilityLabel="" />
        </ThrottleButton>
      )}
      <Text style={styles.title}>{title}</Text>
      <ThrottleButton accessibilityLabel="关闭" style={[styles.control, styles.close]} onClick={onClose}>
        <X size={24} color={colors.textFaint} accessibilityLabel="" />
      </ThrottleButton>
    </View>
  )
}

/**
 * Both controls are positioned absolutely, so the title stays centred with or without the arrow.
 * They span the bar's full height and are 98 wide, which gives small icons a large area to press.
 */
const styles = StyleSheet.create({
  bar: { height: rpx(98), alignItems: 'center', justifyContent: 'center' },
  title: { color: colors.text, fontSize: rpx(34), fontWeight: '500' },
  control: { position: 'absolute', top: 0, bottom: 0, width: rpx(98), justifyContent: 'center' },
  back: { left: 0, paddingLeft: rpx(24) },
  close: { right: 0, alignItems: 'flex-end', paddingRight: rpx(32) },
})
