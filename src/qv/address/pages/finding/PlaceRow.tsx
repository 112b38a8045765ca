/*
 * Draws one place as an icon with its name and address, for lists around a map point and for
 * search results alike. isSelected picks the icon and colours, and keyword marks its matches in
 * both texts.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import type { Place } from '@/qv/address/core/placeOf'

interface PlaceRowProps {
  place: Place
  /** In a list around the map's middle; a search result has no such mark. */
  isSelected?: boolean
  /** Stands out in the texts. */
  keyword?: string
}

/**
 * Splits at the keyword and puts it back before each part but the first: "Park Inn Park" with
 * "Park" leaves "", " Inn " and "", which read as before with both words marked. The match is
 * exact, so "park" marks nothing there. Without the early return, an empty keyword would cut the
 * text into single characters.
 */
function highlighted(text: string, keyword?: string) {
  if (!keyword) return text
  return text.split(keyword).map((part, index) => (
    <Text key={index}>
      {index > 0 && <Text style={styles.highlight}>{keyword}</Text>}
      {part}
    </Text>
  ))
}

/**
 * isSelected has three cases: true gives a coloured pin on a tinted row, false a ring, and left
 * out a grey pin.
 */
export function PlaceRow({ place, isSelected, keyword }: PlaceRowProps) {
  return (
    <View style={[styles.row, isSelected && styles.selected]}>
      <AddressIcon type={isSelected === false ? 'ring' : 'pin'} color={isSelected ? colors.brand : '#bbb'} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.title, isSelected && styles.highlight]}>
          {highlighted(place.name, keyword)}
        </Text>
        <Text numberOfLines={1} style={styles.description}>
          {highlighted(place.address, keyword)}
        </Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(16), paddingLeft: rpx(28) },
  selected: { backgroundColor: colors.brandPale },
  texts: {
    flex: 1,
    gap: rpx(6),
    paddingVertical: rpx(22),
    paddingRight: rpx(32),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  title: { fontSize: rpx(30), color: colors.text },
  description: { fontSize: rpx(24), color: colors.textFaint },
  highlight: { fontWeight: '600', color: colors.brand },
})
