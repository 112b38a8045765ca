import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { CachedImage } from '@/platform/components/CachedImage'
import { HeaderLayout } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/HeaderLayout'
import { kitPictures } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/pictures'

interface HomeHeaderProps {
  title: string
  onBack(): void
  /** With it the header lies over a picture, and is white. */
  zIndex?: number
}

/** The title bar of the pages before the menu. */
export function HomeHeader({ title, onBack, zIndex }: HomeHeaderProps) {
  const isOverPicture = zIndex !== undefined
  return (
    <HeaderLayout zIndex={zIndex}>
      <View style={styles.row}>
        <Pressable accessibilityRole="button" accessibilityLabel="返回" style={styles.back} onPress={onBack}>
          <CachedImage
            source={isOverPicture ? kitPictures.selectSeatBack : kitPictures.backLightIcon}
            style={styles.arrow}
          />
        </Pressable>
        <Text
          accessibilityRole="header"
          numberOfLines={1}
          style={[styles.title, isOverPicture && styles.white]}
        >
          {title}
        </Text>
      </View>
    </HeaderLayout>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', height: ypx(44) },
  back: {
    position: 'absolute',
    left: 0,
    width: ypx(50),
    height: ypx(44),
    alignItems: 'center',
    justifyContent: 'center',
  },
  arrow: { width: ypx(22), height: ypx(22) },
  title: { maxWidth: ypx(250), fontSize: ypx(17), fontWeight: '600', color: '#000' },
  white: { color: '#fff' },
})
