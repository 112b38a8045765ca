/*
 * Runs CityPicker on the sample cities and shows the last pick in a bar beneath it, until going
 * back clears it.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import CityPicker from '@/common/city-picker'
import type { CityRecord } from '@/common/city-picker/cities'
import { cities, hotCities } from '../data/cities'

export default function CityPickerSection() {
  const [picked, setPicked] = useState<CityRecord>()
  // Starts unset, so the picker first appears without a located city; onLocate then fills in the
  // second hot city without asking the device for a position.
  const [located, setLocated] = useState<CityRecord>()
  return (
    <View style={styles.page}>
      <CityPicker
        cities={cities}
        hotCities={hotCities}
        located={located}
        onLocate={() => setLocated(hotCities[1])}
        onPick={setPicked}
        onBack={() => setPicked(undefined)}
      />
      {picked && <Text style={styles.picked}>{`已选择 ${picked[1]}`}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  picked: { padding: 12, textAlign: 'center', color: '#fff', backgroundColor: '#d62f35' },
})
