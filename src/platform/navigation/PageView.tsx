import { type ComponentType, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { ScrollView, StyleSheet, View } from 'react-native'
import { eventCenter } from '@/platform/events'
import { deviceEvents, reportPainted } from '@/platform/host/bridge'
import { type PageMethods, pageInstance, type Route } from './container'
import { NavigationBar } from './NavigationBar'
import { PageBoundary, PageFailure } from './PageBoundary'
import { PageContext } from './PageContext'
import { PageWaiting } from './PageWaiting'
import { findPage, type PageDefinition, pageConfig } from './pages'

const loaded = new Map<PageDefinition, ComponentType<any>>()

/** Few pages can be pulled down; they come together with what that takes. */
let PullDownRefresh: typeof import('./PullDownRefresh')['default'] | undefined

/** Loads a page's code; a page opened before is there at once. */
export async function loadPage(page: PageDefinition): Promise<ComponentType<any>> {
  const known = loaded.get(page)
  if (known) return known
  const pulling = pageConfig(page).enablePullDownRefresh && import('./PullDownRefresh')
  const [{ default: component }, pulled] = await Promise.all([page.load(), pulling])
  if (pulled) PullDownRefresh = pulled.default
  loaded.set(page, component)
  return component
}

function usePageComponent(page: PageDefinition | undefined) {
  const [, redraw] = useState(0)
  const [failed, setFailed] = useState(false)
  const component = page && loaded.get(page)
  useEffect(() => {
    if (!page || component || failed) return
    let left = false
    loadPage(page).then(
      // What the page asks for as it opens leaves at once, not after its first picture.
      () => left || flushSync(() => redraw((count) => count + 1)),
      (error) => {
        console.error(`The page ${page.path} could not be loaded.`, error)
        if (!left) setFailed(true)
      },
    )
    return () => {
      left = true
    }
  }, [page, component, failed])
  return { component, failed, retry: () => setFailed(false) }
}

/** Only components that can be held by a reference get one. */
function takesRef(component: ComponentType<any>): boolean {
  return typeof component !== 'function' || Boolean(component.prototype?.isReactComponent)
}

function PageBody({
  route,
  visible,
  component: Page,
}: {
  route: Route
  visible: boolean
  component: ComponentType<any>
}) {
  const page = pageInstance(route)
  const held = useRef<PageMethods>(null)

  // Whoever sees the page can pull it down.
  useLayoutEffect(() => {
    page.component = held.current
  }, [page])
  useEffect(reportPainted, [])

  useEffect(() => {
    if (!visible) return
    held.current?.componentDidShow?.()
    deviceEvents.emit('onWillAppear')
    deviceEvents.emit('onDidAppear')
    return () => {
      page.component?.componentDidHide?.()
      deviceEvents.emit('onDidDisappear')
    }
  }, [visible, page])

  // A move between other pages does not draw this one anew; new parameters for it do.
  return useMemo(() => (takesRef(Page) ? <Page ref={held} /> : <Page />), [Page, route])
}

/** One page of the stack with the frame that its config asks for. */
export function PageView({ route, visible }: { route: Route; visible: boolean }) {
  const page = pageInstance(route)
  const { component, failed, retry } = usePageComponent(findPage(route.name))
  const scope = useMemo(() => ({ page, visible }), [page, visible, route])

  useLayoutEffect(() => {
    eventCenter.trigger('_rnOnPageConstructor', page)
  }, [page])
  // Before the page itself hears of it, and also while its code still loads.
  useLayoutEffect(() => {
    if (!visible) return
    eventCenter.trigger('_rnOnFocusChange', page)
    return () => void eventCenter.trigger('_rnOnBlurChange', page)
  }, [page, visible])

  const { config } = page
  const backgroundColor = config.backgroundColor ?? '#ffffff'
  const hasOwnHeader = config.navigationStyle === 'custom'
  const body = component ? (
    <PageBody route={route} visible={visible} component={component} />
  ) : (
    <PageWaiting withBar={hasOwnHeader && route.params.tabbar !== 'true'} />
  )
  const scrolled = config.disableScroll ? (
    <View style={styles.body}>{body}</View>
  ) : (
    <ScrollView style={[styles.body, { backgroundColor }]} contentContainerStyle={styles.content}>
      {body}
    </ScrollView>
  )
  return (
    <PageContext.Provider value={scope}>
      <View style={[styles.page, { backgroundColor }]}>
        {!hasOwnHeader && <NavigationBar config={config} />}
        <PageBoundary>
          {failed ? (
            <PageFailure onRetry={retry} />
          ) : component && config.enablePullDownRefresh && PullDownRefresh ? (
            <PullDownRefresh page={page}>{scrolled}</PullDownRefresh>
          ) : (
            scrolled
          )}
        </PageBoundary>
      </View>
    </PageContext.Provider>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  body: { flex: 1 },
  content: { flexGrow: 1 },
})
