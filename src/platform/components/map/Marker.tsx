/*
 * Joins a Leaflet marker to React content. Leaflet owns the position of an empty element, and a
 * portal draws the icon and bubble into it, so moving the map needs no drawing by React. Both
 * sides share that one element, which is made once per mounted marker.
 */
import { divIcon, type Map as Leaflet, marker } from 'leaflet'
import { useEffect, useMemo } from 'react'
import { createPortal } from 'react-dom'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { MapMarker } from './types'

const pin = (
  <svg width="26" height="34" viewBox="0 0 26 34" aria-hidden="true">
    <path
      d="M13 33C9 27 1 21 1 13a12 12 0 0 1 24 0c0 8-8 14-12 20z"
      fill="#d22333"
      stroke="#fff"
      strokeWidth="1.5"
    />
    <circle cx="13" cy="13" r="4.5" fill="#fff" />
  </svg>
)

/**
 * The pointer is an 8-point square turned by 45 degrees and pulled up by 4, so its upper half
 * merges with the white bubble and a corner points down at the icon.
 */
function Bubble({ text }: { text: string }) {
  return (
    <>
      <Text numberOfLines={1} style={styles.bubble}>
        {text}
      </Text>
      <View style={styles.pointer} />
    </>
  )
}

interface MarkerProps extends MapMarker {
  map: Leaflet
  onPress?(): void
}

/** The map moves an empty element about; what is seen of the marker is drawn into that. */
export function Marker(props: MarkerProps) {
  const { map, latitude, longitude, title, icon = pin, anchor = 'foot', bubble, zIndex = 0, onPress } = props
  const { spot, layer } = useMemo(() => {
    const spot = document.createElement('div')
    const empty = divIcon({ html: spot, className: '', iconSize: [0, 0] })
    // A tap that no marker listens for counts as one on the map.
    return { spot, layer: marker([0, 0], { icon: empty, keyboard: false }).on('click', () => {}) }
  }, [])

  // Runs before the effect that adds the layer, so the marker is not first placed at [0, 0].
  // Leaflet stacks markers by their vertical pixel position plus this offset; a zIndex of 1 adds
  // 1000, which outweighs smaller differences in position.
  useEffect(() => {
    layer.setLatLng([latitude, longitude]).setZIndexOffset(zIndex * 1000)
  }, [layer, latitude, longitude, zIndex])

  useEffect(() => {
    layer.addTo(map)
    return () => void layer.remove()
  }, [layer, map])

  // The spot has no size, so its corner is the coordinate itself and the anchor's style shifts the
  // content onto it: with "foot", the 26 by 34 pin moves 13 left and 34 up.
  return createPortal(
    <Pressable
      role={onPress ? 'button' : 'img'}
      aria-label={title}
      onPress={onPress}
      style={[styles.marker, styles[anchor]]}
    >
      {icon}
      {Boolean(bubble) && (
        <View style={styles.above}>{typeof bubble === 'string' ? <Bubble text={bubble} /> : bubble}</View>
      )}
    </Pressable>,
    spot,
  )
}

const styles = StyleSheet.create({
  marker: { position: 'absolute', alignItems: 'center' },
  foot: { transform: 'translate(-50%, -100%)' },
  middle: { transform: 'translate(-50%, -50%)' },
  // Wider than any bubble, which would otherwise be squeezed to the icon's width.
  above: {
    position: 'absolute',
    bottom: '100%',
    width: 240,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  bubble: {
    borderRadius: 8,
    paddingHorizontal: 10,
    paddingVertical: 6,
    backgroundColor: '#fff',
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.16)',
    color: '#000',
    fontSize: 12,
  },
  pointer: {
    width: 8,
    height: 8,
    marginTop: -4,
    marginBottom: 4,
    backgroundColor: '#fff',
    transform: 'rotate(45deg)',
  },
})
