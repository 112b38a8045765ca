import { type ComponentType, type ReactNode, useEffect, useState } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { MapFailure } from './MapFailure'
import type { MapProps } from './types'

interface MapViewProps extends MapProps {
  /** Gives the map its size. */
  style?: StyleProp<ViewStyle>
  /** Shown until the map's code is there. */
  placeholder?: ReactNode
  /** Lies above the map and does not move with it. */
  children?: ReactNode
}

let loaded: ComponentType<MapProps> | undefined

/** The app's one map. Its code is fetched when the first one is shown. */
export function MapView({ style, placeholder, children, ...map }: MapViewProps) {
  const [state, setState] = useState<'waiting' | 'failed' | 'there'>(loaded ? 'there' : 'waiting')

  useEffect(() => {
    if (state !== 'waiting') return
    import('./LeafletMap').then(
      ({ LeafletMap }) => {
        loaded = LeafletMap
        setState('there')
      },
      () => setState('failed'),
    )
  }, [state])

  const Loaded = state === 'there' && loaded
  return (
    <View role="region" aria-label="地图" style={[styles.map, style]}>
      {Loaded && <Loaded {...map} />}
      {state === 'waiting' &&
        (placeholder ?? <ActivityIndicator color="#999" style={StyleSheet.absoluteFill} />)}
      {state === 'failed' && <MapFailure onRetry={() => setState('waiting')} />}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  map: { overflow: 'hidden', backgroundColor: '#f5f4f0' },
})
