/*
 * Shows a map whose middle is the chosen point. The pin is laid over the map and is no marker, so
 * it stays put while the map slides beneath it; the phone's position is a marker and moves with
 * the map. A drag reports the new middle through onMoved, and the parent steers the map through
 * center.
 */
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { MapView } from '@/platform/components/map/MapView'
import { PositionDot } from '@/platform/components/map/PositionDot'
import { Svg } from '@/platform/components/Svg'
import type { LatLng } from '@/platform/geo'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { IconButton } from '@/qv/address/components/IconButton'
import { MapLoading } from '@/qv/address/components/MapLoading'

interface AddressMapProps {
  center: LatLng
  /** Where the phone is. */
  here?: LatLng | null
  /**
   * Called for a drag only, so a region change with another cause is not taken for the customer's
   * choice.
   */
  onMoved(center: LatLng): void
  onLocate(): void
}

/** The customer moves the map beneath a pin that stays in its middle. */
export function AddressMap({ center, here, onMoved, onLocate }: AddressMapProps) {
  return (
    <MapView
      style={styles.map}
      center={center}
      zoom={16}
      markers={
        here ? [{ id: 'here', ...here, title: '我的位置', anchor: 'middle', icon: <PositionDot /> }] : []
      }
      placeholder={<MapLoading />}
      onRegionChange={({ latitude, longitude, causedBy }) =>
        causedBy === 'drag' && onMoved({ latitude, longitude })
      }
    >
      <Svg width={28} height={40} viewBox="0 0 28 40" style={styles.pin}>
        <path d="M14 24V39" stroke={colors.brand} strokeWidth={2.5} strokeLinecap="round" />
        <circle cx={14} cy={14} r={12.5} fill={colors.brand} stroke="#fff" strokeWidth={2} />
        <circle cx={14} cy={14} r={4} fill="#fff" />
      </Svg>
      <View style={styles.locate}>
        <IconButton label="回到我的位置" onPress={onLocate}>
          <AddressIcon type="locate" size={40} color={colors.text} />
        </IconButton>
      </View>
    </MapView>
  )
}

/**
 * The pin's foot, not its centre, marks the point: in a map 400 wide and 600 high, left and top
 * give 200 and 300, and the margins put the 28 by 40 box at 186 to 214 and 260 to 300.
 */
const styles = StyleSheet.create({
  map: { flex: 1 },
  pin: { position: 'absolute', left: '50%', top: '50%', marginLeft: -14, marginTop: -40 },
  locate: {
    position: 'absolute',
    right: rpx(24),
    bottom: rpx(60),
    borderRadius: rpx(34),
    backgroundColor: colors.surface,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)',
  },
})
