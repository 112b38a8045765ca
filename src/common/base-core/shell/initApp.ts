import { env } from '@/common/base-core/env'
import { appLifecycleHub, eventTrigger } from '@/common/base-core/lifecycleHub'
import { nav } from '@/common/base-core/nav'
import { onReportDataChange } from '@/common/base-core/routeReport'
import { framework } from '@/platform/framework'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'
import type { AppConfig } from './appConfig'

/** A record in which what it lacks is read from another one. */
function over(record: object, below: () => object | undefined): object {
  return new Proxy(record, {
    get: (own, key) => (Reflect.has(own, key) ? Reflect.get(own, key) : (below() as any)?.[key]),
    getOwnPropertyDescriptor: (own, key) =>
      Reflect.getOwnPropertyDescriptor(own, key) ?? Reflect.getOwnPropertyDescriptor(below() ?? {}, key),
  })
}

/** Brings the base core up, before the app itself exists. */
export function initApp(appConfig: AppConfig) {
  appLifecycleHub.onAppDidShow(({ context }: { context: object }) => {
    const shown = over({ ...context }, () => getCurrentInstance().app)
    framework.getApp = () => shown
  })
  eventTrigger('_init', { ...appConfig })
  appLifecycleHub.onAppDidMount(({ context, pageMap, pageOldNameMap }: AppConfig & { context: object }) =>
    nav.init(context, pageMap, pageOldNameMap),
  )
  env.init(null, appConfig.packageEnv)
  // By way of the hub, which tells those who come later, too.
  eventTrigger('envready')
  onReportDataChange('label', ({ data }) => env.changeLabel(data))
}
