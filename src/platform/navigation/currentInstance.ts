import { launch } from '@/platform/host/launch'
import { getCurrentPages, type PageInstance } from './container'

export interface RouterRecord {
  /** The route path with its query. */
  path: string
  $mubePath: string
  params: Record<string, any>
  referrerInfo?: unknown
}

export interface AppRouter {
  params: Record<string, any>
  query: Record<string, any>
}

export interface CurrentInstance {
  app: any
  page: PageInstance | undefined
  router: RouterRecord | undefined
  appRouter?: AppRouter
}

const running: { app: any; appRouter?: AppRouter } = { app: undefined }

export function setRunningApp(app: any, appRouter?: AppRouter) {
  running.app = app
  if (appRouter) running.appRouter = appRouter
}

/** What runs now: the app, its top page and that page's parameters. */
export function getCurrentInstance(): CurrentInstance {
  const page = getCurrentPages().at(-1)
  return {
    ...running,
    page,
    router: page && { path: page.path, $mubePath: page.path, params: page.options },
  }
}

/** How the phone started this bundle. */
export function getLaunchOptions() {
  return { path: launch.initPath, query: launch.initParams }
}
