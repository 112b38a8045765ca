import type { HostModules, RouteEntry } from '@/platform/host/contract'
import { type Container, changeContainer } from './containers'
import { linkTo } from './links'
import { closeBundle, goHome, lock, lockFor, openLink, stack, wishTabBar } from './navigator'

type Services = Pick<HostModules, 'NavigatorService' | 'RouteStackService' | 'TabBarService'>

/** Moves between pages and the stack that all bundles share. */
export function navigationServices({ id, bundleId }: Pick<Container, 'id' | 'bundleId'>): Services {
  /** A bundle enters only pages of its own. */
  const own = ({ page, params, elementType }: RouteEntry) => ({ appId: bundleId, page, params, elementType })
  /** The bundle steps back to a page that it has asked the link of: it keeps its turn until it is there. */
  let stepsBack = false
  return {
    NavigatorService: {
      pushUri: (link, params) => openLink(link, { params, from: bundleId }),
      // A step back also says how far it goes, which is nothing that the page is opened with.
      navigateUri: (link, { delta: _delta, ...params } = {}) => {
        const turnOf = stepsBack ? id : undefined
        stepsBack = false
        return openLink(link, { params, from: bundleId, reuse: true, turnOf })
      },
      jumpUri: (link) => openLink(link, { from: bundleId }),
      openH5: (url, title) =>
        openLink(
          { url: `qvapplinkurl://t2/?title=${encodeURIComponent(title ?? '')}`, body: { h5: url } },
          { from: bundleId },
        ),
      deParseUri: async (entry) => {
        stepsBack = lock.hasTurn(id)
        return linkTo(entry)
      },
      close: () => closeBundle({ id, bundleId }),
      routeRoot: goHome,
      routeRootWithOptions: goHome,
      setGesturesEnabled: async (enabled) => changeContainer(id, { gestures: enabled }),
    },
    RouteStackService: {
      getRoutes: async () => [...stack.entries],
      push: async (entry) => stack.push(own(entry)),
      pop: async () => stack.pop(bundleId),
      popTo: async (position) => void stack.popTo(position),
      popAndPush: async (entry) => stack.popAndPush(own(entry)),
      clearAndPush: async (entry) => stack.clearAndPush(own(entry)),
      lock: () => lockFor({ id, bundleId }),
      unlock: async () => void (stepsBack || lock.release(id)),
      setPageNames: async (names) => stack.nameAnew(bundleId, names),
    },
    TabBarService: {
      show: async (index) => wishTabBar(bundleId, index, true),
      hide: async (index) => wishTabBar(bundleId, index, false),
    },
  }
}
