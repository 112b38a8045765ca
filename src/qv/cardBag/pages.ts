import { loadLogin } from '@/common/auth/loadLogin'
import type { BundlePage } from '@/common/base-core/shell/appConfig'

const config = { navigationStyle: 'custom', disableScroll: true } as const

/** Whose coupons to ask for depends on a switch of the login, which is read while the page's code comes. */
function loadHome() {
  loadLogin().then(
    (login) => login.getIsNewLoginEnabled(),
    // Without the login's code there is no page either, and that is told.
    () => {},
  )
  return import('./home')
}

export const walletPages: BundlePage[] = [
  { name: '@/qv/cardBag/home', oldNames: ['qvCardbagHome'], config, load: loadHome },
  { name: '@/qv/cardBag/codepage', config, load: () => import('./codepage') },
  { name: '@/qv/cardBag/exchange', config, load: () => import('./exchange') },
  { name: '@/qv/cardBag/history', config, load: () => import('./history') },
]
