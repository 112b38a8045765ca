import { type GestureResponderEvent, Pressable, StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { MapView } from '@/platform/components/map/MapView'
import type { MapMarker } from '@/platform/components/map/types'
import { eventCenter } from '@/platform/events'
import type { LatLng } from '@/platform/geo'
import { whenLifted } from '@/platform/whenLifted'
import { EVENTS } from '@/qv/newOrderList/constants'
import { Picture } from '@/qv/newOrderList/Picture'

export interface OrderMarker extends LatLng {
  id: number
  iconPath: string
  /** In design units. */
  width: number
  height: number
  /** How much larger than that it is drawn. */
  scale?: number
  /** Stands in a bubble above it. */
  info?: string
}

interface OrderMapViewProps extends LatLng {
  /** The zoom level. */
  scale: number
  markers: OrderMarker[]
  /** A tap on the map or a marker; the end of a drag is none. */
  onClick(): void
}

const toMarker = ({
  id,
  latitude,
  longitude,
  iconPath,
  width,
  height,
  scale = 1,
  info,
}: OrderMarker): MapMarker => ({
  id: String(id),
  latitude,
  longitude,
  icon: <Picture uri={iconPath} width={rpx(width * scale)} height={rpx(height * scale)} />,
  bubble: info,
})

function begin(touch: GestureResponderEvent) {
  void eventCenter.trigger(EVENTS.MAP_BEGIN)
  whenLifted(touch, () => eventCenter.trigger(EVENTS.MAP_TOUCH_END))
}

/** Fills its owner. It keeps every touch from the card and the list around it, so that a drag moves the map. */
export function OrderMapView({ latitude, longitude, scale, markers, onClick }: OrderMapViewProps) {
  return (
    <Pressable tabIndex={-1} onTouchStart={begin} style={styles.filling}>
      <MapView
        style={styles.filling}
        center={{ latitude, longitude }}
        zoom={scale}
        isInPage
        markers={markers.map(toMarker)}
        onPress={onClick}
        onMarkerPress={onClick}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  filling: { flex: 1 },
})
