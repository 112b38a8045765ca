/*
 * Shows two maps: a large one that answers to touch and a small still one with a dashed line, a
 * circle and a position dot. Pressing a marker on the large map moves the bubble to that store,
 * and moving the map writes the cause and the new centre below it.
 */
import { useRef, useState } from 'react'
import { Button, StyleSheet, Text, View } from 'react-native'
import { MapView } from '@/platform/components/map/MapView'
import { PositionDot } from '@/platform/components/map/PositionDot'
import type { MapHandle, MapRegion } from '@/platform/components/map/types'

const home = { latitude: 31.23518, longitude: 121.48042 }
const stores = [
  { id: '人民广场餐厅', latitude: 31.23336, longitude: 121.47519 },
  { id: '陆家嘴餐厅', latitude: 31.23712, longitude: 121.50214 },
]

export default function Maps() {
  const map = useRef<MapHandle>(null)
  // Holds a store id, so `onMarkerPress` has to hand over the id of the marker.
  const [chosen, setChosen] = useState(stores[0].id)
  // Undefined until the map first reports a region, and the text stays blank until then.
  const [region, setRegion] = useState<MapRegion>()
  // Built anew on each render from `chosen`: the chosen store gets its id as the bubble text, the
  // other gets `false`.
  const markers = stores.map((store) => ({
    ...store,
    title: store.id,
    bubble: store.id === chosen && store.id,
  }))
  // `as const` keeps the anchor a literal type, since a plain string would not fit a fixed set of
  // anchors.
  const me = { id: 'me', ...home, anchor: 'middle' as const, icon: <PositionDot /> }
  return (
    <View style={styles.page}>
      <MapView
        ref={map}
        style={styles.large}
        center={stores[0]}
        markers={markers}
        onMarkerPress={setChosen}
        onRegionChange={setRegion}
      />
      <Text>
        {region && `${region.causedBy} ${region.latitude.toFixed(4)} ${region.longitude.toFixed(4)}`}
      </Text>
      <Button title="显示全部" onPress={() => map.current?.fit(stores)} />
      <MapView
        style={styles.small}
        interactive={false}
        center={home}
        includePoints={[stores[0], home]}
        markers={[{ ...stores[0], bubble: '骑手正在送餐' }, me]}
        lines={[{ points: [stores[0], home], color: '#d22333', dashed: true }]}
        circles={[{ ...home, radius: 120, color: '#2f80ed' }]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: 8, backgroundColor: '#fff' },
  large: { flex: 1 },
  small: { height: 220 },
})
