import { launch } from '@/platform/host/launch'
import { getCurrentPages, type PageInstance } from './container'

interface RouterRecord {
  /** The route path with its query. */
  path: string
  $mubePath: string
  params: Record<string, unknown>
}

interface AppRouter {
  params: Record<string, unknown>
  query: Record<string, unknown>
}

interface RunningApp {
  componentDidShow?(): void
  componentDidHide?(): void
  componentDidCatchError?(error: unknown): void
}

interface CurrentInstance {
  app: RunningApp | undefined
  page: PageInstance | undefined
  router: RouterRecord | undefined
  appRouter?: AppRouter
}

let running: Pick<CurrentInstance, 'app' | 'appRouter'> = { app: undefined }

/** An app says that it runs as soon as it is made, and with which parameters the phone started it. */
export function setRunningApp(app: RunningApp, params: Record<string, unknown>) {
  running = { app, appRouter: { params, query: params } }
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
