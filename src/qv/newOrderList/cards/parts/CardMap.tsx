import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { type LatLng, metresBetween, toLatLng } from '@/platform/geo'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { DELIVERING, UNPAID } from '@/qv/newOrderList/constants'
import addressPin from '@/qv/newOrderList/img/addressPin.svg'
import riderPin from '@/qv/newOrderList/img/riderPin.svg'
import storePin from '@/qv/newOrderList/img/storePin.svg'
import type { OrderListItem } from '@/qv/newOrderList/records/items'
import { orderListApi } from '@/qv/newOrderList/service/OrderListApi'
import { isOfAnother } from '@/qv/newOrderList/state/isOfAnother'
import { riderDistanceText } from '@/qv/newOrderList/texts'
import { OrderMapView, type OrderMarker } from './OrderMapView'

const riderInterval = 10_000

/** Degrees by which the pin stands below the middle, to leave room for its bubble. */
const headroom = 0.002

/** Where the rider was last heard of; followed while the page is seen. */
function useRider({ orderId, orderDate = 0, status }: OrderListItem): LatLng | undefined {
  const [position, setPosition] = useState<LatLng>()
  const isFollowed = usePageVisible() && status === DELIVERING
  useEffect(() => {
    if (!isFollowed) return
    let isOver = false
    let next: ReturnType<typeof setTimeout>
    async function ask({ showError }: { showError: boolean }) {
      // The list is about to go, and the service would tell the next member that this order is unknown.
      if ((await isOfAnother()) || isOver) return
      const reply = await orderListApi
        .getRiderPosition({ orderId, orderTime: orderDate / 1000 }, { showError })
        .catch((error) => console.warn('getRiderPosition', error))
      if (isOver) return
      setPosition((before) => (reply && toLatLng(reply.lat, reply.lng)) ?? before)
      next = setTimeout(() => ask({ showError: false }), riderInterval)
    }
    ask({ showError: true })
    return () => {
      isOver = true
      clearTimeout(next)
    }
  }, [isFollowed, orderId, orderDate])
  return position
}

/** The customer's door and the rider are what is looked for. */
const scale = 1.75

function pinOf(order: OrderListItem, rider?: LatLng): OrderMarker | undefined {
  const { status, statusName: info } = order
  const door = toLatLng(order.latitude, order.longitude)
  if (status === UNPAID)
    return door && { ...door, id: 1, iconPath: addressPin, width: 72, height: 96, scale, info }
  if (status === DELIVERING) {
    const distance = door && rider && riderDistanceText(metresBetween(door, rider))
    return rider && { ...rider, id: 3, iconPath: riderPin, width: 88, height: 100, scale, info: distance }
  }
  const store = toLatLng(order.latitudeOfStore, order.longitudeOfStore)
  return store && { ...store, id: 2, iconPath: storePin, width: 88, height: 100, info }
}

/** Where a delivery is: at the door it is meant for until it is paid, then at the store, then with the rider. */
export function CardMap({ order, onPress }: { order: OrderListItem; onPress(): void }) {
  const pin = pinOf(order, useRider(order))
  if (!pin?.latitude || !pin.longitude) return null
  return (
    <View style={styles.frame}>
      <OrderMapView
        latitude={pin.latitude + headroom}
        longitude={pin.longitude}
        scale={15}
        markers={[pin]}
        onClick={onPress}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  // Room for the pin and the bubble above it.
  frame: { height: rpx(300), borderRadius: rpx(16), overflow: 'hidden' },
})
