/*
 * Retitles the top page through its config and redraws; without a page the title is dropped.
 */
import { getCurrentPages, navigationContainer } from './container'

/** Titles the page on top. */
export function setNavigationBarTitle({ title }: { title: string }) {
  Object.assign(getCurrentPages().at(-1)?.config ?? {}, { navigationBarTitleText: title })
  navigationContainer.refresh()
}
