import { type ReactNode, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { elementOf } from '@/platform/element'
import { playSteps, wantsMotion } from '@/platform/motion'
import { CouponBlinkLayer } from '@/qv/common-components/business/CouponBlinkLayer'

interface AnimatedCouponItemProps {
  /** The coupon has just come: its card slides in and blinks. */
  isAnimate?: boolean
  children: ReactNode
}

export function AnimatedCouponItem({ isAnimate = false, children }: AnimatedCouponItemProps) {
  const place = useRef<View>(null)
  const card = useRef<View>(null)
  const [isBlinking, setBlinking] = useState(false)
  // A card slides in once, also when its record changes later.
  const [comesIn] = useState(isAnimate)
  useEffect(() => {
    if (!comesIn) return
    const behavior = wantsMotion() ? 'smooth' : 'auto'
    // On a small phone its place may be below the screen.
    elementOf(place.current)?.scrollIntoView?.({ block: 'nearest', behavior })
    const slide = [{ look: { transform: 'translateX(0px)' }, duration: 200 }]
    return playSteps(card.current, slide, { delay: 100, onEnd: () => setBlinking(true) })
  }, [comesIn])
  return (
    <View ref={place} style={styles.item}>
      <View ref={card} style={comesIn && styles.away}>
        {children}
      </View>
      <CouponBlinkLayer
        flash={isBlinking}
        cycles={3}
        blinkTime={600}
        couponWidth={710}
        backgroundColor="#FFF5DC"
        afterblinkFunc={() => setBlinking(false)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  item: {
    alignSelf: 'center',
    width: ypx(355),
    marginBottom: ypx(10),
    borderRadius: ypx(8),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  away: { transform: 'translateX(710px)' },
})
