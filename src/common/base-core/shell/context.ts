import { getCurrentInstance } from '@/platform/navigation/currentInstance'

type Params = Record<string, any>

/** What every lifecycle event tells of the app and the page on top. */
export function buildContext(initParams: Params): Params {
  const current = getCurrentInstance()
  const { router } = current
  const appRouter = current.appRouter ?? { params: initParams, query: initParams }
  const initPath = String(initParams?.initPath ?? '')
  const referrerInfo = router?.referrerInfo
  const record: Params = {
    ...current,
    appRouter,
    rnStartProps: { ...Object.fromEntries(new URLSearchParams(initPath.split('?')[1])), ...initParams },
    $router: {
      tip: '$router是为了兼容mube2, 请用router代替',
      params: {
        query: current.appRouter?.params ?? initParams,
        $mubePath: router?.$mubePath ?? initParams?.initPath,
        ...current.appRouter,
        referrerInfo,
      },
    },
    params: { ...current.appRouter?.params, ...initParams, referrerInfo },
  }
  return { ...record, $app: record }
}
