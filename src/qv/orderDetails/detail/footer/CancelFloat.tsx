import { StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { Dialog, dialogText } from '@/qv/orderDetails/components/Dialog'
import { getCancelConfirmExclusiveRewardSubline } from '@/qv/orderDetails/detail/actions/cancel'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { type ButtonKey, ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { additionOf } from '@/qv/orderDetails/model/status/appending'
import { ORDER_PAGES } from '@/qv/orderDetails/pageNames'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { wasModified } from '@/qv/orderDetails/state/modifyOrder'
import { trackClick } from '@/qv/orderDetails/tracking'

interface CancelFloatProps {
  order: ShownOrder
  /** Does what that button of the footer does, which closes the float. */
  onPress(name: ButtonKey): void
  onClose(): void
}

/** Before a paid order is cancelled: changing it may be all that the customer needs. */
export function CancelFloat({ order, onPress, onClose }: CancelFloatProps) {
  const { cancelState, orderId, name } = order.orderStatus
  const isTooLate = cancelState === 'cannot'
  const reward = !isTooLate && getCancelConfirmExclusiveRewardSubline(order.orderExclusiveGift)
  const addition = !isTooLate && additionOf(order.orderItemsData)
  const changeable = DataControl.getCurrentType() === ORDER_TYPE.DELIVERY ? '地址、电话或备注' : '电话或备注'

  async function modify() {
    const event = isTooLate ? 'cancelfloating_modifyorder' : 'cancelfloating_effectiveimmediately'
    trackClick(event, { orderid: orderId, orderstatus: name })
    if (await wasModified()) oru.showToast('您已修改了订单，不能重复修改哦')
    else onPress('modify')
  }
  function giveReason() {
    onClose()
    nav.navigateTo(ORDER_PAGES.REASON)
  }
  const isModified = order.orderItemsData.modified
  const goOn = isTooLate
    ? { text: '联系餐厅', isFilled: isModified, onPress: () => onPress('contactRestaurant') }
    : { text: '仍要取消', isFilled: isModified, onPress: giveReason }

  return (
    <Dialog
      title={isTooLate ? '餐品已在制作，无法取消' : '确定要取消订单吗？'}
      buttons={[goOn, { text: '修改订单', isFilled: !isModified, onPress: modify }]}
      onDismiss={onClose}
      showClose
      style={styles.box}
    >
      {addition && (
        <Text style={dialogText}>
          追加的{addition.itemCount}件餐品会<Text style={styles.strong}>一同取消并退款</Text>
        </Text>
      )}
      {!isModified && <Text style={dialogText}>{`${changeable}填错了？\n修改后立即生效，无需重新下单`}</Text>}
      {reward && (
        <Text style={dialogText}>
          保留订单，<Text style={styles.strong}>{reward}</Text>
        </Text>
      )}
    </Dialog>
  )
}

const styles = StyleSheet.create({ box: { paddingTop: rpx(64) }, strong: { color: colors.kitRed } })
