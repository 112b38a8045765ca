/*
 * Stands in the place of an order that cannot be shown: a picture, a title, an optional
 * explanation and a row of buttons. The status decides both the wording and which buttons appear,
 * while customer service is offered in each case. Refreshing and signing in hand over to the
 * loading module.
 */
import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import failedOrder from '@/qv/common-components/common/common-error-view/img/failedOrder.svg'
import noOrders from '@/qv/common-components/common/common-error-view/img/noOrders.svg'
import { DetailButton } from '@/qv/orderDetails/components/DetailButton'
import { contactCustomerService } from '@/qv/orderDetails/detail/actions/customerService'
import type { OrderStatus } from '@/qv/orderDetails/model/view'
import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import { loadOrderDetail, signInForOrder } from '@/qv/orderDetails/state/loading'

/**
 * Wrapped once at module level, so each render passes the same source objects.
 */
const [failure, emptiness] = [{ uri: failedOrder }, { uri: noOrders }]

/** Why there is no order to show, and the ways on. */
export function OrderDetailExceptionPopup({ status }: { status: OrderStatus }) {
  // Read from the slots at each render. Without a function there, the button back to the table is
  // left out, even for a status at a table.
  const { returnToTable } = orderDetailSlots
  // Each action has a guard of its own, so a slow refresh does not hold up a call for customer
  // service.
  const contact = useOneAtATime(contactCustomerService)
  const retry = useOneAtATime(() => loadOrderDetail({ busy: true }))
  const signIn = useOneAtATime(signInForOrder)
  // The conditions are independent and several buttons can stand side by side: a status at a table
  // that also allows a retry shows three once returnToTable is set. The signIn text is both the
  // condition for its button and the words on it.
  return (
    <View role="alert" style={styles.area}>
      <NetworkImage src={status.isAtTable ? emptiness : failure} style={styles.picture} />
      <Text style={styles.title}>{status.title}</Text>
      {status.desc ? <Text style={styles.desc}>{status.desc}</Text> : null}
      <View style={styles.buttons}>
        <DetailButton size="small" theme="white" text="联系客服" onClick={contact} style={styles.round} />
        {status.showRetryButton && <DetailButton size="small" text="点击刷新" onClick={retry} />}
        {status.isAtTable && returnToTable && (
          <DetailButton size="small" text="回到本桌" onClick={returnToTable} />
        )}
        {status.signIn && <DetailButton size="small" text={status.signIn} onClick={signIn} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', paddingTop: ypx(104), paddingHorizontal: ypx(32) },
  picture: { width: ypx(149), height: ypx(149) },
  title: { marginTop: ypx(12), color: colors.textSoft, fontSize: ypx(16), fontWeight: '500' },
  desc: { marginTop: ypx(6), color: colors.textFaint, fontSize: ypx(13), textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: ypx(24), marginTop: ypx(26) },
  round: { borderRadius: ypx(16) },
})
