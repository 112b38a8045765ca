import { useRef } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { getQueryMenuData } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/loadMenu'
import { MenuHeader } from './header/MenuHeader'
import type { HistoryOrdersHandle } from './history/HistoryOrders'
import { MenuSectionList } from './list/MenuSectionList'
import { MenuLayers } from './MenuLayers'
import { MenuLoadFailed, MenuSkeleton } from './parts/MenuStates'
import { useMenuVisit } from './useMenuVisit'

/** Where the diners of a table browse the menu and fill its one order. */
export default function TableMenuPage() {
  useMenuVisit()
  const history = useRef<HistoryOrdersHandle>(null)
  return (
    <BasePage
      disableScroll
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={<MenuHeader onHistory={() => history.current?.openAction()} />}
      renderModelContent={<MenuLayers history={history} />}
    >
      <MenuBody />
    </BasePage>
  )
}

function MenuBody() {
  const loading = useAppSelector(({ menu }) => menu.loading)
  if (loading === 'waiting') return <MenuSkeleton />
  if (loading === 'failed') return <MenuLoadFailed onRetry={() => getQueryMenuData()} />
  return <MenuSectionList />
}
