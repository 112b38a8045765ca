/*
 * Wraps the discount panel in a sheet that slides up on mounting, and does the follow-up work once
 * it has slid out. While the sheet is open the panel's callbacks only leave notes in a ref;
 * `closed` reads them and decides whether to go back to the menu page, open the cart or do nothing
 * more.
 */
import { menuData } from '@table/menu/menuData'
import { menuActions } from '@table/state/menu/slice'
import { couponActions } from '@table/state/offers/couponSlice'
import { ordersState } from '@table/state/orders/slice'
import { useEffect, useRef } from 'react'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import type { CentreMode, CentrePlace } from './centreTracking'
import { DiscountCenterPanel } from './DiscountCenterPanel'

interface DiscountCenterLayerProps {
  fromPageName: CentrePlace
  mode?: CentreMode
  /** It has slid out. */
  onClose(): void
}

/**
 * The dish may sit in the class itself or in one of its children, but the id is that of the outer
 * class. A dish found nowhere gives ''.
 */
const classOfDish = (linkId: string) =>
  menuData.simpleClasses.find(({ keys, children }) =>
    [keys, ...children.map((child) => child.keys)].flat().some((row) => row.linkId === linkId),
  )?.classId ?? ''

/** The discount centre as a sheet over the page. It slides in when it is mounted. */
export default function DiscountCenterLayer({ fromPageName, mode, onClose }: DiscountCenterLayerProps) {
  const layer = useRef<SlideUpLayerHandle>(null)
  // A ref, not state: the notes change nothing that is drawn, and `closed` must read their latest
  // values.
  const left = useRef({ isChanged: false, leadsToMenu: false })
  useEffect(() => layer.current?.openAction(), [])
  const close = () => layer.current?.closeAction()

  function goToMenu() {
    left.current.leadsToMenu = true
    close()
  }
  function closed() {
    const { isChanged, leadsToMenu } = left.current
    store.dispatch(couponActions.updateBundleCouponCode(''))
    onClose()
    // Off the menu, the one thing left to do is to go back, and that only if the diner chose
    // something on the menu.
    if (fromPageName !== 'menu') return void (leadsToMenu && nav.navigateBack())
    store.dispatch(couponActions.updateIsMenuCoupon(false))
    // The cart shows what the coupons have changed.
    if (isChanged && !leadsToMenu && !ordersState().selectOrderVisible)
      store.dispatch(menuActions.updateAutoOpenCartFlag(true))
  }
  return (
    <SlideUpLayer ref={layer} backToClose onClose={closed}>
      <DiscountCenterPanel
        fromPageName={fromPageName}
        mode={mode}
        close={close}
        onChanged={() => {
          left.current.isChanged = true
        }}
        onGoToMenu={goToMenu}
        onCardDish={(linkId) => {
          const classId = classOfDish(linkId)
          // The jump is stored before the sheet starts to close, so it is already waiting when the
          // menu comes into view.
          store.dispatch(menuActions.updateBannerJump({ bannerJumpType: 4, classId, linkId }))
          goToMenu()
        }}
      />
    </SlideUpLayer>
  )
}
