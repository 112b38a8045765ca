import { layoutService } from '@/common/base-core/layoutService'
import { oru } from '@/common/base-core/oru'
import { hideBusy, whileBusy } from '@/common/cashier/busy'
import type { CashierVisit } from '@/common/cashier/CashierVisit'
import { EVENTNAMES } from '@/common/cashier/events'
import { checkOrder } from '@/common/cashier/paying/orderStatus'
import type { PayFlow } from '@/common/cashier/paying/PayFlow'
import { eventCenter } from '@/platform/events'
import { askMall, type PaidRecharge, purchase, type RechargeChoice } from './purchase'
import { rechargeService } from './rechargeService'

async function conclude(
  visit: CashierVisit,
  { recharge, order }: PaidRecharge,
  closeSheet: () => Promise<void>,
) {
  rechargeService.saveRechargeOrderId(visit.params.orderInfo.orderId)
  visit.set({ begunRecharge: { ...recharge, isPaid: true } })
  await closeSheet()
  await new Promise<void>((onEnd) => visit.set({ popup: { type: 'rechargeStatus', recharge, order, onEnd } }))
  eventCenter.trigger(EVENTNAMES.recharge_refresh_page)
}

/**
 * A recharge from the tap until its credit has come or is no longer waited for. It holds the cashier's lock
 * so long: no second payment begins meanwhile, and the order's deadline does not take the page away.
 */
export function payRecharge(
  visit: CashierVisit,
  flow: PayFlow,
  choice: RechargeChoice,
  closeSheet: () => Promise<void>,
) {
  return flow.locked(async () => {
    // The card is bought for this order, which another phone may have paid or cancelled.
    const order = await whileBusy('checking', checkOrder(visit.service, visit.params.orderInfo))
    if (order?.orderPaied || order?.isClosed) return flow.endedElsewhere(order)
    const result = await purchase(visit, choice)
    hideBusy()
    switch (result.status) {
      case 'createFailed':
        return closeSheet()
      case 'interrupted':
        return void layoutService.toast({ message: '支付中断\n请重新支付', describe: result.message })
      case 'unknown':
        return void oru.alert(
          '暂时无法确认充值结果',
          '请检查网络后再点一次支付，已付款的充值不会重复扣款。',
          '知道了',
        )
      case 'success':
        return conclude(visit, result, closeSheet)
    }
  })
}

/** The customer is back from another app, where a recharge of which nothing was heard can still be paid. */
export async function lookAfterRecharge(visit: CashierVisit, flow: PayFlow, closeSheet: () => Promise<void>) {
  const { begunRecharge } = visit.state
  if (!begunRecharge?.arrival.isExpected) return
  begunRecharge.arrival.expect()
  await flow.locked(async () => {
    const result = await askMall(begunRecharge)
    if (result.status === 'success') await conclude(visit, result, closeSheet)
  })
}
