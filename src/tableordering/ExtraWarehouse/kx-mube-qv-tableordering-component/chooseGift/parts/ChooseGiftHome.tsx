import { kitPictures } from '@tableKit/kit/pictures'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'

interface Option {
  title: string
  subtitle: string
  picture: string
  onPress(): void
}

interface ChooseGiftHomeProps {
  options: Option[]
  /** The dish that it is about. */
  dish: { name: string; picture: string }
}

/** What the diner can do with the offer. */
export function ChooseGiftHome({ options, dish }: ChooseGiftHomeProps) {
  return (
    <>
      <View style={styles.options}>
        {options.map(({ title, subtitle, picture, onPress }) => (
          <Pressable key={title} role="button" aria-label={title} style={styles.option} onPress={onPress}>
            <Text style={styles.title}>{title}</Text>
            <Text style={styles.subtitle}>{subtitle}</Text>
            <CachedImage source={{ uri: picture }} resizeMode="contain" style={styles.picture} />
          </Pressable>
        ))}
      </View>
      <View style={styles.pill}>
        <CachedImage source={{ uri: dish.picture }} style={styles.dish} />
        <Text numberOfLines={1} style={styles.name}>
          {dish.name}
        </Text>
        <CachedImage source={kitPictures.select} style={styles.icon} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  options: { flexDirection: 'row', justifyContent: 'space-evenly', marginTop: ypx(50) },
  option: {
    width: ypx(162),
    height: ypx(152),
    alignItems: 'center',
    paddingTop: ypx(14),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(210, 35, 51, 0.2)',
    borderRadius: ypx(8),
  },
  title: { fontSize: ypx(18), fontWeight: '500', color: '#333333' },
  subtitle: { marginTop: ypx(4), fontSize: ypx(12), color: colors.textSoft },
  picture: { width: ypx(80), height: ypx(80), marginTop: 'auto' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    height: ypx(46),
    marginTop: ypx(47),
    paddingRight: ypx(16),
    columnGap: ypx(8),
    borderRadius: ypx(23),
    backgroundColor: '#FFF9EF',
  },
  dish: { width: ypx(46), height: ypx(46), borderRadius: ypx(23) },
  name: { maxWidth: ypx(220), fontSize: ypx(14), fontWeight: '500', color: '#5A2800' },
  icon: { width: ypx(16), height: ypx(16) },
})
