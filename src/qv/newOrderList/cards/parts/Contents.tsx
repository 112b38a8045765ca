import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import dish from '@/qv/newOrderList/img/dish.svg'
import { Picture } from '@/qv/newOrderList/Picture'
import type { OrderListItem } from '@/qv/newOrderList/records/items'
import { imageDomainOf } from '@/qv/newOrderList/state/slice'
import { cutString } from '@/qv/newOrderList/texts'
import { formatTime } from '@/qv/newOrderList/times'
import type { Time } from '@/qv/newOrderList/wire'

export function Summary({ itemCount, orderDate }: { itemCount?: number; orderDate?: Time }) {
  return (
    <View style={styles.row}>
      <Picture uri={dish} width={rpx(104)} />
      <View style={styles.words}>
        {itemCount !== undefined && (
          <Text style={styles.text}>
            您本次订单共计 <Text style={styles.count}>{itemCount}</Text> 份餐品
          </Text>
        )}
        <Text style={styles.faint}>{formatTime(orderDate, 'YYYY-MM-DD')}</Text>
      </View>
    </View>
  )
}

function Products({ items = [], itemCount = items.length, orderType }: OrderListItem) {
  const prefix = useAppSelector((state) => imageDomainOf(orderType, state.qvNewOrderList))
  const pictures = items.map(({ name, imageName }, position) => (
    <QVNetImage
      key={position}
      src={prefix && imageName ? prefix + imageName : ''}
      accessibilityLabel={name}
      mode="aspectFit"
      lazyLoad
      style={styles.picture}
    />
  ))
  return (
    <View style={styles.row}>
      {items.length > 1 ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
          {pictures}
        </ScrollView>
      ) : (
        <>
          {pictures}
          <Text style={[styles.text, styles.words]}>{cutString(items[0]?.name, 24)}</Text>
        </>
      )}
      <View style={styles.all}>
        <Text style={styles.faint}>共{itemCount}件</Text>
        <QVIcon type="arrow-right" size={22} color={colors.textFaint} />
      </View>
    </View>
  )
}

/** The dishes of an order that is under way; one that is over is only summed up. */
export const Contents = ({ order }: { order: OrderListItem }) =>
  order.isEnd ? <Summary {...order} /> : <Products {...order} />

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(18) },
  words: { flex: 1, gap: rpx(8) },
  text: { color: colors.text, fontSize: rpx(26) },
  count: { color: colors.brand, fontWeight: 'bold' },
  faint: { color: colors.textFaint, fontSize: rpx(24) },
  strip: { gap: rpx(12) },
  picture: { width: rpx(168), height: rpx(126), borderRadius: rpx(12), backgroundColor: '#f8f8f8' },
  all: { flexDirection: 'row', alignItems: 'center' },
})
