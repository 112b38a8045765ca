import { useEffect, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { loadingAnimation } from '@/common/base-components/loadingAnimation'
import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { eventCenter, useEvent } from '@/platform/events'
import '@/qv/newOrderList/config'
import { ListItem } from '@/qv/newOrderList/cards/ListItem'
import { EVENTS } from '@/qv/newOrderList/constants'
import type { ListedOrder } from '@/qv/newOrderList/records/items'
import { getOrder, listRefresh } from '@/qv/newOrderList/state/loading'
import type { PageParams } from '@/qv/newOrderList/state/pageParams'
import { orderListState, useOrderList } from '@/qv/newOrderList/state/slice'
import { OrderEmpty } from './OrderEmpty'
import { RefreshScrollView } from './RefreshScrollView'

const loadNextPage = () => getOrder({ more: true })

/** A link may name an order. It is offered once, and only when the first list has it. */
function useDetailOffer(orderId: string | undefined, orders: ListedOrder[]) {
  const isPending = useRef(true)
  useEffect(() => {
    if (!isPending.current || orders.length === 0) return
    isPending.current = false
    if (!orders.some((order) => order.orderId === orderId)) return
    layoutService.confirm({
      title: '提示',
      content: '是否进入订单详情页',
      showTop3Dots: false,
      onBtnClick: () => void eventCenter.trigger(EVENTS.GO_TO_DETAIL, { orderId }),
    })
  }, [orderId, orders])
}

function ListEnd() {
  const hasMore = useOrderList('currentListHasMore')
  const [isLoading, hasFailed] = [useOrderList('loadMore'), useOrderList('loadMoreErr')]
  if (hasFailed && !isLoading)
    return (
      <ThrottleButton onClick={loadNextPage} style={styles.retry}>
        <Text style={styles.retryLabel}>重新尝试</Text>
      </ThrottleButton>
    )
  return (
    <View style={styles.end}>
      {isLoading && (
        <AnimationView localData={loadingAnimation} width={ypx(183)} height={ypx(42)} loop autoplay />
      )}
      {!isLoading && !hasMore && (
        <>
          <Text style={styles.hint}>如需查询之前的订单信息</Text>
          <Text style={styles.hint}>请联系在线客服或拨打服务热线{env.configs.serviceHotline}查询</Text>
        </>
      )}
    </View>
  )
}

function Cards({ orders }: { orders: ListedOrder[] }) {
  const [mapIdle, setMapIdle] = useState(true)
  useEvent(EVENTS.MAP_BEGIN, () => setMapIdle(false))
  useEvent(EVENTS.MAP_TOUCH_END, () => setMapIdle(true))
  return (
    <RefreshScrollView
      label="订单列表"
      isStill={!mapIdle}
      // The page has its own sign that the list is on its way.
      onPullDownRefresh={async () => void listRefresh()}
      onScrollToLower={() => orderListState().currentListHasMore && loadNextPage()}
    >
      {orders.map((item) => (
        <ListItem key={item.orderId} item={item} />
      ))}
      <ListEnd />
    </RefreshScrollView>
  )
}

export function OrderList({ pageParams }: { pageParams: PageParams }) {
  const [orders, loading] = [useOrderList('orderList'), useOrderList('loading')]
  const newestId = useOrderList('newestId')
  useDetailOffer(pageParams.orderId, orders)
  return (
    <View style={styles.area}>
      {orders.length > 0 ? <Cards key={newestId} orders={orders} /> : !loading && <OrderEmpty />}
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  end: { height: rpx(136), alignItems: 'center', justifyContent: 'center' },
  hint: { color: colors.textFaint, fontSize: rpx(22), lineHeight: rpx(36) },
  retry: {
    height: rpx(88),
    alignItems: 'center',
    justifyContent: 'center',
    margin: rpx(24),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  retryLabel: { color: colors.text, fontSize: rpx(28) },
})
