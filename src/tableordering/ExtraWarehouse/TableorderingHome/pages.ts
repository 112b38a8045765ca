import { pageConfigs } from '@/common/base-core/pageConfigs'
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import type { PageConfig } from '@/platform/navigation/pages'
import { tablePages } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'

const entryScreen: PageConfig = {
  navigationBarTitleText: 'Torvanel自助点餐',
  navigationStyle: 'custom',
  transparentTitle: 'always',
  disableScroll: true,
}

/** From the table's code to its menu. */
export const tableHomePages: BundlePage[] = [
  {
    name: tablePages.welcome,
    oldNames: ['/other/packages/TableorderingHome/welcome/index'],
    config: entryScreen,
    load: () => import('./welcome'),
  },
  {
    name: tablePages.chooseSeat,
    config: { ...entryScreen, navigationBarTextStyle: 'black' },
    load: () => import('./chooseSeat'),
  },
]

/** Where dishes are chosen. */
export const tableMenuPages: BundlePage[] = [
  {
    name: tablePages.menu,
    config: { ...pageConfigs.menu, enableShareAppMessage: false },
    load: () => import('@/tableordering/ExtraWarehouse/TableorderingMain/menu'),
  },
]
