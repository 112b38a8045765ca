import { Component, type ReactNode } from 'react'
import { Provider } from 'react-redux'
import { routeStack } from '@/common/base-core/router/routeStack'
import { store } from '@/common/base-core/store'
import { TopPageSmsVerify } from '@/common/geetest/TopPageSmsVerify'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import { ErrorHandler } from '@/common/tracking/ErrorHandler'
import { startApp } from '@/platform/app'
import type { PageConfig } from '@/platform/navigation/pages'
import { type BundlePage, describeApp, routePath } from './appConfig'
import { systemErrorPage } from './commonPages'
import { createAppDecorator } from './createAppDecorator'
import { afterCustomerApp, beforeCustomApp } from './customApp'
import { packageEnv } from './packageEnv'

/** The bundle's one store around all its pages, with the check that a request of any of them may need. */
class App extends Component<{ children: ReactNode }> {
  override render() {
    return (
      <Provider store={store}>
        {this.props.children}
        <TopPageSmsVerify />
      </Provider>
    )
  }
}

interface Bundle {
  /** The first one is the entry page. */
  pages: BundlePage[]
  /** The page that opens when nobody names one. */
  defaultPage?: string
  tabBarPages?: string[]
  window?: PageConfig
  /** The business line that it starts with. */
  labelName?: string
  /** What is this bundle's own at the start; runs before any lifecycle event. */
  setUp: () => void
}

export function startBundle({ pages, defaultPage, tabBarPages, window, labelName, setUp }: Bundle) {
  const appConfig = describeApp({ pages, defaultPage, tabBarPages, packageEnv: { ...packageEnv, labelName } })
  ErrorHandler.initial()
  beforeCustomApp(appConfig)
  setUp()
  // The first request says which phone it comes from, and would wait for the answer.
  void getDeviceInfoCached().catch(() => undefined)
  const announced = createAppDecorator(appConfig)
  afterCustomerApp(appConfig)
  startApp({
    App: announced(App),
    pages: [...pages, virtualPage].map((page) => ({ ...page, path: routePath(page) })),
    window,
    next: appConfig.pageMap.default ?? appConfig.pageMap[systemErrorPage.name],
  })
}

/** What a bundle shows when only its tab pages are left and none of them is on top. */
const virtualPage: BundlePage = {
  name: routeStack.VIRTUAL_ROUTER_PAGE,
  config: { navigationStyle: 'custom', disableScroll: true },
  load: async () => ({ default: () => null }),
}
