import { useEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { playSteps } from '@/platform/motion'

const scale = (to: number) => ({ transform: `scale(${to})` })

/** The news that a coupon has grown: its ribbon springs up. */
export function ExpandFlipView({ flip }: { flip: boolean }) {
  const badge = useRef<View>(null)
  const ribbon = useRef<View>(null)
  useEffect(() => {
    if (!flip) return
    const endFade = playSteps(badge.current, [{ look: { opacity: 1 }, duration: 50 }], { delay: 300 })
    const steps = [
      { look: scale(1), duration: 400 },
      { look: scale(0.75), duration: 240 },
      { look: scale(0.95), duration: 160 },
    ]
    const endSpring = playSteps(ribbon.current, steps, { delay: 350 })
    return () => {
      endFade()
      endSpring()
    }
  }, [flip])
  return (
    <View ref={badge} style={styles.badge}>
      <View ref={ribbon} style={styles.ribbon}>
        <Text role="heading" style={styles.text}>
          膨胀成功
        </Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    width: ypx(303),
    height: ypx(89),
    marginBottom: ypx(4),
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0,
    backgroundImage: 'radial-gradient(closest-side, rgba(255, 190, 80, 0.75), transparent)',
  },
  ribbon: { alignItems: 'center', justifyContent: 'center', transform: 'scale(0)' },
  text: { fontSize: ypx(38), lineHeight: ypx(50), fontWeight: '800', color: '#fff2d0' },
})
