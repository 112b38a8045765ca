import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { Arrow } from '@/common/base-components/icons'
import { rpx } from '@/common/base-core/metrics'

interface PickerHeaderProps {
  title: string
  onBack?: () => void
}

export function PickerHeader({ title, onBack }: PickerHeaderProps) {
  return (
    <View style={styles.header}>
      <Text accessibilityRole="header" style={styles.title} numberOfLines={1}>
        {title}
      </Text>
      {onBack && (
        <ThrottleButton accessibilityLabel="返回" style={styles.back} onClick={onBack}>
          <Arrow size={20} lineWidth={12} color="#333" />
        </ThrottleButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { height: rpx(88), justifyContent: 'center', paddingHorizontal: rpx(88) },
  title: { textAlign: 'center', fontSize: rpx(36), color: '#333' },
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
