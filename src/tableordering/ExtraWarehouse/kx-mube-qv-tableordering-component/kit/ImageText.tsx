import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { type KitMark, type KitPicture, kitMarks, kitPictures } from './pictures'

interface ImageTextProps {
  imageIcon?: KitPicture | KitMark
  imageTitle?: string
}

/** A small picture and the title it stands for. */
export function ImageText({ imageIcon, imageTitle }: ImageTextProps) {
  return (
    <View style={styles.row}>
      {imageIcon && (
        <View style={styles.box}>
          <Icon name={imageIcon} />
        </View>
      )}
      <Text style={styles.title}>{imageTitle}</Text>
    </View>
  )
}

function Icon({ name }: { name: KitPicture | KitMark }) {
  if (name in kitMarks) return <Text style={styles.mark}>{kitMarks[name as KitMark]}</Text>
  const picture = kitPictures[name as KitPicture]
  return picture && <CachedImage source={picture} resizeMode="contain" style={styles.picture} />
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  box: { width: ypx(20), height: ypx(20), justifyContent: 'center' },
  picture: { width: ypx(16), height: ypx(16) },
  mark: {
    width: ypx(16),
    height: ypx(16),
    borderRadius: ypx(3),
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: ypx(11),
    lineHeight: ypx(16),
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
  title: { flexShrink: 1, fontSize: ypx(14), fontWeight: 'bold', color: '#333' },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentImageText', { default: ImageText })
