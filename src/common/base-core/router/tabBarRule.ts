import type { RootState, Route } from '@/platform/navigation/container'

const isTabPage = ({ params }: Route) => params.tabbar === 'true'

/** Keeps what lies up to the position, and the tab pages from above it at the bottom. */
function keepTabPages(routes: Route[], position: number): Route[] | null {
  const tabPages = routes.slice(position + 1).filter(isTabPage)
  if (tabPages.length === 0) return null
  return [...tabPages.reverse(), ...routes.slice(0, position + 1)]
}

const showLast = (routes: Route[]): RootState => ({ index: routes.length - 1, routes })

/** Where a forward move leads that must not lose tab pages; null when the plain move does. */
export function forwardWithTabPages(
  { routes }: RootState,
  name: string,
  params: Record<string, any>,
): RootState | null {
  if (params.isVirtualRouter === 'true') {
    const tabPages = routes.filter(isTabPage)
    return tabPages.length > 0 ? showLast(tabPages) : null
  }
  const position = routes.findLastIndex((route) => route.name === name)
  if (position < 0) return null
  const merged = routes.with(position, {
    ...routes[position],
    params: { ...routes[position].params, ...params },
  })
  const kept = keepTabPages(merged, position)
  return kept && showLast(kept)
}

/** The stack after a move back, in which the bundle's tab pages stay. */
export function backWithTabPages({ routes }: RootState, delta: number): RootState | null {
  const position = routes.length - delta - 1
  const kept = position < 0 ? null : keepTabPages(routes, position)
  return kept && showLast(kept)
}
