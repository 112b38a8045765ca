/*
 * Loads the city list and hands it to the picker, along with a located city that starts as the
 * last known one and can be looked up anew on request. A picked city goes to the parent as an id
 * and a name, while the back action and the back buttons end in `onBack`. The view keeps no choice
 * of its own, so closing it is up to the parent.
 */
import { useEffect, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { colors } from '@/common/base-core/theme'
import CityPicker from '@/common/city-picker'
import type { CityRecord } from '@/common/city-picker/cities'
import { PickerHeader } from '@/common/city-picker/parts/PickerHeader'
import { useOneAtATime } from '@/platform/oneAtATime'
import { STATUS_BAR_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { getLocationCity, lastLocatedCity, loadCities } from '@/qv/superFanChannel/location'
import { ErrorView } from './emptyViews'

interface CitySelectViewProps {
  onPick: (city: { id: string; name: string }) => void
  onBack: () => void
}

/** Covers the page until the customer has chosen a city, or goes back to it. */
export function CitySelectView({ onPick, onBack }: CitySelectViewProps) {
  const { state, value: rows, retry } = useAnswer(loadCities)
  const [located, setLocated] = useState<CityRecord>()
  const [locating, setLocating] = useState(false)
  useBackAction(true, onBack)
  // A row like [12, x, 'A', 'B'] becomes ['12', 'A', 'B']. The code is made a string because the
  // city gate compares ids strictly with the parts of a comma-separated text. Until the rows
  // arrive the result stays undefined.
  const cities = useMemo(
    () => rows?.map(([code, , name, nameEn]): CityRecord => [String(code), name, nameEn]),
    [rows],
  )
  // Only fills in a city that is known; without one, `located` is left as it is.
  useEffect(() => {
    void lastLocatedCity().then((city) => city && setLocated(city))
  }, [])
  // A lookup that finds no city clears the one shown before. The third field, the English name in
  // the list's records, is left empty here.
  const locate = useOneAtATime(async () => {
    setLocating(true)
    const city = await getLocationCity()
    setLocated(city && [city.gbCityCode, city.cityName, ''])
    setLocating(false)
  })
  // The error needs both a failure and no rows: rows that are already held keep the picker on
  // screen. The error branch brings its own header, as the picker is not there to offer a way
  // back.
  return (
    <View role="dialog" aria-label="选择城市" style={styles.view}>
      {state === 'failed' && !rows ? (
        <>
          <PickerHeader title="选择城市" onBack={onBack} />
          <ErrorView errMsg="城市列表加载失败" onRetry={retry} />
        </>
      ) : (
        <CityPicker
          cities={cities}
          located={located}
          locating={locating}
          onLocate={locate}
          onPick={([id, name]) => onPick({ id: String(id), name: name ?? '' })}
          onBack={onBack}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  view: {
    position: 'absolute',
    inset: 0,
    zIndex: 100,
    paddingTop: STATUS_BAR_HEIGHT,
    backgroundColor: colors.surface,
  },
})
