import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { MapView } from '@/platform/components/map/MapView'
import type { LatLng } from '@/platform/geo'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { MapLoading } from '@/qv/address/components/MapLoading'

interface PlaceMapProps {
  position?: LatLng
  name: string
  /** The keyboard needs its room. */
  hidden: boolean
  onMove(): void
}

/** Shows where the chosen place lies, and leads to the map on which it can be moved. */
export function PlaceMap({ position, name, hidden, onMove }: PlaceMapProps) {
  // Drawing a map would make the page stutter while it slides in.
  const [mapLoaded, setMapLoaded] = useState(false)
  useEffect(() => {
    const timer = setTimeout(setMapLoaded, 500, true)
    return () => clearTimeout(timer)
  }, [])

  if (!position || hidden) return null
  return (
    <View style={styles.area}>
      {mapLoaded ? (
        <MapView
          style={StyleSheet.absoluteFill}
          center={position}
          zoom={16}
          interactive={false}
          markers={[{ id: 'place', ...position, bubble: name }]}
          placeholder={<MapLoading />}
        />
      ) : (
        <MapLoading />
      )}
      <Pressable role="button" style={styles.move} onPress={onMove}>
        <AddressIcon type="locate" size={30} color={colors.brand} />
        <Text style={styles.moveText}>调整位置</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  area: { height: rpx(360) },
  move: {
    position: 'absolute',
    right: rpx(24),
    bottom: rpx(24),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(8),
    height: rpx(64),
    paddingHorizontal: rpx(24),
    borderRadius: rpx(32),
    backgroundColor: colors.surface,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)',
  },
  moveText: { fontSize: rpx(26), color: colors.text },
})
