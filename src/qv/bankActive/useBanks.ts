import { useCallback, useEffect, useRef, useState } from 'react'
import { choiceOnPage } from '@/common/base-core/choiceOnPage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { getCacheCity } from '@/common/base-core/utilities/location'
import { CustomEventNames, StorePageNames } from '@/common/storesModules/constants'
import { activitiesOf, getBankJson } from './bankContent'
import { bankAction } from './state'
import type { BankContent } from './wire'

const { setBankObject, setActiveBankIndex, setInitialState } = bankAction.actions

interface City {
  cityCode: string
  cityNameZh: string
}

/** Shows the activities of one bank, or of all. */
function choose(content: BankContent, index: number | null) {
  const { checkBank } = store.getState().bankAction
  const all = activitiesOf(content)
  const bankList = index === null ? all : all.filter(({ bankName }) => bankName === checkBank[index])
  store.dispatch(setActiveBankIndex(index))
  store.dispatch(setBankObject({ bankList }))
}

/** The banks' activities of the customer's city, or of the one that they choose. */
export function useBanks() {
  const [chosen, setChosen] = useState<City>()
  const { state, value, retry } = useAnswer(
    useCallback(async () => {
      const city = chosen ?? (await getCacheCity())
      return { city, banks: await getBankJson(city?.cityCode) }
    }, [chosen]),
  )

  const content = value?.banks

  // Another visit of this page, which was opened from it, takes everything out again at its end.
  const isFilled = useAppSelector(({ bankAction }) => bankAction.isShow)
  const shown = useRef<BankContent>(undefined)
  useEffect(() => {
    if (!content || (isFilled && content === shown.current)) return
    shown.current = content
    const checkBank = [...new Set(activitiesOf(content).map(({ bankName }) => bankName))]
    store.dispatch(setBankObject({ checkBank, isShow: true }))
    choose(content, null)
  }, [content, isFilled])
  useEffect(() => () => void store.dispatch(setInitialState()), [])

  async function changeCity() {
    const city = await choiceOnPage(StorePageNames.cities, {}, CustomEventNames.citySelected)
    if (city) setChosen(city)
  }
  return {
    cityName: (chosen ?? value?.city)?.cityNameZh ?? '选择城市',
    content,
    isWaiting: state === 'waiting',
    changeCity,
    retry,
    chooseBank: (index: number | null) => content && choose(content, index),
  }
}
