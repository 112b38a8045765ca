import { useState } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useShareMenu } from '@/common/marketing/useShareApp'
import { Together } from '@/platform/components/Unfolding'
import { ornament } from '@/platform/ornament'
import type { TopAreaProps } from '@/qv/common-components/menu-list/menuListProps'
import { MENU_TYPE_STATE, ORDERING_PAGES } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { buildShareRecord } from '@/qv/ordering/core/share'
import MenuExceptionView from './exception/MenuExceptionView'
import { onBackPress } from './header/leaving'
import { MenuBars } from './header/MenuBars'
import { MenuHeader } from './header/MenuHeader'
import { MenuNavBar } from './header/MenuNavBar'
import { MenuListArea } from './list/MenuListArea'
import { MenuLayers } from './MenuLayers'
import { EntryLoadingView } from './parts/EntryLoadingView'
import { MenuGuide } from './parts/MenuGuide'
import { useMenuVisit } from './start/useMenuVisit'

const MarketingCube = ornament(() => import('./cube/MarketingCube'))

/** Where a customer browses a store's menu and fills the cart, for delivery or for carry-out. */
export default function DeliveryMenuPage() {
  // Until the visit has begun, the state is still that of the one before.
  const hasBegun = useMenuVisit()
  // With a marketing cube, the bars above the list are part of the list.
  const [cube, setCube] = useState<TopAreaProps>()
  useBackAction(hasBegun, onBackPress)
  // A company's menu is not for sharing.
  useShareMenu(() => (DataControl.isEnterprise() ? undefined : buildShareRecord(ORDERING_PAGES.MENU, 'menu')))
  if (!hasBegun) return null
  return (
    <BasePage
      disableScroll
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={!cube && <MenuNavBar />}
      renderModelContent={<MenuLayers />}
    >
      <MenuBody cube={cube} onCube={setCube} />
    </BasePage>
  )
}

function MenuBody({ cube, onCube }: { cube?: TopAreaProps; onCube(cube?: TopAreaProps): void }) {
  const state = useAppSelector(({ menu_data }) => menu_data.menuStateType)
  if (state === MENU_TYPE_STATE.NORMAL)
    return (
      <>
        {!cube && (
          <Together>
            <MenuBars />
          </Together>
        )}
        <MenuListArea cube={cube} />
        <MarketingCube onTopArea={onCube} />
        <MenuGuide />
      </>
    )
  if (state === MENU_TYPE_STATE.LOADING) return <EntryLoadingView />
  return (
    <>
      <MenuHeader />
      <MenuExceptionView key={state} state={state} />
    </>
  )
}
