import { useEffect, useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { fetchCode } from '@/platform/fetchCode'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { loadFailed } from '@/qv/product-detail/sheet/loadFailed'
import { orderActions } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'

type Panel = typeof import('./CollectOrderPanel')['default']

const close = () => void store.dispatch(orderActions.showSelectOrder(false))

/** Shows the panel of suggestions when the store says so. A page keeps this mounted; it fetches nothing before. */
export function CollectOrderHost() {
  const isOpen = useAppSelector(({ orders }) => orders.selectOrderVisible)
  const isWanted = usePageVisible() && isOpen
  const [loaded, setLoaded] = useState<{ Panel: Panel }>()
  useEffect(() => {
    if (!isWanted || loaded) return
    fetchCode(() => import('./CollectOrderPanel')).then(
      ({ default: Panel }) => setLoaded({ Panel }),
      (error) => {
        loadFailed(error)
        close()
      },
    )
  }, [isWanted, loaded])
  return loaded && isWanted ? <loaded.Panel onClose={close} /> : null
}
