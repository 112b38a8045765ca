/*
 * Restyles the bar of the top page by writing into that page's config and then telling the stack's
 * watchers to draw anew.
 */
import { type Callbacks, withCallbacks } from '@/platform/callbacks'
import { getCurrentPages, navigationContainer } from './container'
import type { PageConfig } from './pages'

function change(callbacks: Callbacks<void>, config: PageConfig) {
  return withCallbacks(callbacks, () => {
    // The config is the page instance's own copy, so other pages keep theirs. On an empty stack
    // the values land in a throwaway object.
    Object.assign(getCurrentPages().at(-1)?.config ?? {}, config)
    navigationContainer.refresh()
  })
}

/** Titles the page on top. */
export function setNavigationBarTitle({ title, ...callbacks }: { title: string } & Callbacks<void>) {
  return change(callbacks, { navigationBarTitleText: title })
}

export function setNavigationBarColor({
  frontColor,
  backgroundColor,
  ...callbacks
}: { frontColor: string; backgroundColor: string } & Callbacks<void>) {
  // "#000", "#000000" and "black" give black text; anything else, even "#333333", gives white.
  return change(callbacks, {
    navigationBarTextStyle: /^#0{3,6}$|^black$/.test(frontColor) ? 'black' : 'white',
    navigationBarBackgroundColor: backgroundColor,
  })
}
