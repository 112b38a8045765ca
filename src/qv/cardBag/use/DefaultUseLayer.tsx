/*
 * Shows the till picture and the code of one coupon in a sheet that its owner opens through the
 * ref. The state holds what the sheet was last opened with, and nothing is drawn inside until
 * then.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import { AtStore, CouponCode } from './GoUsePopup'
import { UseSheet, type UseSheetHandle } from './UseSheet'

interface DefaultUse {
  couponInfo: WalletCoupon
  title: string
}

export interface DefaultUseLayerHandle {
  open(options: DefaultUse): void
}

/** For coupons of another brand, which are used in its restaurants. */
export function DefaultUseLayer({ ref }: { ref: Ref<DefaultUseLayerHandle> }) {
  const sheet = useRef<UseSheetHandle>(null)
  const [shown, setShown] = useState<DefaultUse>()
  useImperativeHandle(
    ref,
    () => ({
      open(options) {
        // Closing does not clear this state, so the sheet keeps its content while it goes, and the
        // next `open` replaces it.
        setShown(options)
        sheet.current?.openAction()
      },
    }),
    [],
  )
  return (
    <UseSheet ref={sheet} title={shown?.title ?? ''}>
      {shown && (
        <>
          <AtStore />
          <CouponCode
            coupon={shown.couponInfo}
            tip="点餐时向店员出示券码"
            close={() => sheet.current?.closeAction()}
          />
        </>
      )}
    </UseSheet>
  )
}
