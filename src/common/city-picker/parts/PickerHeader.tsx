/*
 * Draws a title bar as high as the measured title bar area, with the title centred on one line. A
 * back button is laid over the left edge when the parent passes a handler. The title's side
 * padding of 88 units is wider than the button's 80, so a long title is cut off before it reaches
 * the button.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { Arrow } from '@/common/base-components/icons'
import { getArea, rpx } from '@/common/base-core/metrics'

interface PickerHeaderProps {
  title: string
  /**
   * Without a handler the button is left out altogether, and the title stays where it is.
   */
  onBack?: () => void
}

export function PickerHeader({ title, onBack }: PickerHeaderProps) {
  return (
    <View style={[styles.header, { height: getArea().titleBarHeight }]}>
      <Text accessibilityRole="header" style={styles.title} numberOfLines={1}>
        {title}
      </Text>
      {onBack && (
        <ThrottleButton accessibilityLabel="返回" style={styles.back} onClick={onBack}>
          <Arrow size={20} lineWidth={16} color="#5a5a5a" />
        </ThrottleButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { justifyContent: 'center', paddingHorizontal: rpx(88) },
  title: { textAlign: 'center', fontSize: rpx(36), fontWeight: '500', color: '#333' },
  back: {
    position: 'absolute',
    left: 0,
    top: 0,
    bottom: 0,
    width: rpx(80),
    alignItems: 'center',
    justifyContent: 'center',
  },
})
