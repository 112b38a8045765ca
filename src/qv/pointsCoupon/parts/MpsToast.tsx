/*
 * Lays a short notice over the page and calls `onGone` after two seconds. It doesn't hide itself,
 * so the parent must stop rendering it then.
 */
import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useLatest } from '@/platform/useLatest'

/** Says for a moment that a part of the campaign is still to come. */
export function MpsToast({ onGone }: { onGone: () => void }) {
  // The timer is set once, yet reaches the newest callback through this.
  const gone = useLatest(onGone)
  // The empty list keeps a new render from restarting the wait; unmounting earlier cancels it.
  useEffect(() => {
    const timer = setTimeout(() => gone.current(), 2000)
    return () => clearTimeout(timer)
  }, [])
  return (
    <View role="status" style={[StyleSheet.absoluteFill, styles.layer]}>
      <View style={styles.box}>
        <Text style={styles.text}>目前活动暂未全部开放</Text>
        <Text style={styles.text}>敬请期待！</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 99, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  box: {
    width: ypx(176),
    height: ypx(62),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(6),
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  text: { color: colors.surface, fontSize: ypx(14), lineHeight: ypx(20) },
})
