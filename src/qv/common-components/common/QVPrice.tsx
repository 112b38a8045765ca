import { memo } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { rpx } from '@/common/base-core/metrics'

interface QVPriceProps {
  /** In yuan, as it is to be read. */
  price?: string | number | null
  /** Struck through while it is above the price. */
  originPrice?: string | number | null
  /** The figures after the point are small. */
  isSpecial?: boolean
  /** "From": the price may rise with what the customer chooses. */
  isShowQi?: boolean
  /** With `isShowQi`, the original price is one to start from as well. */
  isCouponScene?: boolean
  /** The original price stands before the price. */
  isReservePrice?: boolean
  /** On a menu card, where long prices are drawn a little smaller. */
  inMenu?: boolean
  /** Before everything, such as "-" for a deduction. */
  rmbPrefix?: string
  /** Of the figures, in design units; the currency sign is smaller by the step. */
  size?: number
  step?: number
  style?: StyleProp<TextStyle>
  priceStyle?: StyleProp<TextStyle>
  originPriceStyle?: StyleProp<TextStyle>
  qiStyle?: StyleProp<TextStyle>
  /** Of the currency sign and the small figures. */
  rmbStyle?: StyleProp<TextStyle>
  rmbPrefixStyle?: StyleProp<TextStyle>
}

/** A price on one line. */
export const QVPrice = memo(
  function QVPrice({
    price,
    originPrice,
    isSpecial = false,
    isShowQi = false,
    isCouponScene = false,
    isReservePrice = false,
    inMenu = false,
    rmbPrefix,
    size = 36,
    step = 12,
    style,
    priceStyle,
    originPriceStyle,
    qiStyle,
    rmbStyle,
    rmbPrefixStyle,
  }: QVPriceProps) {
    const figures = String(price ?? '')
    const origin = String(originPrice ?? '')
    const isReduced = !(Number(figures) >= Number(originPrice))
    const isTight = inMenu && isReduced && isShowQi && origin.length >= 3 && figures.length >= 6
    const largeSize = isTight ? size - 4 : size
    const large = { fontSize: rpx(largeSize) }
    const small = { fontSize: rpx(largeSize - step) }
    const [yuan, fen] = figures.split('.')
    // The line is as high as its figures, whatever size the caller gives them.
    const { fontSize, lineHeight } = StyleSheet.flatten<TextStyle>([large, priceStyle])

    const struck = isReduced && origin !== '' && origin !== '0' && (
      <Text style={[styles.origin, isReservePrice && styles.ahead, small, originPriceStyle]}>
        {`¥${origin}`}
        {isShowQi && isCouponScene && <Text style={[styles.from, qiStyle, styles.faint]}>起</Text>}
      </Text>
    )
    return (
      <Text numberOfLines={1} style={[styles.line, { fontSize, lineHeight }, style]}>
        <Text style={styles.whole}>
          {rmbPrefix && <Text style={[styles.run, small, rmbPrefixStyle]}>{rmbPrefix}</Text>}
          {isReservePrice && struck}
          <Text style={[styles.run, small, rmbStyle]}>¥</Text>
          <Text style={[styles.run, large, priceStyle]}>{isSpecial ? yuan : figures}</Text>
          {isSpecial && fen && <Text style={[styles.run, small, rmbStyle]}>{`.${fen}`}</Text>}
          {isShowQi && <Text style={[styles.run, styles.from, qiStyle]}>起</Text>}
        </Text>
        {!isReservePrice && struck}
      </Text>
    )
  },
  shallowEqualCreator(['style', 'priceStyle', 'originPriceStyle', 'qiStyle', 'rmbStyle', 'rmbPrefixStyle']),
)

const styles = StyleSheet.create({
  // An original price that finds no room beside the price goes to a second line, out of sight: cut in the
  // middle it would name another amount.
  line: { marginTop: rpx(5), whiteSpace: 'normal', ...({ maxHeight: '1lh' } as object) },
  whole: { whiteSpace: 'nowrap' },
  run: { fontWeight: '500', color: '#111111' },
  from: { marginLeft: rpx(4), fontSize: rpx(22) },
  origin: {
    ...({ display: 'inline-block', whiteSpace: 'nowrap' } as object),
    marginLeft: rpx(8),
    fontFamily: 'PingFangSC-Regular, System',
    fontWeight: '500',
    color: '#888888',
    textDecorationLine: 'line-through',
    textDecorationStyle: 'solid',
    textDecorationColor: '#888888',
  },
  ahead: { marginRight: rpx(8) },
  faint: { color: '#888888' },
})
