import { nav } from '@/common/base-core/nav'

const below = (page: string) => `@/tableordering/ExtraWarehouse/${page}`

/** The pages of ordering at a table by what they are for. */
export const tablePages = {
  welcome: below('TableorderingHome/welcome'),
  chooseSeat: below('TableorderingHome/chooseSeat'),
  /** What comes between the diner and the meal: no order there, or none placed. */
  storeClosed: below('TableorderingHome/storeClosed'),
  systemFailure: below('TableorderingHome/systemFailure'),
  orderFailed: below('TableorderingHome/orderFailed'),
  evaluation: below('TableorderingHome/evaluation'),
  survey: below('TableorderingHome/survey'),
  surveyIndex: below('TableorderingHome/surveyIndex'),
  surveyEnded: below('TableorderingHome/surveyEnded'),
  surveyNotStarted: below('TableorderingHome/surveyNotStarted'),
  helpCenter: below('TableorderingHome/helpCenter'),
  newMemberGift: below('TableorderingHome/newMemberGift'),
  menu: below('TableorderingMain/menu'),
  activityRules: below('TableorderingMain/activityRules'),
  search: below('TableorderingMain/search'),
  coupon: below('TableorderingMain/coupon'),
  /** Where one pays later, and where one pays first. */
  confirmOrder: below('TableorderingOrder/confirmOrder'),
  settlement: below('TableorderingOrder/settlement'),
  todayOrder: '@/qv/newOrderList/home',
  orderDetail: 'qvOrderDetailDetail',
} as const

type TablePage = keyof typeof tablePages

export const isOnPage = (page: TablePage): boolean => nav.curPageName === tablePages[page]

/** The settlement page tells the server so, which then counts the order as a bill. */
export const pageFlag = () => (isOnPage('settlement') ? 1 : 0)
