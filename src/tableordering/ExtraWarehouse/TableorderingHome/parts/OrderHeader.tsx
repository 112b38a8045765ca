import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { CachedImage } from '@/platform/components/CachedImage'
import { HeaderLayout } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/HeaderLayout'
import { kitPictures } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/pictures'
import { headerBg } from './statusPictures'

/** A white title on the brand's red. */
export function OrderHeader({ title, onBack }: { title: string; onBack(): unknown }) {
  return (
    <HeaderLayout bg={headerBg}>
      <View style={styles.row}>
        <Pressable accessibilityRole="button" accessibilityLabel="返回" style={styles.back} onPress={onBack}>
          <CachedImage source={kitPictures.selectSeatBack} style={styles.arrow} />
        </Pressable>
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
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
  title: { maxWidth: ypx(250), fontSize: ypx(18), fontWeight: 'bold', color: '#fff' },
})
