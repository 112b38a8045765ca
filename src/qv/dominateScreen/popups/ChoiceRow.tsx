import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface ChoiceRowProps {
  isChosen: boolean
  onPress(): void
  children: ReactNode
}

/** One of several on a sheet, with its mark at the right. */
export const ChoiceRow = ({ isChosen, onPress, children }: ChoiceRowProps) => (
  <Pressable role="radio" aria-checked={isChosen} style={styles.row} onPress={onPress}>
    {children}
    <View style={[styles.mark, isChosen && styles.marked]}>
      {isChosen && <Text style={styles.tick}>✓</Text>}
    </View>
  </Pressable>
)

const styles = StyleSheet.create({
  row: { height: rpx(132), flexDirection: 'row', alignItems: 'center' },
  mark: {
    width: rpx(36),
    height: rpx(36),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(2),
    borderColor: '#ccc',
    borderRadius: rpx(18),
  },
  marked: { borderColor: colors.brand, backgroundColor: colors.brand },
  tick: { fontSize: rpx(22), lineHeight: rpx(30), color: colors.surface },
})
