/*
 * Draws one coupon of a gift as a row that acts as a checkbox: picture, name, an optional hint and
 * a tick mark. The row keeps no state. Whether it is chosen comes in with the props and a press
 * only calls back, so the selection stays with the parent.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { hostAddress } from '@/common/network/deployment'
import { drawnPicture } from '@/platform/components/CachedImage'
import { activityOf } from './readOffer'
import type { GiftCoupon } from './wire'

/**
 * Both marks are drawn in the same 32 by 32 box, so the row does not shift when one replaces the
 * other.
 */
const mark = (drawing: string) =>
  drawnPicture(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32" fill="none">${drawing}</svg>`)

const ticked = mark(
  '<circle cx="16" cy="16" r="16" fill="#d62f35"/><path d="M9 16.5l5 5 9.5-10" stroke="#fff" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/>',
)
const unticked = mark('<circle cx="16" cy="16" r="14.5" fill="#fff" stroke="#ccc" stroke-width="2"/>')

const pictures = `${hostAddress('mall')}qvdimall-service/qvdimall/ui/product/image/couponimage/`
/**
 * The picture is filed under the part of the activity id before the first "_": "123_4" leads to
 * "123_regular.jpg", and an id without "_" is used whole.
 */
const pictureOf = (coupon: GiftCoupon) => `${pictures}${activityOf(coupon).split('_')[0]}_regular.jpg`

interface CouponRowProps {
  coupon: GiftCoupon
  isChosen: boolean
  onToggle(): void
}

export function CouponRow({ coupon, isChosen, onToggle }: CouponRowProps) {
  // A missing or empty hint leaves its line out. The double negation matters, since React Native
  // accepts a bare string only inside a Text.
  const { couponName, hintMessage } = coupon
  return (
    <Pressable
      role="checkbox"
      aria-checked={isChosen}
      aria-label={couponName}
      style={styles.row}
      onPress={onToggle}
    >
      <NetworkImage src={pictureOf(coupon)} style={styles.picture} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {couponName}
        </Text>
        {!!hintMessage && (
          <Text numberOfLines={1} style={styles.hint}>
            {hintMessage}
          </Text>
        )}
      </View>
      <NetworkImage src={isChosen ? ticked : unticked} needDefaultImage={false} style={styles.mark} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    width: rpx(528),
    height: rpx(120),
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: rpx(12),
    paddingHorizontal: rpx(16),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  picture: { width: rpx(88), height: rpx(88), borderRadius: rpx(8) },
  words: { flex: 1, marginHorizontal: rpx(16) },
  name: { fontSize: rpx(28), fontWeight: '500', color: colors.text },
  hint: { marginTop: rpx(8), fontSize: rpx(22), color: colors.textFaint },
  mark: { width: rpx(32), height: rpx(32) },
})
