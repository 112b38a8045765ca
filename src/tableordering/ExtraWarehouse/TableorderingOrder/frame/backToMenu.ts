import { nav } from '@/common/base-core/nav'
import { tablePages } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'

/** Back to the menu below this page, or to a new one where there is none. */
export const backToMenu = () =>
  nav.navigateBackToPage(tablePages.menu, () => void nav.redirectTo(tablePages.menu))
