/*
 * Binds a Leaflet map to React. One MapSurface is made in a plain element after mounting and kept
 * in state, so its arrival brings the drawing in which markers, view and shapes are first applied
 * to it. From then on, effects pass on changed values.
 */
import 'leaflet/dist/leaflet.css'
import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLatest } from '@/platform/useLatest'
import { MapFailure } from './MapFailure'
import { MapSurface } from './MapSurface'
import { Marker } from './Marker'
import type { MapProps } from './types'

const filling = { position: 'absolute', inset: 0, background: 'none' } as const

export function LeafletMap(props: MapProps) {
  const { ref, center, zoom, includePoints, padding, markers = [], lines, circles, onMarkerPress } = props
  const element = useRef<HTMLDivElement>(null)
  const latest = useLatest(props)
  const [surface, setSurface] = useState<MapSurface>()
  const [tilesFailed, setTilesFailed] = useState(false)

  useEffect(() => {
    // The surface outlives many drawings, so it gets a function that reads the current props, not
    // the props of the first one.
    const made = new MapSurface(element.current!, () => latest.current, setTilesFailed)
    setSurface(made)
    return () => made.remove()
  }, [])

  // Callers make these records anew with each drawing; only other values are a reason to act.
  const view = JSON.stringify(
    includePoints?.length ? [includePoints, padding] : [center.latitude, center.longitude, zoom],
  )
  const shapes = JSON.stringify([lines, circles])
  useEffect(() => surface?.show(view), [surface, view])
  // A list that is absent turns into null in the JSON, as in "[null,null]", and draw takes that as
  // empty.
  useEffect(() => surface?.draw(...(JSON.parse(shapes) as [typeof lines, typeof circles])), [surface, shapes])

  // Until the surface exists, both calls do nothing.
  useImperativeHandle(
    ref,
    () => ({ moveTo: (to, level) => surface?.moveTo(to, level), fit: (points) => surface?.fit(points) }),
    [surface],
  )

  // A marker's press is dropped when the same finger has dragged the map.
  return (
    <>
      <View style={StyleSheet.absoluteFill}>
        <div ref={element} style={filling} />
      </View>
      {surface &&
        markers.map((marker) => (
          <Marker
            key={marker.id}
            {...marker}
            map={surface.map}
            onPress={onMarkerPress && (() => surface.wasDragged || onMarkerPress(marker.id))}
          />
        ))}
      {tilesFailed && <MapFailure onRetry={() => surface?.reloadTiles()} />}
    </>
  )
}
