import { memo } from 'react'
import { StyleSheet, Text, TouchableOpacity } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { type CityRecord, HOTKEY, SECTION_ID } from './cities'

export const listItemHeight = 44

interface CityListItemProps {
  data: CityRecord
  onItemPressed?: (data: CityRecord) => void
}

/** A city, or the header of a section. */
export const CityListItem = memo(function CityListItem({ data, onItemPressed }: CityListItemProps) {
  const [key, name] = data
  if (!name) return null
  const isHeader = key === SECTION_ID
  return (
    <TouchableOpacity
      accessibilityRole={isHeader ? 'header' : 'button'}
      focusable={!isHeader}
      activeOpacity={0.9}
      style={[styles.row, !isHeader && styles.city]}
      onPress={() => onItemPressed?.(data)}
    >
      <Text style={isHeader ? styles.header : styles.name} numberOfLines={1}>
        {name === HOTKEY ? '热门城市' : name}
      </Text>
    </TouchableOpacity>
  )
})

const styles = StyleSheet.create({
  row: { height: listItemHeight, justifyContent: 'center', paddingHorizontal: 16 },
  city: { backgroundColor: colors.surface },
  header: { fontSize: 12, color: colors.textFaint },
  name: { fontSize: 16, color: '#333' },
})
