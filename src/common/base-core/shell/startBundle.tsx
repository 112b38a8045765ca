import { Component, type ReactNode } from 'react'
import { Provider } from 'react-redux'
import { routeStack } from '@/common/base-core/router/routeStack'
import { store } from '@/common/base-core/store/index'
import { startApp } from '@/platform/app'
import { launch } from '@/platform/host/launch'
import type { PageConfig } from '@/platform/navigation/pages'
import { type AppConfig, type BundlePage, routePath } from './appConfig'
import { createAppDecorator } from './createAppDecorator'
import { afterCustomerApp, beforeCustomApp } from './customApp'

/** The bundle's one store around all its pages. */
class App extends Component<{ children: ReactNode }> {
  override render() {
    return <Provider store={store}>{this.props.children}</Provider>
  }
}

interface Bundle {
  appConfig: AppConfig
  /** The first one is the entry page. */
  pages: BundlePage[]
  window?: PageConfig
  /** What is this bundle's own at the start; runs before any lifecycle event. */
  setUp: () => void
}

/** Without a page asked for, the start page goes on to the default one: its code is better under way. */
function fetchDefaultPage({ pageMap }: AppConfig, pages: BundlePage[]) {
  if (launch.initPath) return
  const page = pages.find((each) => routePath(each) === pageMap.default)
  page?.load().catch(() => undefined)
}

export function startBundle({ appConfig, pages, window, setUp }: Bundle) {
  fetchDefaultPage(appConfig, pages)
  beforeCustomApp(appConfig)
  setUp()
  const announced = createAppDecorator(appConfig)
  afterCustomerApp(appConfig)
  startApp({
    App: announced(App),
    pages: [...pages, virtualPage].map((page) => ({ ...page, path: routePath(page) })),
    window,
  })
}

/** What a bundle shows when only its tab pages are left and none of them is on top. */
const virtualPage: BundlePage = {
  name: routeStack.VIRTUAL_ROUTER_PAGE,
  config: { navigationStyle: 'custom', disableScroll: true },
  load: async () => ({ default: () => null }),
}
