/*
 * Supplies the ways to leave an order's page: back, home, and a link to the list of orders. Back
 * runs through the order detail slots and home through the navigation root. The link works out
 * which list to open from the current order type and the environment, and replaces the page by a
 * redirect.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { throttleBack } from '@/common/base-core/throttleBack'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import { DataControl } from '@/qv/orderDetails/state/DataControl'

const orderList = 'qvNewOrderListHome'
const pen = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const

/** `isMuted`: grey, like the notice that stands in the order's place. */
export function HeaderButtons({ isMuted }: { isMuted: boolean }) {
  const lines = { ...pen, stroke: isMuted ? '#666666' : '#222222' }
  // The button and the back action share this one callback, so a guard against repeated runs
  // covers both together.
  const back = useOneAtATime(() => orderDetailSlots.goBack())
  useBackAction(true, back)
  return (
    <>
      <Pressable role="button" aria-label="返回" onPress={back} style={styles.button}>
        <Svg width={rpx(22)} height={rpx(40)} viewBox="0 0 22 40" strokeWidth={3.6} {...lines}>
          <path d="M19 3L3 20L19 37" />
        </Svg>
      </Pressable>
      <Pressable
        role="button"
        aria-label="首页"
        onPress={() => throttleBack(nav.routeRoot)}
        style={styles.button}
      >
        <Svg width={rpx(40)} height={rpx(40)} viewBox="0 0 40 40" strokeWidth={3.2} {...lines}>
          <path d="M4 17L20 3.5L36 17V34A2.5 2.5 0 0 1 33.5 36.5H6.5A2.5 2.5 0 0 1 4 34ZM20 25V30" />
        </Svg>
      </Pressable>
    </>
  )
}

function handleGoToList() {
  const type = DataControl.getCurrentType()
  // Any environment not named prod uses the test key.
  const stage = env.configs.envName === 'prod' ? 'prod' : 'test'
  const ofChannel = `orderList-${{ 0: 'qvdelivery', 1: 'qvtakeout', 2: 'qvscan' }[type]}-${stage}`
  // A table order takes the key of its channel even when a key is configured; the other types take
  // it only when none is. Type 1 in prod without a configured key gives
  // "orderList-qvtakeout-prod".
  const key = (type !== ORDER_TYPE.TABLE && env.configs.qvNewOrderListHomeKey) || ofChannel
  // Where the list has a tab for each channel, they stand in the order of the types.
  return nav.redirectTo(orderList, { key, selectIndex: type, transition: 'forVertical' })
}

/** For a customer who has not come from the list, in a bundle that carries one. */
export function OrderListLink() {
  // Has to stand above the early return, since React needs the same hooks in the same order at
  // each render.
  const open = useOneAtATime(handleGoToList)
  if (!nav.checkPath(orderList) || DataControl.getValue('from') === '2') return null
  return (
    <Pressable role="button" onPress={open}>
      <Text style={styles.link}>我的订单</Text>
    </Pressable>
  )
}

/**
 * The box is larger than the 22 or 40 wide drawing within it, which leaves more room for a finger.
 */
const styles = StyleSheet.create({
  button: { width: rpx(48), height: rpx(88), alignItems: 'center', justifyContent: 'center' },
  link: { color: '#333333', fontSize: rpx(26) },
})
