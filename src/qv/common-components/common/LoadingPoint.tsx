import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'

/** Three dots of which one after the other turns dark. The width is half the row's, in design units. */
export function LoadingPoint({ width = 42 }: { width?: number }) {
  const [dark, setDark] = useState(0)
  useEffect(() => {
    const timer = setInterval(() => setDark((before) => (before + 1) % 3), 500)
    return () => clearInterval(timer)
  }, [])
  return (
    <View role="progressbar" aria-label="加载中" style={[styles.row, { width: rpx(2 * width) }]}>
      {[0, 1, 2].map((dot) => (
        <View key={dot} style={styles.cell}>
          <View style={[styles.dot, dot === dark && styles.dark]} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dot: { width: rpx(12), height: rpx(12), borderRadius: rpx(6), backgroundColor: '#D3D4D6' },
  dark: { backgroundColor: '#484A53' },
})
