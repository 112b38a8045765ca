import { memo, useState } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { readSlices } from '@/qv/common-components/common/readSlices'

type BadgePictures = Record<'def' | 'part' | 'defWhite' | 'partWhite', string>

interface QVAppVipXProps {
  /** The price; without it nothing is drawn. */
  v?: string | null
  /** The price holds for some of the product's choices only. */
  isPart?: boolean
  /** For coloured grounds. */
  whiteBg?: boolean
  size?: 'mid' | 'mini' | (string & {})
  style?: StyleProp<ViewStyle>
  /** With it the price is raised above the picture. */
  brand?: string
}

/** An order's page keeps the address of one picture in that place. */
const arePictures = (given: unknown): given is BadgePictures => typeof given === 'object' && given !== null

function configuredPictures(): BadgePictures | undefined {
  const { initial_data, order_detail, global } = readSlices()
  const given = [
    initial_data?.cmsData?.appVipX,
    order_detail?.cmsData?.appVipX,
    global?.allQvCommonData?.appz,
  ]
  return given.find(arePictures)
}

/** What a product costs members who order in the app. */
export const QVAppVipX = memo(function QVAppVipX({ v, isPart, whiteBg, size, style, brand }: QVAppVipXProps) {
  const [pictures] = useState(configuredPictures)
  if (!v) return null
  const frame = [styles.badge, size === 'mid' && styles.mid, size === 'mini' && styles.mini]
  const ink = whiteBg && styles.red
  if (!pictures)
    return (
      <View style={[frame, styles.drawn, whiteBg && styles.white, style]}>
        <Text style={[styles.words, ink]}>{isPart ? '部分APP会员价' : 'APP会员价'}</Text>
        <Text style={[styles.price, ink]}>{v}</Text>
      </View>
    )
  return (
    <View style={[frame, style]}>
      <NetworkImage
        src={pictures[`${isPart ? 'part' : 'def'}${whiteBg ? 'White' : ''}`]}
        needDefaultImage={false}
        style={{ width: rpx(isPart ? 188 : 150), height: rpx(28) }}
      />
      <Text
        style={[
          styles.price,
          styles.laidOver,
          { marginLeft: rpx(isPart ? -28 : -31), zIndex: brand ? 1 : 0 },
          ink,
        ]}
      >
        {v}
      </Text>
    </View>
  )
})

const styles = StyleSheet.create({
  badge: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', marginTop: rpx(2) },
  mid: { transform: [{ scale: 0.92 }, { translateX: rpx(-5) }] },
  mini: { transform: [{ scale: 0.85 }, { translateX: rpx(-10) }] },
  drawn: {
    gap: rpx(4),
    height: rpx(28),
    paddingHorizontal: rpx(8),
    borderRadius: rpx(6),
    backgroundColor: colors.kitRed,
  },
  white: { backgroundColor: colors.surface },
  words: { fontSize: rpx(20), lineHeight: rpx(28), color: colors.surface },
  price: { fontSize: rpx(24), lineHeight: rpx(28), fontWeight: '600', color: colors.surface },
  laidOver: { top: rpx(2), letterSpacing: rpx(-2) },
  red: { color: colors.kitRed },
})
