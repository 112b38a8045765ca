import { BRAND_ID, MAIN_SUB_BRAND } from './constants'
import type { TabConfigEntry } from './wire'

/** While the service does not say which brands there are. */
export const fallbackTabs: TabConfigEntry[] = [
  { id: 'QV', title: 'Torvanel', couponBrand: BRAND_ID.QVHS, couponSubBrand: MAIN_SUB_BRAND, brand: 'QV' },
]
