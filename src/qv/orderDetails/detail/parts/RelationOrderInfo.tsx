import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { cardShadow } from '@/qv/orderDetails/components/TitleWrapper'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { pictureOf } from '@/qv/orderDetails/model/lines/convertOrderItems'
import { additionOf } from '@/qv/orderDetails/model/status/appending'
import { cancelOrderState } from '@/qv/orderDetails/model/status/keys'
import { dateOf } from '@/qv/orderDetails/model/times'
import { ORDER_PAGES } from '@/qv/orderDetails/pageNames'

function titleOf({ orderItemsData, orderStatus }: ShownOrder): string {
  if (!cancelOrderState[0].includes(orderStatus.key ?? 0)) return '以下订单与本单合并配送'
  return additionOf(orderItemsData) ? '以下追加的餐品已一同取消' : '本单追加在以下订单之后'
}

/** The other order that the same rider brings. */
export function RelationOrderInfo({ order }: { order: ShownOrder }) {
  const { orderItemsData, cmsData } = order
  const { relationOrderId: orderId, relationOrderInfo, storeCode } = orderItemsData
  const onChangeRelationOrder = useOneAtATime(() =>
    nav.redirectTo(ORDER_PAGES.DETAIL, { orderId, storeCode, type: '0' }),
  )
  if (!relationOrderInfo) return null
  const { orderDate, items, itemCount } = relationOrderInfo
  return (
    <View style={[styles.card, cardShadow]}>
      <Text style={styles.title}>{titleOf(order)}</Text>
      <Text style={styles.date}>{dateOf(orderDate)}下单</Text>
      <View style={styles.row}>
        {items.slice(0, 3).map(({ imageName }, place) => (
          <QVNetImage
            key={place}
            src={pictureOf(imageName, { cmsData })}
            mode="aspectFill"
            style={styles.picture}
          />
        ))}
        <Pressable role="button" onPress={onChangeRelationOrder} style={styles.more}>
          <Text style={styles.count}>共{itemCount}件</Text>
          <QVIcon type="arrow-right" size={30} color={colors.textFaint} />
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    height: rpx(302),
    paddingTop: rpx(32),
    paddingLeft: rpx(32),
    paddingRight: rpx(16),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  title: { color: '#333333', fontSize: rpx(32), lineHeight: rpx(44), fontWeight: '500' },
  date: { marginTop: rpx(8), color: '#888888', fontSize: rpx(26), lineHeight: rpx(36) },
  row: { flexDirection: 'row', gap: rpx(4), marginTop: rpx(24) },
  picture: { width: rpx(126), height: rpx(126), borderRadius: rpx(8) },
  more: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  count: { color: colors.textFaint, fontSize: rpx(22) },
})
