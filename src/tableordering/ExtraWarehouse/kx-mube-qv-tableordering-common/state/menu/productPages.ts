import { fetchAtRest } from '@/platform/atRest'
import { loadFailed } from '@/qv/product-detail/sheet/loadFailed'

const load = () => import('./openProductPage')
fetchAtRest(load)

/** What opens the pages of set meals and half-and-half pizzas. The diner is told when its code does not come. */
export const loadProductPages = () => load().catch(loadFailed)
