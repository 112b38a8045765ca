/*
 * Shows the page's large button, whose words and action both depend on whether the record says
 * that a power bank is out. If none is out, a press begins a borrowing; otherwise it explains the
 * return and offers the shops nearby.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { BatteryRecord } from '@/qv/toBattery/wire'

interface MainButtonProps {
  info?: BatteryRecord
  /** Begins a borrowing. */
  gotoMonster(): unknown
  gotoNearShop(): unknown
}

/** Borrows a power bank; while one is out, it tells how to bring it back. */
export function MainButton({ info, gotoMonster, gotoNearShop }: MainButtonProps) {
  // Without a record this is undefined, so the button offers a borrowing, as it does for a guest.
  const isOut = info?.hasUnCompletedOrder
  const hourPrice = info?.hourPrice
  // Only a missing price gives the general wording; a price of 0 would still be shown as a price.
  const price = hourPrice === undefined ? '充电券、V金都可以支付' : `${hourPrice}V金/小时，充电券可抵扣`
  const press = useOneAtATime(async () => {
    if (!isOut) return gotoMonster()
    const how = '把充电宝插回任意门店的充电宝设备，听到提示音就归还好了。'
    // The shops open only when the question is answered with a truthy value; otherwise the press
    // ends here.
    if (await oru.confirm('归还充电宝', how, '知道了', '附近门店')) await gotoNearShop()
  })
  return (
    <Pressable role="button" onPress={press} style={styles.button}>
      <Text style={styles.label}>{isOut ? '如何归还' : '扫码借充电宝'}</Text>
      <Text style={styles.price}>{isOut ? '任意门店都可以归还' : price}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    height: ypx(60),
    marginTop: ypx(20),
    marginHorizontal: ypx(10),
    borderRadius: ypx(30),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.brand,
  },
  label: { fontSize: ypx(19), fontWeight: '600', color: colors.surface },
  price: { marginTop: ypx(2), fontSize: ypx(11), color: 'rgba(255, 255, 255, 0.85)' },
})
