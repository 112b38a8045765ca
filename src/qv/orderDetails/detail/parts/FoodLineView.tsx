/*
 * Draws one dish of an order: picture, tags, name, specification, count and prices, then its
 * progress, its components and its free items. The line model supplies nearly everything; the
 * store is asked only for the app coupon's tag. Components go through the shared meal item, which
 * gets a way to open the pizza inspection for that component. Free items are drawn by the same
 * component again in a smaller form, so a gift shows its own progress and parts as well.
 */
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { QVMealDetailItem } from '@/qv/common-components/advanced/QVMealDetailItem'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { MealInfo } from '@/qv/orderDetails/components/MealInfo'
import { getOrderLineIconUrl } from '@/qv/orderDetails/model/lines/labels'
import { mealDetailItemOf } from '@/qv/orderDetails/model/lines/mealDetailItem'
import type { FoodLine } from '@/qv/orderDetails/model/view'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import { LineProgress, PizzasOfLine } from './LineProgress'

/**
 * Keyed by the line's cardType. A type that is not listed gives undefined, and the tag is then
 * written in words.
 */
const tagIcons: Record<string, Parameters<typeof getOrderLineIconUrl>[0] | undefined> = {
  1: 'reductioniconImg',
  2: 'couponiconImg',
  3: 'primecardiconImg',
  6: 'giftIconImg',
}

/** Why the dish cost less; a friend who picks it up is not shown the app's coupons. */
function Tags({ line: { cardType = '', cardText = '', primeTag, appCoupon } }: { line: FoodLine }) {
  // For a friend the selector gives false, so the tag is left out even when the line has an app
  // coupon.
  const appCouponTag = useAppSelector(
    ({ order_detail: order }) => !order.isFriendTake && order.cmsData.appCouponTag,
  )
  const icon = tagIcons[cardType]
  // The text stands in for a missing icon. With cardType "1" the icon is drawn, cardText becomes
  // its label and only primeTag can remain here; with an unlisted type, "A/B" becomes the tag
  // "AB", as replace with a string removes the first slash only. The filter drops false, empty and
  // missing entries, so no empty tag is drawn.
  const words = [!icon && cardText.replace('/', ''), primeTag].filter(Boolean)
  return (
    <>
      {icon && (
        <View role="img" aria-label={cardText}>
          <NetworkImage src={getOrderLineIconUrl(icon)} needDefaultImage={false} style={styles.icon} />
        </View>
      )}
      {words.map((word) => (
        <Text key={String(word)} style={styles.tag}>
          {word}
        </Text>
      ))}
      {appCoupon && appCouponTag ? (
        <NetworkImage src={appCouponTag} needDefaultImage={false} style={[styles.icon, styles.appTag]} />
      ) : null}
    </>
  )
}

/** One dish of the order, with what came with it beneath. */
export function FoodLineView({ line, isAttached = false }: { line: FoodLine; isAttached?: boolean }) {
  // The quantity multiplies both prices and is also passed to the components as the meal's
  // quantity. With realPrice 30, price 40 and quantity 2, the amounts handed on for formatting are
  // 60 and, struck through, 80. When price is not above realPrice the struck-through amount is
  // left out.
  const { quantity, subItems, freeItems, refundDescribe } = line
  // The fragment makes the dish row, progress, components and gifts siblings, so each spaces
  // itself by its own margins. The recursion over freeItems ends at a line that has none.
  return (
    <>
      <View role="group" aria-label={line.nameCN} style={styles.line}>
        <QVNetImage
          src={line.imageUrl}
          mode="aspectFill"
          style={isAttached ? styles.smallPicture : styles.picture}
        />
        <View style={styles.texts}>
          <View style={styles.nameLine}>
            <Tags line={line} />
            <Text numberOfLines={2} style={[styles.name, isAttached && styles.smallName]}>
              {line.nameCN}
            </Text>
          </View>
          <MealInfo desc={line.specText} />
          <View style={styles.countLine}>
            <Text style={styles.count}>×{quantity}</Text>
            {refundDescribe ? <Text style={styles.refunded}>{refundDescribe}</Text> : null}
          </View>
        </View>
        <View style={styles.prices}>
          <QVPrice
            price={separateLightPrice(line.realPrice * quantity)}
            size={30}
            step={6}
            priceStyle={styles.price}
          />
          {line.price > line.realPrice && (
            <Text style={styles.former}>¥{separateLightPrice(line.price * quantity)}</Text>
          )}
        </View>
      </View>
      <LineProgress line={line} />
      {subItems.map((item, place) => (
        <View key={item.id} style={styles.component}>
          <QVMealDetailItem
            item={mealDetailItemOf(item)}
            mealQuantity={quantity}
            isLast={place === subItems.length - 1}
            isShowDigitalAITest
            renderDigitalAi={(_progress, _reports, onClose) => <PizzasOfLine line={item} onClose={onClose} />}
          />
        </View>
      ))}
      {freeItems.map((gift) => (
        <FoodLineView key={gift.id} line={gift} isAttached />
      ))}
    </>
  )
}

/**
 * Several numbers depend on each other. The name's line is 40 high: an icon of 32 with 4 above it,
 * or a tag of 30 with 5 above it, is centred on the first line, and flex-start keeps it there when
 * the name wraps. A gift's picture has 40 to its left and is 72 wide, which makes 112, the width
 * of a dish's picture, so their right edges meet.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: rpx(20), marginBottom: rpx(28) },
  picture: { width: rpx(112), height: rpx(112), borderRadius: rpx(16) },
  smallPicture: { width: rpx(72), height: rpx(72), marginLeft: rpx(40), borderRadius: rpx(12) },
  component: { marginLeft: rpx(16) },
  texts: { flex: 1 },
  nameLine: { flexDirection: 'row', alignItems: 'flex-start', gap: rpx(8) },
  icon: { width: rpx(32), height: rpx(32), marginTop: rpx(4) },
  appTag: { width: rpx(110) },
  tag: {
    marginTop: rpx(5),
    paddingHorizontal: rpx(6),
    borderRadius: rpx(6),
    backgroundColor: colors.kitRed,
    color: colors.surface,
    fontSize: rpx(20),
    lineHeight: rpx(30),
  },
  name: { flexShrink: 1, color: colors.text, fontSize: rpx(28), lineHeight: rpx(40), fontWeight: '500' },
  smallName: { fontSize: rpx(26), fontWeight: '400' },
  countLine: { flexDirection: 'row', gap: rpx(16), marginTop: rpx(6) },
  count: { color: colors.textFaint, fontSize: rpx(24) },
  refunded: { color: colors.kitRed, fontSize: rpx(24) },
  prices: { alignItems: 'flex-end' },
  price: { color: colors.text },
  former: { color: colors.textFaint, fontSize: rpx(22), textDecorationLine: 'line-through' },
})
