import { useEffect, useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { FloatLayoutSheet } from '@/common/base-components/mini-float-layout/FloatLayoutSheet'
import { layoutService } from '@/common/base-core/layoutService'
import { rpx } from '@/common/base-core/metrics'
import type { CashierService } from '@/common/cashier/api/CashierService'
import { shared } from '@/common/cashier/parts/look'
import type { BegunRecharge } from '@/common/cashier/state'
import creditIcon from './icons/credit.svg'
import { RechargePaySuccess } from './parts/RechargePaySuccess'
import { RechargeTimeout } from './parts/RechargeTimeout'
import { trackExposure } from './tracking'
import { useCountDown } from './useCountDown'
import type { Campaign, CashOrder } from './wire'

interface RechargePayStatusPopProps {
  service: CashierService
  recharge: BegunRecharge
  order: CashOrder
  /** The credit has come, or the customer waits no longer. */
  onEnd: () => void
  /** It has slid away. */
  onClose: () => void
}

/** The sheet is out of the way by then. */
const toastDelay = 500

function announceCredit({ rechargeToast, activityTitle }: Campaign) {
  trackExposure('paymentcompletedfloating_page', { type: '到账中' })
  trackExposure('cashier_toast', { message: activityTitle })
  const show = () =>
    layoutService.toast({
      message: rechargeToast || '余额已到账',
      position: 'bottom',
      renderMessage: (text) => (
        <View style={[shared.row, styles.toast]}>
          <Image source={{ uri: creditIcon }} style={styles.icon} />
          {text}
        </View>
      ),
    })
  setTimeout(show, toastDelay)
}

/** A recharge is paid: waits for its credit. */
export function RechargePayStatusPop({
  service,
  recharge,
  order,
  onEnd,
  onClose,
}: RechargePayStatusPopProps) {
  const sheet = useRef<FloatLayoutSheet>(null)
  useEffect(() => sheet.current?.open(), [])
  const close = () => sheet.current?.close()
  const { count, isTimedOut, onCountDown } = useCountDown({
    balanceAmount: recharge.balanceAmount,
    readBalance: async () => (await service.getBalance())?.balance,
    onCredit() {
      close()
      announceCredit(recharge.campaign)
    },
  })

  return (
    <FloatLayoutSheet
      ref={sheet}
      headerType="big"
      hasCloseIcon={false}
      disableMaskClose
      maxRate={1}
      zIndex={100}
      useRootSiblings={false}
      style={shared.sheetEnd}
      onClose={onEnd}
      onCloseAnimateEnd={onClose}
    >
      {isTimedOut ? (
        <RechargeTimeout onClose={close} onRefresh={onCountDown} />
      ) : (
        <RechargePaySuccess count={count} orderInfo={order} />
      )}
    </FloatLayoutSheet>
  )
}

const styles = StyleSheet.create({
  toast: { gap: rpx(12) },
  icon: { width: rpx(36), height: rpx(36) },
})
