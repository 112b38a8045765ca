/*
 * Decides from the store whether the discount centre is on screen for one page, and clears the
 * store when it has closed. Either the page's own flag or a bank or god mode opens it, and the
 * layer is mounted just while the page is visible.
 */
import { showBankDiscountCenter, showGodDiscountCenter } from '@table/state/bankCoupon'
import { vjinActions } from '@table/state/offers/vjinSlice'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { onDemand } from '@/platform/onDemand'
import type { CentreMode, CentrePlace } from './centreTracking'
import { useLostOffers } from './useLostOffers'

const closeCentre = {
  menu: () => vjinActions.showDiscountCenter(false),
  confirmOrder: () => vjinActions.showConfirmDiscountCenter(false),
  settlement: () => vjinActions.showSettlementDiscountCenter(false),
}

function closeAll(place: CentrePlace) {
  // The page's flag and both mode flags go together: a mode flag left on would keep the layer
  // wanted although the page's own flag is off.
  store.dispatch(closeCentre[place]())
  store.dispatch(showBankDiscountCenter(false))
  store.dispatch(showGodDiscountCenter(false))
}

const DiscountCenterLayer = onDemand(() => import('./DiscountCenterLayer'))

/** Shows the discount centre when the store says so, and tells what has fallen off the order. A page keeps this mounted. */
export function DiscountCenterHost({ fromPageName }: { fromPageName: CentrePlace }) {
  useLostOffers()
  const isOpen = useAppSelector(({ vjin }) => {
    const { messageCtVisible, confirmCtVisible, settlementCtVisible } = vjin
    return { menu: messageCtVisible, confirmOrder: confirmCtVisible, settlement: settlementCtVisible }[
      fromPageName
    ]
  })
  // God coupons win when both flags are on; with neither, the mode is undefined and the centre
  // shows its tabs.
  const mode = useAppSelector(({ bankcoupon }): CentreMode | undefined =>
    bankcoupon.godCpouponState ? 'god' : bankcoupon.bankCouponVisible ? 'bank' : undefined,
  )
  // The hook stands first in the condition so that it runs on each render, whatever the flags say.
  const isWanted = usePageVisible() && (isOpen || Boolean(mode))
  if (!isWanted) return null
  return (
    <DiscountCenterLayer fromPageName={fromPageName} mode={mode} onClose={() => closeAll(fromPageName)} />
  )
}
