/*
 * Draws the list of icon settings twice, first at normal size in the default colour and then 2.5
 * times larger in red with the type's name below. Two samples of text with an icon follow.
 */
import { StyleSheet, Text, View } from 'react-native'
import { IconText } from '@/qv/common-components/common/icons/IconText'
import { QVIcon, type QVIconProps } from '@/qv/common-components/common/icons/QVIcon'

/**
 * The empty entry shows the icon with no type given; its caption falls back to 'add'.
 */
const icons: QVIconProps[] = [
  {},
  { type: 'subtract' },
  { type: 'close' },
  { type: 'check' },
  { type: 'arrow-up' },
  { type: 'arrow-right' },
  { type: 'arrow-down' },
  { type: 'arrow-left' },
  { type: 'like' },
  { type: 'clock' },
  { type: 'favorite' },
  { type: 'favorite', isSelected: true },
  { type: 'changeStore' },
  { type: 'circle', size: 20 },
  { type: 'circle', size: 20, isSelected: true },
  { type: 'edit' },
]

export default function KitIcons() {
  // A missing size counts as 40, so most icons appear at 40 and 100, while the circles go from 20
  // to 50. Keys use the index because types repeat, as with the two favorites.
  return (
    <View style={styles.page}>
      {[1, 2.5].map((scale) =>
        icons.map(({ size = 40, ...icon }, index) => (
          <View key={`${scale}-${index}`} style={styles.cell}>
            <QVIcon {...icon} size={size * scale} color={scale > 1 ? '#D22333' : undefined} />
            {scale > 1 && <Text style={styles.name}>{icon.type ?? 'add'}</Text>}
          </View>
        )),
      )}
      <IconText iconUrl="/pictures/pizza/10101.svg" />
      <IconText iconUrl="/pictures/pizza/10101.svg" styleInfo={{ fontSize: 24 }} onClick={() => {}} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    gap: 14,
    padding: 16,
    backgroundColor: '#fff',
  },
  cell: { alignItems: 'center', gap: 4 },
  name: { fontSize: 10, color: '#999' },
})
