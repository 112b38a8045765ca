import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

/** The number by which the restaurant finds the customer. */
export function NumberBox({ caption, number }: { caption: string; number?: string }) {
  if (!number) return null
  return (
    <View style={styles.box}>
      <Text style={styles.caption}>{caption}</Text>
      <Text style={styles.number}>{number}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    height: rpx(76),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(16),
    paddingHorizontal: rpx(24),
    borderRadius: rpx(12),
    backgroundColor: '#f8f8f8',
  },
  caption: { color: colors.textSoft, fontSize: rpx(24) },
  number: { color: colors.text, fontSize: rpx(36), fontWeight: 'bold' },
})
