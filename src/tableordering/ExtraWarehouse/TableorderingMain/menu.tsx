/*
 * Puts the menu page together: a frame around the body, and the layers that lie above both. The
 * frame and the body share one `PageMove`, and the frame opens the history through a ref that the
 * layers receive. The body follows the store's `loading` state.
 */
import { getQueryMenuData } from '@table/state/menu/loadMenu'
import { useRef, useState } from 'react'
import { View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { screen } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { MenuFrame } from './header/MenuFrame'
import { PageMove } from './header/PageMove'
import type { HistoryOrdersHandle } from './history/HistoryOrders'
import { MenuSectionList } from './list/MenuSectionList'
import { MenuLayers } from './MenuLayers'
import { MenuLoadFailed, MenuSkeleton } from './parts/MenuStates'
import { useMenuVisit } from './useMenuVisit'

/** Where the diners of a table browse the menu and fill its one order. */
export default function TableMenuPage() {
  useMenuVisit()
  const history = useRef<HistoryOrdersHandle>(null)
  // Built in the state initializer, so one instance lasts as long as the page. A new one on each
  // render would be made for nothing.
  const [move] = useState(() => new PageMove())
  return (
    <BasePage
      disableScroll
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={<View style={{ height: screen.getArea().top }} />}
      renderModelContent={<MenuLayers history={history} />}
    >
      <MenuFrame move={move} onHistory={() => history.current?.openAction()}>
        <MenuBody move={move} />
      </MenuFrame>
    </BasePage>
  )
}

function MenuBody({ move }: { move: PageMove }) {
  const loading = useAppSelector(({ menu }) => menu.loading)
  if (loading === 'waiting') return <MenuSkeleton />
  // Any state other than waiting and failed shows the list. A retry needs no local state, since
  // `loading` alone picks the view.
  if (loading === 'failed') return <MenuLoadFailed onRetry={() => getQueryMenuData()} />
  return <MenuSectionList move={move} />
}
