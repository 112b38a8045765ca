/*
 * Page list entries for the empty page that a bundle starts on and for the page shown when a name
 * is unknown.
 */
import SystemErrorPage from '@/common/base-core/_systemErrorPage'
import { errorPage } from '@/common/base-core/router/routeStack'
import StartPage from '@/common/base-core/startPage'
import type { BundlePage } from './appConfig'

/** The pages that every bundle has. */
export const startPage: BundlePage = {
  name: 'start',
  path: '/common/base-core/start',
  config: { navigationStyle: 'custom', disableScroll: true },
  load: async () => ({ default: StartPage }),
}

/**
 * Has no path of its own, so routePath makes /common/base-core/_systemErrorPage from the name.
 */
export const systemErrorPage: BundlePage = {
  name: errorPage,
  config: {
    navigationBarTitleText: '出错啦',
    navigationBarBackgroundColor: '#fff',
    navigationBarTextStyle: 'black',
    backgroundTextStyle: 'light',
  },
  load: async () => ({ default: SystemErrorPage }),
}
