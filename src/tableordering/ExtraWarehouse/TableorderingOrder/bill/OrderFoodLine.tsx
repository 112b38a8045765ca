import { isOnPage } from '@table/config/pages'
import { getImageUrl } from '@table/menu/pictures'
import { getItemDiscountBadge } from '@table/state/orders/lines/badges'
import type { CartItem } from '@table/state/orders/lines/cartItem'
import { tableOrder } from '@table/state/orders/slice'
import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { tracker } from '@/common/tracking/tracker'
import { useLatest } from '@/platform/useLatest'
import { ink } from '@/qv/common-components/business/bill/look'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { getDishDetailsText } from './dishTexts'
import { setMealDealPopData } from './mealDetails'

export interface OrderLineProps {
  item: CartItem
  index: number
  /** The free dish of a pair. */
  isGiveaway?: boolean
  /** Stands before the name in place of the line's own mark. */
  mark?: string
}

function useExposure(linkId: string, index: number) {
  const report = useLatest(() => {
    const order = tableOrder()
    const page = isOnPage('settlement') ? 'settlement' : 'confirmOrder'
    tracker.adShownWithObject({
      id: linkId,
      positionId: `ordering_${page}_food_${index}`,
      ext: { storeCode: order?.store?.storeCode, orderId: order?.orderNo },
    })
  })
  useEffect(() => report.current(), [])
}

/** One dish of the order. What was chosen about a set meal opens with a tap. */
export function OrderFoodLine({ item, index, isGiveaway = false, mark }: OrderLineProps) {
  useExposure(item.linkId, index)
  const { nameCn, quantity, price, realPrice, imageUrl, mealItems } = item
  const badge = mark ?? getItemDiscountBadge(item).text
  const details = getDishDetailsText(item)
  const isMeal = Boolean(mealItems?.length)
  return (
    <View role="group" aria-label={nameCn} style={[styles.line, isGiveaway && styles.attached]}>
      <QVNetImage
        src={getImageUrl(imageUrl)}
        mode="aspectFill"
        style={isGiveaway ? styles.smallPicture : styles.picture}
      />
      <View style={styles.texts}>
        <View style={styles.nameRow}>
          {Boolean(badge) && <Text style={styles.badge}>{badge}</Text>}
          <Text numberOfLines={2} style={styles.name}>
            {nameCn}
          </Text>
        </View>
        {Boolean(details) && (
          <Pressable
            {...(isMeal && { role: 'button', 'aria-expanded': Boolean(item.visible) })}
            disabled={!isMeal}
            style={styles.details}
            onPress={() => setMealDealPopData(item.itemId)}
          >
            <Text numberOfLines={3} style={styles.note}>
              {details}
            </Text>
            {isMeal && <QVIcon type={item.visible ? 'arrow-up' : 'arrow-down'} size={24} color={ink.hint} />}
          </Pressable>
        )}
        <Text style={styles.note}>×{quantity}</Text>
      </View>
      <View style={styles.prices}>
        <QVPrice
          price={yuan(realPrice * quantity)}
          size={30}
          step={6}
          priceStyle={styles.price}
          rmbStyle={styles.price}
        />
        {price > realPrice && <Text style={styles.former}>¥{yuan(price * quantity)}</Text>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: rpx(20), paddingBottom: rpx(24) },
  attached: { marginLeft: rpx(40) },
  picture: { width: rpx(112), height: rpx(112), borderRadius: rpx(12), overflow: 'hidden' },
  smallPicture: { width: rpx(72), height: rpx(72), borderRadius: rpx(12), overflow: 'hidden' },
  texts: { flex: 1, gap: rpx(4) },
  nameRow: { flexDirection: 'row', alignItems: 'flex-start', gap: rpx(8) },
  name: { flexShrink: 1, fontSize: rpx(28), lineHeight: rpx(40), fontWeight: '500', color: ink.strong },
  badge: {
    marginTop: rpx(5),
    paddingHorizontal: rpx(6),
    borderRadius: rpx(6),
    overflow: 'hidden',
    fontSize: rpx(20),
    lineHeight: rpx(30),
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
  details: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: rpx(4) },
  note: { flexShrink: 1, fontSize: rpx(22), lineHeight: rpx(32), color: ink.hint },
  prices: { alignItems: 'flex-end' },
  price: { color: ink.strong },
  former: { fontSize: rpx(22), color: ink.hint, textDecorationLine: 'line-through' },
})
