import { sumOf, yuan } from '@/common/base-core/number'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { cancelOrder } from '@/qv/orderDetails/state/orderActions'
import { doShowAlert, orderDetail } from '@/qv/orderDetails/state/slice'

/** What the customer would give up with the order. */
export function getCancelConfirmExclusiveRewardSubline(gift?: {
  show: boolean
  items: { slotType?: string; status: string }[]
}) {
  const items = gift?.show ? gift.items : []
  const hasCoupons = items.some(
    ({ slotType, status }) =>
      (slotType === 'banner' && status === 'to_claim') ||
      slotType === 'pending' ||
      ['pending', 'to_view', 'claimed', 'drawn'].includes(status),
  )
  const hasLottery = items.some(({ slotType, status }) => slotType === 'lottery' && status === 'to_draw')
  const rewards = [hasCoupons && '优惠券', hasLottery && '抽奖机会'].filter(Boolean)
  return rewards.length > 0 ? `还能拿到${rewards.join('和')}哟！` : undefined
}

/** An order that has not been paid goes without a reason. */
export function cancelUnpaidOrder() {
  const { orderExclusiveGift, formattedItems } = orderDetail()
  const reward = getCancelConfirmExclusiveRewardSubline(orderExclusiveGift)
  const paid = sumOf(formattedItems?.payInfoArr ?? [], ({ realPrice }) => realPrice)
  doShowAlert({
    title: '确定要取消订单吗？',
    desc: paid > 0 ? `已支付的¥${yuan(paid)}将原路退回` : undefined,
    descArr: reward
      ? [{ text: '完成支付即可享用美味\n' }, { text: reward, color: colors.kitRed }]
      : [{ text: '取消后订单无法恢复，已使用的优惠将退回' }],
    confirmText: '确定取消',
    cancelText: '再想想',
    cancelTextRed: true,
    async onConfirm(close) {
      close()
      if (!(await cancelOrder())) return
      const isAtTable = orderDetail().orderStatus?.isAtTable
      oru.showToast(isAtTable ? '已取消，餐品保留在本桌' : '订单已取消')
    },
  })
}
