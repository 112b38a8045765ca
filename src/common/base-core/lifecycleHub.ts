import { eventCenter, eventsByName } from '@/platform/events'
import { getCurrentPages, type PageInstance } from '@/platform/navigation/container'

declare module '@/platform/events' {
  interface AppEvents {
    /** The configuration is complete. */
    envready: []
    _geetestDidShow: []
    _geetestWillHide: []
  }
}

type Handler = (...args: any[]) => unknown

/** What was last announced through `eventTrigger`, for handlers that come late. */
const lastData = new Map<string, unknown[]>()

export function eventTrigger(name: string, ...args: unknown[]) {
  lastData.set(name, args)
  eventsByName.trigger(name, ...args)
}

export function eventDispatch(name: string, handler: Handler, once?: boolean) {
  return once ? eventsByName.once(name, handler) : eventsByName.on(name, handler)
}

/** A handler that comes after the event is called at once with what was announced last, and not kept. */
export function eventDispatchOnce(name: string, handler: Handler, once?: boolean) {
  const announced = lastData.get(name)
  if (!announced) return eventDispatch(name, handler, once)
  handler(...announced)
}

const plain = (name: string) => (handler: Handler, once?: boolean) => eventDispatch(name, handler, once)
const replaying = (name: string) => (handler: Handler, once?: boolean) =>
  eventDispatchOnce(name, handler, once)

export const appLifecycleHub = {
  eventTrigger,
  onAppInit: replaying('_init'),
  onAppConstructor: replaying('_appConstructor'),
  onAppLaunch: replaying('_appLaunch'),
  onAppWillMount: replaying('_appWillMount'),
  onAppDidMount: replaying('_appDidMount'),
  onRouteChange: replaying('_onRouteChange'),
  onEnvready: replaying('envready'),
  onAppDidShow: plain('_appDidShow'),
  onAppWillUpdate: plain('_appWillUpdate'),
  onAppDidUpdate: plain('_appDidUpdate'),
  onAppWillReceiveProps: plain('_appWillReceiveProps'),
  onAppDidHide: plain('_appDidHide'),
  onAppWillUnmount: plain('_appWillUnmount'),
  onAppCatchError: plain('_appDidCatchError'),
  onGeetestDidShow: plain('_geetestDidShow'),
  onGeetestWillHide: plain('_geetestWillHide'),
  onGeetestOnStart: plain('_geetestOnStart'),
  onGeetestOnError: plain('_geetestOnError'),
  onGeetestOnSuccess: plain('_geetestOnSuccess'),
  onLoginSuccess: plain('_onLoginSuccess'),
  onLoginout: plain('_onLoginout'),
  onGetUnionIdChange: plain('_onGetUnionIdChange'),
}

/** Pages whose first focus belongs to their opening and is no change of its own. */
const inFirstRender = new WeakSet<PageInstance>()

function reportRouteChange(page: PageInstance) {
  const stack = getCurrentPages()
  const top = stack.at(-1)
  if (top) top.pageRef = page
  eventTrigger('_onRouteChange', stack)
}

eventCenter.on('_rnOnPageConstructor', (page: PageInstance) => {
  inFirstRender.add(page)
  reportRouteChange(page)
})
eventCenter.on('_rnOnFocusChange', (page: PageInstance) => {
  if (!inFirstRender.has(page)) reportRouteChange(page)
})
eventCenter.on('_rnOnBlurChange', (page: PageInstance) => inFirstRender.delete(page))
