import { useEffect, useMemo, useState } from 'react'
import { uiService } from '@/common/base-core/hostServices'
import { store } from '@/common/base-core/store/store'
import { newestOnly } from '@/platform/newestOnly'
import { useOneAtATime } from '@/platform/oneAtATime'
import { cityListsOf, filterCitys } from './cityGate'
import { chosenCity, getLocationCity, keepChosenCity } from './location'
import { setCurrentCityId } from './state'
import type { ChannelActivity } from './wire'

type PageStatus = 'isActive' | 'notMatchCity' | 'failLocation'

interface City {
  id: string
  name: string
}

const locatedCity = async (): Promise<City | undefined> => {
  const city = await getLocationCity()
  return city && { id: city.gbCityCode, name: city.cityName }
}

/** Whether the activity that runs has something for the customer's city, which is found or chosen here. */
export function useCityGate(cid: string, activity?: ChannelActivity) {
  const matched = useMemo(() => activity && filterCitys(activity), [activity])
  const isForAll = matched === '0'
  const [pageStatus, setPageStatus] = useState<PageStatus>()
  const [city, setCity] = useState<City>()
  const [isChoosing, setChoosing] = useState(false)
  const [questions] = useState(newestOnly)

  /** Goes by the city that was just chosen, or once before, or by the one that the phone is in. */
  async function selectCity(chosen?: City): Promise<PageStatus | undefined> {
    const isNewest = questions.ask()
    const found = chosen ?? (await chosenCity()) ?? (await locatedCity())
    if (!isNewest()) return
    setCity(found)
    store.dispatch(setCurrentCityId({ cid, cityId: found?.id ?? '' }))
    const isServed = isForAll || (found && matched?.split(',').includes(found.id))
    const status = isServed ? 'isActive' : found ? 'notMatchCity' : 'failLocation'
    setPageStatus(status)
    return status
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: anew for another activity
  useEffect(() => {
    if (matched !== undefined) void selectCity()
    return questions.forget
  }, [matched])

  const openSettings = useOneAtATime(async () => {
    await uiService?.openLocationSetting()
    if ((await selectCity()) === 'failLocation') setChoosing(true)
  })

  return {
    /** Nobody waits for a position that the activity does not ask for. */
    pageStatus: isForAll ? 'isActive' : pageStatus,
    city,
    /** Something here is for single cities only. */
    isBoundToCities:
      activity !== undefined && (!isForAll || cityListsOf(activity).some((cities) => cities !== '0')),
    isChoosing,
    setChoosing,
    openSettings,
    choose(chosen: City) {
      setChoosing(false)
      void keepChosenCity(chosen)
      void selectCity(chosen)
    },
  }
}
