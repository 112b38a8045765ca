/*
 * Wraps an app class in a subclass that sends an event for the steps of its life, with the
 * bundle's maps and a fresh context. The base core is brought up when the decorator is made, so
 * its events precede those of any app instance. The constructor puts off launch and first show
 * until a route change; after that the lifecycle methods pass through a common helper that calls
 * the app's own method first.
 */
import type { Component, ComponentType } from 'react'
import { eventTrigger } from '@/common/base-core/lifecycleHub'
import { eventCenter } from '@/platform/events'
import { setRunningApp } from '@/platform/navigation/currentInstance'
import type { AppConfig } from './appConfig'
import { buildContext } from './context'
import { initApp } from './initApp'

type Params = Record<string, any>
type AppClass = new (props: any) => Component<any>

/** Makes the app announce every step of its life, with what it runs and where it stands. */
export function createAppDecorator(appConfig: AppConfig) {
  initApp(appConfig)

  return (App: AppClass): ComponentType<any> =>
    class extends App {
      constructor(props: { initParams: Params }) {
        super(props)
        // Comes before getContext, which reads the current instance.
        setRunningApp(this, props.initParams)
        eventTrigger('_appConstructor', { ...appConfig, props, context: this.getContext() })
        // Happens once, so later route changes do not launch the app again. Launch goes before
        // show.
        eventCenter.once('_onRouteChange', () => {
          this.onLaunch()
          this.componentDidShow()
        })
      }

      /** Runs the app's own method of that name, then tells the others. */
      private announce(method: string, args: unknown[], event: string, more: Params = {}) {
        const context = this.getContext()
        // Looked up on the wrapped class, since this[method] could be the override below and call
        // itself without end. A method set as a class field is not found here.
        const own = (App.prototype as Params)[method]
        own?.apply(this, args)
        eventTrigger(event, { ...appConfig, context, params: context.$router.params, ...more })
      }

      onLaunch(...args: unknown[]) {
        ;(App.prototype as Params).onLaunch?.apply(this, args)
        // Built after the app's own onLaunch, unlike in announce, so the event shows what that
        // method changed.
        const context = this.getContext()
        eventTrigger('_appLaunch', { ...appConfig, context, params: context.$router.params })
      }

      override UNSAFE_componentWillMount() {
        this.announce('componentWillMount', [], '_appWillMount')
      }

      override componentDidMount() {
        this.announce('componentDidMount', [], '_appDidMount')
      }

      componentDidShow(...args: unknown[]) {
        this.announce('componentDidShow', args, '_appDidShow')
      }

      componentDidHide(...args: unknown[]) {
        this.announce('componentDidHide', args, '_appDidHide')
      }

      override componentWillUnmount() {
        this.announce('componentWillUnmount', [], '_appWillUnmount')
      }

      override UNSAFE_componentWillUpdate(...args: unknown[]) {
        this.announce('componentWillUpdate', args, '_appWillUpdate')
      }

      override componentDidUpdate(...args: unknown[]) {
        this.announce('componentDidUpdate', args, '_appDidUpdate')
      }

      override UNSAFE_componentWillReceiveProps(...args: unknown[]) {
        // arg is the whole list of arguments, with the next props first.
        this.announce('componentWillReceiveProps', args, '_appWillReceiveProps', { arg: args })
      }

      /** A page that no map knows is answered before the app hears of it. */
      onPageNotFound(_info: unknown) {}

      componentDidCatchError(error: unknown) {
        // There may be no router yet, and then params is undefined.
        const { params } = this.getContext().router ?? {}
        eventTrigger('_appDidCatchError', { ...appConfig, context: this, params, error })
      }

      getContext(): Params {
        return buildContext((this.props as { initParams: Params }).initParams)
      }
    }
}
