import { type ReactNode, useEffect, useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { loadFailed } from '@/qv/product-detail/sheet/loadFailed'
import { menuActions } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/slice'

const close = () => void store.dispatch(menuActions.updateChooseGiftPopData(null))

/** Shows the offer that the store names. A page keeps this mounted; it fetches nothing before. */
export function ChooseGiftHost() {
  const offer = useAppSelector(({ menu }) => menu.chooseGiftPopData)
  const isSeen = usePageVisible()
  const [pop, setPop] = useState<ReactNode>()

  useEffect(() => {
    if (!offer) return setPop(undefined)
    if (!isSeen) return
    let isWanted = true
    import('./ChooseGiftPop').then(
      ({ ChooseGiftPop }) => isWanted && setPop(<ChooseGiftPop offer={offer} onClose={close} />),
      (error) => {
        loadFailed(error)
        close()
      },
    )
    return () => {
      isWanted = false
    }
  }, [offer, isSeen])
  return pop
}
