/*
 * Renders the popups that the page's state asks for, along with the loading view. Both popups
 * report back through the page's own functions.
 */
import type { StorePage } from '@/common/storesModules/services/useStorePage'
import { onDemand } from '@/platform/onDemand'
import { Loading } from './Loading'
import { StoreQvPopup } from './StoreQvPopup'

const StorePicker = onDemand(() => import('./StorePicker'))

/** Whatever lies over a store page. */
export function StorePopups({ page }: { page: StorePage }) {
  const { popTypes, neighbours = [], selectedStore, closePop } = page
  return (
    <>
      {popTypes.includes('confirmPopup') && (
        <StoreQvPopup
          stores={neighbours}
          onGoStorePage={() => closePop('confirmPopup')}
          onConfirm={(store) => {
            // Closed first, so that the sheet replaces this popup. If showStore refuses the store,
            // a toast appears and neither popup is open.
            closePop('confirmPopup')
            page.showStore(store)
          }}
        />
      )}
      {selectedStore && (
        <StorePicker store={selectedStore} onConfirm={page.confirm} onClose={() => closePop('storePopup')} />
      )}
      <Loading />
    </>
  )
}
