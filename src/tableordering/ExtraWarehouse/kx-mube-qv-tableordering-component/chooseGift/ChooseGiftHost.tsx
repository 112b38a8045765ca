import { menuActions } from '@table/state/menu/slice'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { onDemand } from '@/platform/onDemand'

const ChooseGiftPop = onDemand(async () => ({ default: (await import('./ChooseGiftPop')).ChooseGiftPop }))

const close = () => void store.dispatch(menuActions.updateChooseGiftPopData(null))

/** Shows the offer that the store names. A page keeps this mounted. */
export function ChooseGiftHost() {
  const offer = useAppSelector(({ menu }) => menu.chooseGiftPopData)
  const isSeen = usePageVisible()
  return offer && isSeen && <ChooseGiftPop offer={offer} onClose={close} />
}
