import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { colors } from '@/common/base-core/theme'
import { CachedImage, type Picture } from '@/platform/components/CachedImage'
import { HeaderLayout } from './HeaderLayout'
import { kitPictures } from './pictures'

interface HeaderProps {
  title?: string
  onBack?: () => void
}

/** The title stands beside the way back. */
export function Header({ title, onBack, showIcon = true }: HeaderProps & { showIcon?: boolean }) {
  return (
    <HeaderLayout>
      <View style={styles.row}>
        <Text accessibilityRole="header" numberOfLines={1} style={[styles.title, styles.beside]}>
          {title}
        </Text>
        {showIcon && <Back picture={kitPictures.backLightIcon} onBack={onBack} />}
      </View>
    </HeaderLayout>
  )
}

/** The title stands in the middle. Over a picture it is white. */
export function Headerhm({ title, onBack, bg }: HeaderProps & { bg?: Picture }) {
  return (
    <HeaderLayout bg={bg}>
      <View style={[styles.row, styles.centred]}>
        <Text
          accessibilityRole="header"
          numberOfLines={1}
          style={[styles.title, styles.middle, bg && styles.white]}
        >
          {title}
        </Text>
        <Back picture={bg ? kitPictures.selectSeatBack : kitPictures.return_img} onBack={onBack} />
      </View>
    </HeaderLayout>
  )
}

function Back({ picture, onBack }: { picture: Picture; onBack?: () => void }) {
  return (
    <Pressable accessibilityRole="button" accessibilityLabel="返回" style={styles.back} onPress={onBack}>
      <CachedImage source={picture} style={styles.arrow} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: ypx(44) },
  centred: { justifyContent: 'center' },
  title: { fontWeight: 'bold', color: '#000' },
  beside: { maxWidth: ypx(320), marginLeft: ypx(45), fontSize: ypx(17) },
  middle: { maxWidth: ypx(250), fontSize: ypx(18) },
  white: { color: colors.surface },
  back: {
    position: 'absolute',
    left: 0,
    width: ypx(50),
    height: ypx(44),
    alignItems: 'center',
    justifyContent: 'center',
  },
  arrow: { width: ypx(22), height: ypx(22) },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentHeader', { default: Header })
register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentHeaderhm', { default: Headerhm })
