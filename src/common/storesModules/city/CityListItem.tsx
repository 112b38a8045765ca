import { StyleSheet, Text, TouchableOpacity } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { type CityRecord, HOTKEY, SECTION_ID } from '@/common/city-picker/cities'

const height = 44
const band = 8

export const heightOf = ([key]: CityRecord) => (key === SECTION_ID ? height + band : height)

/** A city, or the header of a section under its grey band. */
export function CityListItem({
  data,
  showSeperator = true,
  onItemPressed,
}: {
  data: CityRecord
  /** The band above a section is grey. */
  showSeperator?: boolean
  onItemPressed(data: CityRecord): void
}) {
  const [key, name] = data
  if (!name) return null
  const isSection = key === SECTION_ID
  return (
    <TouchableOpacity
      role={isSection ? 'heading' : 'button'}
      activeOpacity={0.9}
      style={isSection && [styles.section, !showSeperator && styles.plain]}
      onPress={() => onItemPressed(data)}
    >
      <Text style={[styles.name, isSection && styles.sectionName]} numberOfLines={1}>
        {name === HOTKEY ? '热门城市' : name}
      </Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  section: { borderTopWidth: band, borderColor: '#f5f5f5' },
  plain: { borderColor: colors.surface },
  name: { paddingHorizontal: 16, fontSize: 16, lineHeight: height, color: '#333' },
  sectionName: { fontSize: 12, color: colors.textFaint },
})
