import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { CityButton, type CityButtonPlace } from './CityButton'
import type { CityRecord } from './cities'

export const buttonRowHeight = rpx(84)

interface CityButtonGroupProps {
  /** Up to three cities. */
  group: readonly (CityRecord | null)[]
  style?: StyleProp<ViewStyle>
  rowIndex: number
  onItemPressed?: (data: CityRecord, place: CityButtonPlace) => void
}

/** One row of the hot cities. */
export function CityButtonGroup({ group, style, rowIndex, onItemPressed }: CityButtonGroupProps) {
  const { height = buttonRowHeight } = StyleSheet.flatten(style) ?? {}
  return (
    <View style={[styles.row, style]}>
      {group.map((city, colIndex) => (
        <CityButton
          key={colIndex}
          data={city}
          style={{ height }}
          rowIndex={rowIndex}
          colIndex={colIndex}
          onItemPressed={onItemPressed}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: rpx(576),
    height: buttonRowHeight,
    marginLeft: rpx(32),
  },
})
