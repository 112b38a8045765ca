/*
 * Wraps the framed page in a provider for a store of its own, with the host that draws the popups
 * beside it. Drawing goes from `_contextRender` to the frame, and from there to the derived
 * `render`.
 */
import type { ReactNode } from 'react'
import { BaseComponent } from '@/common/base-components/page/BaseComponent'
import { AsyncResourceManager } from '@/common/base-core/pageStore/AsyncResourceManager'
import {
  createPageContext,
  PageStoreInstance,
  PageStoreProvider,
} from '@/common/base-core/pageStore/pageStore'
import { basePop, type Portal } from './basePop'
import { PopPortalHost } from './PopPortalHost'

/** A page on which popups can be opened from anywhere: by name, through the page's own store. */
export class BasePopPage<Props = object, State = object> extends BaseComponent<Props, State> {
  readonly childRender: () => ReactNode
  readonly StoreContext = createPageContext()
  /**
   * Has to stand before `storeInstance`, whose initialiser reads it, as fields are set in the
   * order written.
   */
  readonly _mgr = new AsyncResourceManager()
  readonly storeInstance = new PageStoreInstance({ mgr: this._mgr })
  readonly autoInjectReducer = this.storeInstance.autoInjectReducer

  constructor(props: Props) {
    super(props)
    // The base constructor has already put the framed drawing in `render`, so that is what is kept
    // here.
    this.childRender = this.render
    this.render = this._contextRender
    this.autoInjectReducer(basePop.name, basePop.reducer)
  }

  findContext() {
    return this.storeInstance.getState()
  }

  findGloablePopByName(name: string): Portal | undefined {
    return this.findContext().base_pop.portals.find((portal: Portal) => portal.name === name)
  }

  /**
   * A page that overrides this must call `super.componentWillUnmount()`, or its manager is not
   * destroyed.
   */
  override componentWillUnmount() {
    this._mgr.destroy()
    super.componentWillUnmount?.()
  }

  _contextRender(): ReactNode {
    return (
      <PageStoreProvider storeInstance={this.storeInstance} StoreContext={this.StoreContext}>
        {this.childRender()}
        <PopPortalHost />
      </PageStoreProvider>
    )
  }
}
