import type { StoreFamily } from '@/qv/ordering/wire/content'
import { asTabs, isOfTab } from '@/qv/stores/utils/typeTabs'

type Typed = { stype?: number | string }

/** A special tab has the stores of its types; any other has those that no special tab has. */
export function filterLoadedStores<Store extends Typed>(
  stores: Store[],
  tab: StoreFamily | undefined,
  families: StoreFamily[],
) {
  if (!tab) return stores
  if (tab.category === 'special') return stores.filter((store) => isOfTab(tab, store))
  const special = families.filter(({ category }) => category === 'special')
  return stores.filter((store) => !special.some((each) => isOfTab(each, store)))
}

/** A campaign's tab is left out: which stores take part is only known to the carry-out list. */
export const secondTabsOf = (stores: Typed[], families: StoreFamily[]) =>
  asTabs(families).filter(
    (tab) => tab.category !== 'ip' && filterLoadedStores(stores, tab, families).length > 0,
  )
