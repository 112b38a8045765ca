/**
 * The company's pages and its wallet. The menu's script would otherwise name every file that they come with, so the
 * table itself is fetched when the first of them is opened.
 */
const latePages = {
  entry: () => import('./entry/index'),
  home: () => import('./home/index'),
  share: () => import('./other/share'),
  company: () => import('./other/company'),
  communityAddress: () => import('./other/communityAddress'),
  invite: () => import('./other/invite'),
  identify: () => import('./other/identify'),
  me: () => import('./other/me'),
  register: () => import('./other/register'),
  coupons: () => import('@/qv/enterpriseCardBag/index'),
  couponList: () => import('@/qv/enterpriseCardBag/home'),
  coupon: () => import('@/qv/enterpriseCardBag/cardBagDetail/index'),
}

export type LatePage = keyof typeof latePages

export const loadLatePage = (page: LatePage) => latePages[page]()
