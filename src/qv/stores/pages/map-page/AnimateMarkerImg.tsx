import { StyleSheet, View } from 'react-native'
import { isIOS, ypx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'
import { transition } from '@/platform/motion'
import { getColor } from '@/qv/stores/components/StoreIcon'

interface MarkerProps {
  /** The pin grows to this many times its size while its store is the chosen one. */
  scale: number
  muted?: boolean
}

/** A store's pin. */
export function AnimateMarkerImg({ scale, muted }: MarkerProps) {
  return (
    <View style={[styles.pin, { transform: `scale(${scale})` }]}>
      <Svg width={ypx(27.5)} height={ypx(34)} viewBox="0 0 28 34">
        <path
          d="M14 33C10 28 1.5 22 1.5 13.5a12.5 12.5 0 0 1 25 0C26.5 22 18 28 14 33Z"
          fill={muted ? '#aaa' : getColor('id_0')}
          stroke="#fff"
          strokeWidth={1.5}
        />
        <path d="M7.5 9.5Q14 5.5 20.5 9.5L14 22Z" fill={getColor('id_3')} />
        <path
          d="M12 11h.1M16 11.5h.1M14 15.5h.1"
          stroke={muted ? '#aaa' : getColor('id_0')}
          strokeWidth={2.2}
          strokeLinecap="round"
        />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({
  pin: {
    transformOrigin: 'bottom',
    ...(isIOS ? transition('transform', 300, 'ease') : transition('transform', 350, 'steps(7)')),
  },
})
