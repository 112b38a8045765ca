import { type Context, createContext, type ReactNode, useContext, useSyncExternalStore } from 'react'
import type { Reducer } from 'redux'
import { type AppStore, configureStore, type UntypedState } from '@/common/base-core/store/store'
import type { AsyncResourceManager } from './AsyncResourceManager'

/** A store of one page. What is still under way when the page goes changes nothing any more. */
export class PageStoreInstance {
  private readonly store = configureStore()<UntypedState>()

  constructor(private readonly options: { mgr: AsyncResourceManager }) {}

  getState = (): UntypedState => this.store.getState()

  dispatch = ((action: any) =>
    this.options.mgr.destroyed ? undefined : this.store.dispatch(action)) as AppStore['dispatch']

  subscribe = (listener: () => void) => this.store.subscribe(listener)

  autoInjectReducer = (name: string, reducer: Reducer<any, any>) =>
    this.store.injectReducer({ name, reducer })
}

type PageStoreContext = Context<PageStoreInstance | null>

export const createPageContext = (): PageStoreContext => createContext<PageStoreInstance | null>(null)

/** The context that every page's own one is nested in, for popups that do not know their page. */
const nearestStore = createPageContext()

interface ProviderProps {
  storeInstance: PageStoreInstance
  StoreContext: PageStoreContext
  children: ReactNode
}

export function PageStoreProvider({ storeInstance, StoreContext, children }: ProviderProps) {
  return (
    <nearestStore.Provider value={storeInstance}>
      <StoreContext.Provider value={storeInstance}>{children}</StoreContext.Provider>
    </nearestStore.Provider>
  )
}

/** The store of the page that the component is drawn on. */
export function usePageStore(): PageStoreInstance {
  const store = useContext(nearestStore)
  if (!store) throw new Error('This component needs a page that has a store of its own.')
  return store
}

/** What the function finds in the page's store; it must find the same as long as nothing changed. */
export function usePageSelector<Value>(select: (state: UntypedState) => Value): Value {
  const store = usePageStore()
  return useSyncExternalStore(store.subscribe, () => select(store.getState()))
}
