import { loadPage } from '@/platform/navigation/PageView'
import { findPage, screenName } from '@/platform/navigation/pages'
import { nav } from './nav'

/** Fetches a page's code while the customer reads the page before it. */
export function preparePage(name: string) {
  const page = findPage(screenName(nav.getPath(name)))
  if (page)
    loadPage(page).catch((error) => console.warn(`The page ${name} could not be fetched ahead.`, error))
}
