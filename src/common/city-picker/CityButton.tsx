import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { CityRecord } from './cities'

export interface CityButtonPlace {
  rowIndex: number
  colIndex: number
}

interface CityButtonProps extends CityButtonPlace {
  /** Nothing leaves the place free. */
  data: CityRecord | null
  style?: StyleProp<ViewStyle>
  onItemPressed?: (data: CityRecord, place: CityButtonPlace) => void
}

export function CityButton({ data, style, rowIndex, colIndex, onItemPressed }: CityButtonProps) {
  if (!data) return <View style={[styles.place, style]} />
  return (
    <TouchableOpacity
      accessibilityRole="button"
      style={[styles.place, styles.button, style]}
      onPress={() => onItemPressed?.(data, { rowIndex, colIndex })}
    >
      <Text style={styles.name} numberOfLines={1}>
        {data[1]}
      </Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  place: { width: rpx(176) },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(8),
    borderRadius: rpx(12),
    backgroundColor: '#f2f2f2',
  },
  name: { fontSize: rpx(28), color: '#333' },
})
