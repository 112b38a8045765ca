/*
 * Draws a picture and a line of text in place of an empty list, or nothing at all while the answer
 * is still open.
 */
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import none from '@/qv/common-components/common/common-error-view/img/noCoupons.svg'

interface NoDataProps {
  /**
   * False renders nothing, so a list still on its way isn't taken for an empty one.
   */
  loaded: boolean
  /**
   * Replaces the usual sentence when given.
   */
  info?: string
  style?: StyleProp<ViewStyle>
}

/** Stands where a tab has no coupons, once that is known. */
export function NoData({ loaded, info, style }: NoDataProps) {
  if (!loaded) return null
  return (
    <View style={[styles.column, style]}>
      <Image source={{ uri: none }} style={styles.picture} />
      <Text style={styles.text}>{info || '暂时没有找到优惠券哦!'}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: ypx(80) },
  picture: { width: ypx(150), height: ypx(150) },
  text: { marginTop: ypx(20), fontSize: ypx(15), color: '#333' },
})
