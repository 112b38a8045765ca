import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { calendarService } from '@/common/base-core/hostServices'
import { rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { CALENDAR, openPermissionSetting } from '@/common/base-core/permissions'
import { colors } from '@/common/base-core/theme'
import { hostModules } from '@/platform/host/bridge'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { Dialog, dialogText } from '@/qv/orderDetails/components/Dialog'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { isComing } from '@/qv/orderDetails/model/status/keys'
import { minute } from '@/qv/orderDetails/model/times'
import { DataControl } from '@/qv/orderDetails/state/DataControl'

const permission = { granted: 1, refused: 0, notAsked: -1 }

/** Orders that are in the calendar, or whose customer has declined, since the app was started. */
const settled = new Set<string>()

async function add_calendar_reminder({
  bookingDate,
  storeName,
}: {
  bookingDate: number
  storeName?: string
}) {
  const isDelivery = DataControl.getCurrentType() === ORDER_TYPE.DELIVERY
  const title = isDelivery ? 'Torvanel预约外送即将送达' : 'Torvanel预约订单待取餐'
  const reminder = { title, start: bookingDate, end: bookingDate + 30 * minute, note: storeName }
  const isAdded = await calendarService?.addReminder(reminder).catch(() => false)
  if (!isAdded) oru.showToast('添加日历提醒失败')
}

/** Offers to put a booked order into the phone's calendar. */
export function BookingCalendar({ order }: { order: ShownOrder }) {
  const { orderId, bookingDate = 0 } = order.orderItemsData
  const [status, setSubscribeStatus] = useState<'offer' | 'calendar' | null>(
    settled.has(orderId) ? null : 'offer',
  )
  const permissions = hostModules.RNOrucPermissions

  function close() {
    settled.add(orderId)
    setSubscribeStatus(null)
  }
  const add = useOneAtATime(async () => {
    const all = await permissions?.checkPermissions().catch(() => undefined)
    let access = all?.find(({ code }) => code === CALENDAR)?.status
    if (access === permission.refused) return setSubscribeStatus('calendar')
    close()
    if (access === permission.notAsked)
      access = await permissions?.requestPermission(CALENDAR).catch(() => undefined)
    if (access === permission.granted)
      await add_calendar_reminder({ bookingDate, storeName: order.address.storeName })
  })
  function openSettings() {
    // Whoever allows it there finds the offer again.
    setSubscribeStatus('offer')
    openPermissionSetting(CALENDAR).catch((error) => console.warn('openPermissionSetting', error))
  }

  if (bookingDate <= order.nowTime || !isComing(order.orderStatus.key)) return null
  if (status === 'calendar') return <CalendarPermissionModal onAllow={openSettings} onRefuse={close} />
  return status && <BookingCalendarReminder onAdd={add} onClose={close} />
}

function BookingCalendarReminder({ onAdd, onClose }: { onAdd(): void; onClose(): void }) {
  return (
    <View style={styles.bar}>
      <Pressable role="button" aria-label="关闭日历提醒" onPress={onClose} style={styles.close}>
        <QVIcon type="close" size={36} color={colors.surface} />
      </Pressable>
      <Text style={styles.text}>将预约单加入日历提醒</Text>
      <Pressable role="button" onPress={onAdd} style={styles.add}>
        <Text style={styles.addLabel}>添加提醒</Text>
      </Pressable>
    </View>
  )
}

function CalendarPermissionModal({ onAllow, onRefuse }: { onAllow(): void; onRefuse(): void }) {
  return (
    <Dialog
      title="“Torvanel”想访问您的日历"
      onDismiss={onRefuse}
      buttons={[
        { text: '不允许', onPress: onRefuse },
        { text: '好', onPress: onAllow, isFilled: true },
      ]}
    >
      <Text style={dialogText}>
        {'是否允许Torvanel完全访问日历？开启后可第\n一时间收到优惠券、活动提醒。'}
      </Text>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: rpx(32),
    right: rpx(32),
    bottom: rpx(198),
    height: rpx(68),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: rpx(32),
    borderRadius: rpx(16),
    backgroundColor: '#333',
  },
  close: { width: rpx(40) },
  text: { flex: 1, color: colors.surface, fontSize: rpx(24), fontWeight: '600' },
  add: {
    width: rpx(136),
    height: rpx(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(20),
    backgroundColor: colors.kitRed,
  },
  addLabel: { color: colors.surface, fontSize: rpx(22) },
})
