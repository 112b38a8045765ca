import { type Callbacks, withCallbacks } from '@/platform/callbacks'
import { rawNavigate } from './container'

export interface BackOptions extends Callbacks<void> {
  delta?: number
}

/** A router that takes the moves over and keeps them in step with the app's other bundles. */
export interface RouterProxy {
  navigateTo(target: { url: string }): Promise<void>
  redirectTo(target: { url: string }): Promise<void>
  reLaunch(target: { url: string }): Promise<void>
  navigateBack(options?: BackOptions, extra?: { from?: string }): Promise<void>
  isTabBarPage(): boolean
  isOutBundle(): boolean
}

declare global {
  var __nav: RouterProxy | undefined
}

type Target = { url: string } & Callbacks<void>

function forward(method: 'navigateTo' | 'redirectTo' | 'reLaunch') {
  return ({ url, ...callbacks }: Target): Promise<void> =>
    withCallbacks(callbacks, () =>
      globalThis.__nav ? globalThis.__nav[method]({ url }) : rawNavigate(url, method),
    )
}

/** Puts a page on top. */
export const navigateTo = forward('navigateTo')
/** Replaces the top page. */
export const redirectTo = forward('redirectTo')
/** Leaves only this page. */
export const reLaunch = forward('reLaunch')

export function navigateBack(options: BackOptions = {}, extra?: { from?: string }): Promise<void> {
  return withCallbacks(options, () =>
    globalThis.__nav
      ? globalThis.__nav.navigateBack(options, extra)
      : rawNavigate('', 'navigateBack', { delta: options.delta || 1 }),
  )
}
