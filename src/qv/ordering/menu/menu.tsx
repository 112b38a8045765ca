import { lazy, Suspense } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { CloseDownBar } from '@/qv/ordering/ordering/CloseDownBar'
import { MenuHeader } from './header/MenuHeader'
import { MenuNavBar } from './header/MenuNavBar'
import { MenuListArea } from './list/MenuListArea'
import { MenuLayers } from './MenuLayers'
import { EntryLoadingView } from './parts/EntryLoadingView'
import { useMenuVisit } from './start/useMenuVisit'

const AppendEntry = lazy(() => import('@/qv/ordering/append/AppendEntry'))
const MenuExceptionView = lazy(() => import('./exception/MenuExceptionView'))

/** Where a customer browses a store's menu and fills the cart, for delivery or for carry-out. */
export default function DeliveryMenuPage() {
  // Until the visit has begun, the state is still that of the one before.
  const hasBegun = useMenuVisit()
  if (!hasBegun) return null
  return (
    <BasePage
      disableScroll
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={<MenuNavBar />}
      renderModelContent={<MenuLayers />}
    >
      <MenuBody />
    </BasePage>
  )
}

function MenuBody() {
  const state = useAppSelector(({ menu_data }) => menu_data.menuStateType)
  const canAppend = useAppSelector(({ cart_data }) => cart_data.appendInfo.isAppend)
  if (state === MENU_TYPE_STATE.NORMAL)
    return (
      <>
        <CloseDownBar look="menu" />
        <Suspense>{canAppend && <AppendEntry page="MENU" />}</Suspense>
        <MenuListArea />
      </>
    )
  if (state === MENU_TYPE_STATE.LOADING) return <EntryLoadingView />
  return (
    <>
      <MenuHeader />
      <Suspense>
        <MenuExceptionView key={state} state={state} />
      </Suspense>
    </>
  )
}
