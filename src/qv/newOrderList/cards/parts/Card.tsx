import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useThrottle } from '@/common/base-components/buttons/useThrottle'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useEvent } from '@/platform/events'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { EVENTS } from '@/qv/newOrderList/constants'
import type { ListedOrder } from '@/qv/newOrderList/records/items'
import { cardSpot } from '@/qv/newOrderList/tracking'

/** Opens the order once for a double tap, and also when the list asks for it. */
export function useOpening<Order extends ListedOrder>(order: Order, openOrder: (order: Order) => unknown) {
  const open = useThrottle(useOneAtATime(() => openOrder(order)))
  useEvent(EVENTS.GO_TO_DETAIL, ({ orderId }) => orderId === order.orderId && open())
  return open
}

export function Card({ item, onOpen, children }: { item: ListedOrder; onOpen(): void; children: ReactNode }) {
  return (
    <View id={`order-${item.orderId}`}>
      <ExView expInfo={cardSpot(item)} onClick={onOpen} style={styles.card}>
        {children}
      </ExView>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: rpx(20),
    marginTop: rpx(20),
    marginHorizontal: rpx(24),
    padding: rpx(26),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
    // The browser neither lays out nor paints a card that is far from the screen.
    contentVisibility: 'auto',
    containIntrinsicHeight: `auto ${rpx(320)}px`,
  },
})
