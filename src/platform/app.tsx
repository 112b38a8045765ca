import type { ComponentType } from 'react'
import { createRoot } from 'react-dom/client'
import { watchForRest } from './atRest'
import { backHandler } from './backHandler'
import { watchCustomer } from './customerChange'
import { watchCustomerStorage } from './customerStorage'
import { showToast, toastNotLoaded } from './feedback'
import { deviceEvents } from './host/bridge'
import { launch } from './host/launch'
import { LostCode } from './LostCode'
import { navigationContainer, newRoute, rawNavigate } from './navigation/container'
import { getCurrentInstance } from './navigation/currentInstance'
import { navigateBack } from './navigation/moves'
import { NavigationView } from './navigation/NavigationView'
import { loadPage } from './navigation/PageView'
import { findPage, type PageConfig, type PageDefinition, registerPages, screenName } from './navigation/pages'
import { OverlayRoot } from './overlay'
import { watchTaps } from './taps'

export interface StartProps {
  /** The screen of the first page; empty for the bundle's entry page. */
  initPath: string
  initParams: Record<string, any>
  id?: string
  [prop: string]: unknown
}

type StartRewriter = (props: StartProps) => StartProps

const rewriters: StartRewriter[] = []

/** Lets the app choose its first page and that page's parameters before anything is drawn. */
export function onBeforeCreateApp(rewriter: StartRewriter) {
  rewriters.push(rewriter)
}

/** Android hands the parameters over as JSON text. */
function startRecord(): Record<string, any> {
  const { initParams } = launch
  if (typeof initParams !== 'string') return initParams
  try {
    const parsed = JSON.parse(initParams)
    if (typeof parsed === 'object' && !Array.isArray(parsed)) return parsed
    console.warn('The start parameters are no record.')
  } catch (error) {
    console.warn('The start parameters are no JSON.', error)
  }
  return {}
}

/** Code that a tap asks for may not come. Who fetches it quietly, or has better words, catches that. */
function tellOfLostCode({ reason }: PromiseRejectionEvent) {
  if (reason instanceof LostCode) void toastNotLoaded()
}

interface AppDefinition {
  App: ComponentType<any>
  /** The first one is the entry page. */
  pages: PageDefinition[]
  window?: PageConfig
  /** The page that the entry page goes on to, so that its code is under way when it is asked for. */
  next?: string
}

/** Draws the bundle: its app around its pages. */
export function startApp({ App, pages, window: windowConfig, next }: AppDefinition) {
  registerPages(pages, windowConfig)
  const { id, initPath } = launch
  const given: StartProps = { initParams: { _startProps: { id, initPath }, ...startRecord() }, id, initPath }
  const props = rewriters.reduce((rewritten, rewrite) => rewrite(rewritten), given)
  const first = findPage(props.initPath) ?? pages[0]
  // The first page's code is under way before the first drawing asks for it, which also reports a failure.
  for (const page of [first, next && first === pages[0] && findPage(screenName(next))]) {
    if (page) loadPage(page).catch(() => undefined)
  }
  navigationContainer.resetRoot({ index: 0, routes: [newRoute(screenName(first.path), props.initParams)] })

  watchCustomer()
  watchCustomerStorage()
  watchTaps()
  watchForRest()
  window.addEventListener('unhandledrejection', tellOfLostCode)
  backHandler.onUnused(() => navigateBack({}, { from: 'hardwareBackPress' }).catch(console.warn))
  // The phone leaves it to the bundle to slide the page away.
  deviceEvents.addListener('swiperBackHandle', () => rawNavigate('', 'navigateBack'))
  deviceEvents.addListener('containerShown', () => getCurrentInstance().app?.componentDidShow?.())
  deviceEvents.addListener('containerHidden', () => getCurrentInstance().app?.componentDidHide?.())

  const root = document.getElementById('root')
  if (!root) throw new Error('The page has no element "root" to draw in.')
  createRoot(root).render(
    <App {...props}>
      <NavigationView />
      <OverlayRoot onBroken={() => showToast({ title: '内容暂时无法显示，请稍后重试', icon: 'none' })} />
    </App>,
  )
}
