/*
 * Shows a bar that asks for the card's agreement and sends it on a tap. It appears when
 * gotoPayorder is stopped by a missing agreement and sets selectArgee, which a timer there clears
 * after three seconds.
 */
import { GlobalData } from '@table/globalData'
import { validateBuyPrimeCard } from '@table/state/orders/primeCard'
import { disposeTrackParam } from '@table/tracking/track'
import type { TableOrder } from '@table/wire/order'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { tracker } from '@/common/tracking/tracker'
import { useOneAtATime } from '@/platform/oneAtATime'

/** The diner wants to go on with a card whose agreement is not ticked: it can be agreed to here too. */
export function CardNotice({ order }: { order: TableOrder }) {
  // Once the agreement is ticked the bar goes at once, without waiting for that timer.
  const isShown = useAppSelector(({ orders }) => orders.selectArgee && !orders.agreementSelect)
  const agree = useOneAtATime(async () => {
    // The condition covers the click report alone; the request below is sent in either case.
    if (GlobalData.showPrePrime)
      tracker.adClickedWithObject({
        id: order.orderNo,
        positionId: 'cardpurchasenotice_agree_click',
        ext: disposeTrackParam({ orderid: order.orderNo, switch: 'Y', pagetype: 'confirmorder' }),
      })
    // Sends the purchase and the consent together, whereas the card's own tick sends
    // consentAgreement 0.
    await validateBuyPrimeCard({ value: '1', consentAgreement: 1 })
  })
  if (!isShown) return null
  return (
    <View style={styles.bar}>
      <Text style={styles.text}>您已选购尊享卡，请先同意服务协议</Text>
      <Pressable role="button" onPress={agree}>
        <Text style={styles.agree}>同意</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(36),
    paddingHorizontal: ypx(16),
    backgroundColor: '#FFF3DC',
  },
  text: { fontSize: ypx(12), color: '#5C3A00' },
  agree: { fontSize: ypx(13), fontWeight: '600', color: colors.kitRed },
})
