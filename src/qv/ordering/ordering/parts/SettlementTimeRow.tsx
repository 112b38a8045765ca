import { StyleSheet } from 'react-native'
import { useNewDay } from '@/common/base-core/hooks/useWhenDue'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { toTimeLayer } from '@/qv/ordering/ordering/choosers'
import { timeText } from '@/qv/ordering/ordering/timeText'
import { getDeliveryBookingMerge } from '@/qv/ordering/services/storeRecords'
import type { CartInfo } from '@/qv/ordering/state/cart/slice'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import { Row } from './Row'

export function SettlementTimeRow({ cart, isFixed }: { cart: CartInfo; isFixed: boolean }) {
  const now = useAppSelector((state) => state.common_data.syncTime)
  const { currentStore, enableBooking } = useAppSelector((state) => state.store_data)
  const change = useOneAtATime(toTimeLayer)
  // "明天" has become today.
  useNewDay(() => orderingApi.getServerTime())
  const { bookingDate: bookingTime, prepareMinutes } = cart.time
  const isDelivery = cart.orderType === SALE_MODE.DELIVERY
  const time = isDelivery
    ? timeText({
        bookingTime,
        now,
        minutes: currentStore.deliveryTime ?? prepareMinutes,
        range: getDeliveryBookingMerge(currentStore)?.range,
      })
    : timeText({ bookingTime, now, minutes: prepareMinutes })
  const [soon, booked, ending] = isDelivery
    ? ['立即送出', '预约送达', '送达']
    : ['立即取餐', '预约取餐', '可取']
  return (
    <Row
      label={bookingTime ? booked : soon}
      value={time + ending}
      valueStyle={styles.time}
      onPress={!isFixed && (enableBooking || bookingTime > 0) ? () => change() : undefined}
    />
  )
}

const styles = StyleSheet.create({
  time: { fontWeight: '500', color: colors.kitRed },
})
