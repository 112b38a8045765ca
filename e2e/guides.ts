import type { Page } from 'playwright-core'
import { DELIVERY_BUNDLE } from './steps/ordering'

/** Makes it the phone of somebody who has ordered before: no guide for newcomers covers the menu. */
export const skipGuides = (page: Page) =>
  page.addInitScript((bundle) => {
    // This runs in every frame, and the bundles share the phone's storage.
    if (window !== window.top || location.protocol !== 'http:') return
    for (const way of ['delivery', 'takeout'])
      localStorage.setItem(`bundle:${bundle}:GUIDE_STATE_${way}`, '"1"')
    localStorage.setItem('bundle:QV_Mube_Tableorder:GUIDE_MENU_QVTABLE', '1')
  }, DELIVERY_BUNDLE)
