import { useCallback, useState } from 'react'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { storesHelper } from '@/common/stores-core/storesHelper'
import { CustomEventNames } from '@/common/storesModules/constants'
import { useEvent } from '@/platform/events'
import type { CityRecord, StoreSearch } from '@/qv/stores/core/wire'
import { loadFavorites } from './favorites'
import { locate, storesOfCity } from './whereabouts'

interface Listed extends StoreSearch {
  /** Nothing while the customer is neither located nor has chosen one. */
  city?: CityRecord
  isAroundCustomer?: boolean
}

async function findStores(chosen?: CityRecord): Promise<Listed> {
  const here = chosen ? await storesHelper.getData('gpsCity') : await locate()
  if (chosen && chosen.cityCode !== here?.cityCode) return { city: chosen, ...(await storesOfCity(chosen)) }
  if (!here) return {}
  const found = await storesHelper.searchNearyStores()
  if (!found?.stores) throw new Error('The search for stores failed.')
  // Now that the position is known, they get their distances.
  void loadFavorites()
  return { ...found, city: here, isAroundCustomer: true }
}

/** The stores around the customer, or those of the city that was chosen on the city page. */
export function useListedStores() {
  const [chosen, setChosen] = useState<CityRecord>()
  useEvent(CustomEventNames.citySelected, setChosen)
  const { state, value, retry } = useAnswer(useCallback(() => findStores(chosen), [chosen]))
  return { ...(state === 'there' ? value : {}), city: chosen ?? value?.city, state, retry }
}
