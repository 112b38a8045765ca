/*
 * Gathers the current instance and the start parameters into one object, built anew at every call.
 */
import { getCurrentInstance } from '@/platform/navigation/currentInstance'

type Params = Record<string, any>

/** What every lifecycle event tells of the app and the page on top. */
export function buildContext(initParams: Params): Params {
  const current = getCurrentInstance()
  // "/a?b=1" leaves "b=1"; without a question mark this is undefined, which gives no parameters.
  const [, startQuery] = String(initParams.initPath ?? '').split('?')
  const record: Params = {
    ...current,
    rnStartProps: { ...Object.fromEntries(new URLSearchParams(startQuery)), ...initParams },
    $router: {
      tip: '$router是为了兼容mube2, 请用router代替',
      params: {
        query: initParams,
        $mubePath: current.router?.$mubePath ?? initParams.initPath,
        ...current.appRouter,
      },
    },
    params: { ...initParams },
  }
  // $app is the record without $app, so the object holds no circle.
  return { ...record, $app: record }
}
