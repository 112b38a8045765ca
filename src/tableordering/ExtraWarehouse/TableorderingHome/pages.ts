import { tablePages } from '@table/config/pages'
import { pageConfigs } from '@/common/base-core/pageConfigs'
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import type { PageConfig } from '@/platform/navigation/pages'

const entryScreen: PageConfig = {
  navigationBarTitleText: 'Torvanel自助点餐',
  navigationStyle: 'custom',
  transparentTitle: 'always',
  disableScroll: true,
}

const ownHeader: PageConfig = {
  navigationBarTitleText: '',
  navigationStyle: 'custom',
  navigationBarTextStyle: 'black',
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
  { name: tablePages.storeClosed, config: ownHeader, load: () => import('./storeClosed') },
  { name: tablePages.systemFailure, config: ownHeader, load: () => import('./systemFailure') },
  {
    name: tablePages.orderFailed,
    config: { ...ownHeader, navigationBarTitleText: '下单失败', navigationBarTextStyle: 'white' },
    load: () => import('./orderFailed'),
  },
  {
    name: tablePages.evaluation,
    config: { ...ownHeader, navigationBarTitleText: '用餐评价' },
    load: () => import('./evaluation'),
  },
  { name: tablePages.survey, config: ownHeader, load: () => import('./survey') },
  { name: tablePages.surveyIndex, config: ownHeader, load: () => import('./surveyIndex') },
  { name: tablePages.surveyEnded, config: ownHeader, load: () => import('./surveyEnded') },
  { name: tablePages.surveyNotStarted, config: ownHeader, load: () => import('./surveyNotStarted') },
  {
    name: tablePages.helpCenter,
    config: {
      navigationStyle: 'custom',
      transparentTitle: 'always',
      titlePenetrate: 'YES',
      allowsBounceVertical: 'NO',
      disableScroll: true,
    },
    load: () => import('./helpCenter'),
  },
  { name: tablePages.newMemberGift, config: ownHeader, load: () => import('./newMemberGift') },
  // Entries that older links and codes name.
  ...['entry', 'scan'].map((page) => ({
    name: `@/tableordering/ExtraWarehouse/TableorderingHome/${page}`,
    config: ownHeader,
    load: () => import('./toWelcome'),
  })),
]

/** Where dishes are chosen. */
export const tableMenuPages: BundlePage[] = [
  {
    name: tablePages.menu,
    config: { ...pageConfigs.menu, enableShareAppMessage: false },
    load: () => import('@/tableordering/ExtraWarehouse/TableorderingMain/menu'),
  },
  {
    name: tablePages.search,
    config: ownHeader,
    load: () => import('@/tableordering/ExtraWarehouse/TableorderingMain/search'),
  },
  {
    name: tablePages.coupon,
    config: ownHeader,
    load: () => import('@/tableordering/ExtraWarehouse/TableorderingMain/coupon'),
  },
  {
    name: tablePages.activityRules,
    config: { ...ownHeader, navigationBarTitleText: '活动细则' },
    load: () => import('@/tableordering/ExtraWarehouse/TableorderingMain/activityRules'),
  },
]
