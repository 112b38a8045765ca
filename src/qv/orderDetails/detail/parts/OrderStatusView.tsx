import { useEffect, useLayoutEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useDeadlineCountdown } from '@/qv/orderDetails/clock/useDeadlineCountdown'
import { cardShadow } from '@/qv/orderDetails/components/TitleWrapper'
import { share } from '@/qv/orderDetails/detail/actions/share'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { isEnterpriseOrder } from '@/qv/orderDetails/model/isEnterpriseOrder'
import { isComing, isOnTheWay, isUnpaid, ORDER_KEY } from '@/qv/orderDetails/model/status/keys'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { loadOrderDetail } from '@/qv/orderDetails/state/loading'
import { DeliveryRiderInfo } from './DeliveryRiderInfo'
import { OrderStateProgress } from './OrderStateProgress'
import { StoreAddressBox } from './StoreAddressBox'
import { StorePictures } from './StorePictures'

const hour = 3_600_000

/** The first card: how the order stands, and where it goes. */
export function OrderStatusView({ order }: { order: ShownOrder }) {
  const { orderStatus, orderItemsData: record, sosQueue, nowTime } = order
  const { key, title, desc, deadline, appendDeadline, stateList = [], currentStep = 0 } = orderStatus
  const type = DataControl.getCurrentType()
  const healthInfo = isOnTheWay(key) ? record.healthInfo : undefined
  return (
    <View style={[styles.card, cardShadow]}>
      <View style={styles.status}>
        <View style={styles.titleLine}>
          <Text role="heading" aria-live="polite" style={styles.title}>
            {title}
          </Text>
          {deadline ? (
            <TimeLeft lead={isUnpaid(key) ? '剩余 ' : ''} deadline={deadline} style={styles.toPay} />
          ) : null}
        </View>
        <Text style={styles.desc}>{desc}</Text>
        {sosQueue && sosQueue.queueCount > 0 && (
          <Text style={styles.note}>
            前方还有 <Text style={styles.figure}>{sosQueue.queueCount}</Text> 单制作中
          </Text>
        )}
        {appendDeadline && appendDeadline - nowTime < hour ? (
          <TimeLeft deadline={appendDeadline} tail=" 内追加商品，合并配送免配送费" style={styles.note} />
        ) : null}
        {orderStatus.pickupNumber ? <PickupNumber order={order} /> : null}
      </View>
      {stateList.length > 0 && !isUnpaid(key) && (
        <OrderStateProgress
          stateList={stateList}
          currentStep={currentStep}
          showPointer={Boolean(healthInfo?.length)}
        />
      )}
      <DeliveryRiderInfo healthInfo={healthInfo} />
      {type === ORDER_TYPE.TAKEOUT && (isComing(key) || key === ORDER_KEY.READY) && (
        <StorePictures pictures={order.storeImageArray} />
      )}
      <StoreAddressBox type={type} isEnterPrise={isEnterpriseOrder(record)} address={order.address} />
    </View>
  )
}

interface TimeLeftProps {
  deadline: number
  lead?: string
  tail?: string
  style: object
}

/** When the time is over, the server says what has become of the order. */
function TimeLeft({ deadline, lead, tail, style }: TimeLeftProps) {
  const [text, , isOver, setDeadline] = useDeadlineCountdown()
  useLayoutEffect(() => setDeadline(deadline), [deadline, setDeadline])
  useEffect(() => {
    if (!isOver) return
    // The countdown shows zero for the whole of its last second.
    const timer = setTimeout(() => loadOrderDetail({ silent: true }), 1000)
    return () => clearTimeout(timer)
  }, [isOver])
  return (
    <Text role="timer" style={style}>
      {lead}
      <Text style={styles.figure}>{text}</Text>
      {tail}
    </Text>
  )
}

function PickupNumber({
  order: { orderStatus, orderItemsData, address, isFriendTake },
}: {
  order: ShownOrder
}) {
  const { orderId, storeCode, friendTakeCode } = orderItemsData
  const askFriend = useOneAtATime(() => {
    const query = new URLSearchParams({ type: '1', orderId, storeCode, isFromFriendTake: '1' })
    query.set('friendTakeCode', friendTakeCode ?? '')
    return share({
      title: `请帮我取餐，取餐号 ${orderStatus.pickupNumber}`,
      description: address.storeName ?? '',
      link: `qvapplinkurl://t1/qv_mube_newinfra/qvOrderDetailDetail?${query}`,
    })
  })
  return (
    <View style={styles.pickup}>
      <Text style={styles.pickupLabel}>取餐号</Text>
      <Text style={[styles.pickupNumber, !orderStatus.isUnderWay && styles.used]}>
        {orderStatus.pickupNumber}
      </Text>
      {friendTakeCode && orderStatus.isUnderWay && !isFriendTake ? (
        <Pressable role="button" onPress={askFriend} style={styles.friend}>
          <Text style={styles.friendLabel}>请好友代取</Text>
        </Pressable>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: rpx(24), backgroundColor: colors.surface },
  status: { paddingTop: rpx(36), paddingHorizontal: rpx(32), paddingBottom: rpx(28) },
  titleLine: { flexDirection: 'row', alignItems: 'baseline', gap: rpx(16) },
  title: { color: '#111111', fontSize: rpx(44), lineHeight: rpx(60), fontWeight: '700' },
  toPay: { color: colors.kitRed, fontSize: rpx(30), fontWeight: '500' },
  desc: { marginTop: rpx(6), color: '#333333', fontSize: rpx(28), lineHeight: rpx(40) },
  note: { marginTop: rpx(8), color: '#888888', fontSize: rpx(24), lineHeight: rpx(34) },
  figure: { color: colors.kitRed, fontWeight: '600', fontVariant: ['tabular-nums'] },
  pickup: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(20),
    marginTop: rpx(24),
    paddingVertical: rpx(12),
    paddingHorizontal: rpx(28),
    borderRadius: rpx(16),
    backgroundColor: '#fff7ec',
  },
  pickupLabel: { color: '#5a2800', fontSize: rpx(26) },
  pickupNumber: { color: colors.kitRed, fontSize: rpx(68), lineHeight: rpx(92), fontWeight: '700' },
  used: { color: colors.textFaint },
  friend: {
    marginLeft: 'auto',
    paddingVertical: rpx(8),
    paddingHorizontal: rpx(20),
    borderRadius: rpx(28),
    backgroundColor: '#ffe5bc',
  },
  friendLabel: { color: '#5a2800', fontSize: rpx(24) },
})
