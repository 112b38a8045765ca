import { tablePages } from '@table/config/pages'
import { nav } from '@/common/base-core/nav'

/** Back to the menu below this page, or to a new one where there is none. */
export const backToMenu = () =>
  nav.navigateBackToPage(tablePages.menu, () => void nav.redirectTo(tablePages.menu))
