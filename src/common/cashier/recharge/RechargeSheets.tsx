import type { CashierVisit } from '@/common/cashier/CashierVisit'
import type { PayFlow } from '@/common/cashier/paying/PayFlow'
import type { CashierState } from '@/common/cashier/state'
import { RechargePayStatusPop } from './RechargePayStatusPop'
import { RechargePopup } from './RechargePopup'

interface RechargeSheetsProps {
  visit: CashierVisit
  flow: PayFlow
  state: CashierState
  onClose: () => void
}

/** Both sheets load together, so that nothing is left to fetch once the money is taken. */
export default function RechargeSheets(props: RechargeSheetsProps) {
  const { visit, state, onClose } = props
  const { popup } = state
  if (popup?.type === 'recharge') return <RechargePopup {...props} campaign={popup.campaign} />
  if (popup?.type !== 'rechargeStatus') return null
  const { recharge, order, onEnd } = popup
  return (
    <RechargePayStatusPop
      service={visit.service}
      recharge={recharge}
      order={order}
      onEnd={onEnd}
      onClose={onClose}
    />
  )
}
