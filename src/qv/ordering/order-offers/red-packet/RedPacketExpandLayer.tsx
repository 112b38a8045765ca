/*
 * Runs the growing of one red packet as an overlay: it opens on mounting, sends the request on a
 * tap, and turns the packet over when that succeeds. The outcome lives in `grown`, which switches
 * both the headline and the face of `RedPacketFlip`. Closing goes through the layer's handle, and
 * `onGone` then lets the parent stop drawing it.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { colors } from '@/common/base-core/theme'
import { playSteps } from '@/platform/motion'
import { useOneAtATime } from '@/platform/oneAtATime'
import {
  FadeInOutLayer,
  type FadeInOutLayerHandle,
} from '@/qv/common-components/common/modal-layer/FadeInOutLayer'
import { SCREEN, type Screen } from '@/qv/ordering/core/constants'
import { CloseButton } from '@/qv/ordering/order-offers/CloseButton'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'
import { doRedEnvelopeExpand } from '@/qv/ordering/state/cart/actions'
import type { CartCoupon } from '@/qv/ordering/state/cart/coupons'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { type Grown, RedPacketFlip } from './RedPacketFlip'

interface RedPacketExpandLayerProps {
  packet: CartCoupon
  screen: Screen
  /**
   * The parent must unmount the component here: the layer opens only on mounting, so a later
   * packet needs a fresh mount.
   */
  onGone(): void
}

/**
 * The glow starts invisible at scale 0 in the styles and grows to full size in 400 ms. The empty
 * dependency list plays it once, so the change of text after growing does not replay it.
 */
function Headline({ text }: { text: string }) {
  const glow = useRef<View>(null)
  useEffect(
    () => playSteps(glow.current, [{ look: { transform: 'scale(1)', opacity: 1 }, duration: 400 }]),
    [],
  )
  return (
    <View style={styles.headline}>
      <View ref={glow} style={styles.glow} />
      <Text role="heading" style={styles.title}>
        {text}
      </Text>
    </View>
  )
}

/** Lets one red packet grow. It is open for as long as it is drawn. */
export function RedPacketExpandLayer({ packet, screen, onGone }: RedPacketExpandLayerProps) {
  const layer = useRef<FadeInOutLayerHandle>(null)
  const [grown, setGrown] = useState<Grown>()
  const close = () => layer.current?.closeAction()
  useEffect(() => layer.current?.openAction(), [])

  // The order matters: the request, then the look at the cart, then the turn, then the reload of
  // the offers. The turn therefore does not wait for the reload.
  const expand = useOneAtATime(async () => {
    const { couponCode = '', activityCode } = packet
    const result = await store.dispatch(doRedEnvelopeExpand({ couponCode, activityCode }))
    // Read from the store after the request has finished, because values captured by the render
    // would predate it. Without a cart the packet counts as not in use.
    const isInUse =
      cartState().cartInfo?.usedCouponDetails.some((used) => used.couponCode === couponCode) ?? false
    // Setting `grown` turns the packet and leaves the layer open until the customer closes it. On
    // failure there is nothing to turn to, so the layer closes at once.
    if (result.success)
      setGrown({ amount: result.expandedSaleAmount, threshold: result.expandedThresholdAmount, isInUse })
    else close()
    // Also after a failure: without an answer the packet may have grown all the same.
    await getCouponListAndPrime(false, { isGetVGold: screen === SCREEN.SETTLEMENT })
  })

  return (
    <FadeInOutLayer ref={layer} backToClose onClose={onGone}>
      <View role="dialog" aria-label="红包膨胀" style={styles.column}>
        <Headline text={grown ? '恭喜膨胀成功' : '红包可以变更大'} />
        <RedPacketFlip packet={packet} grown={grown} onExpand={expand} onDone={close} />
        <CloseButton size={56} color={colors.surface} style={styles.close} onPress={close} />
      </View>
    </FadeInOutLayer>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  headline: { width: rpx(606), height: rpx(206), alignItems: 'center', justifyContent: 'center' },
  glow: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    opacity: 0,
    transform: [{ scale: 0 }],
    backgroundImage: 'radial-gradient(closest-side, rgba(255, 170, 60, 0.75), transparent)',
  },
  title: { lineHeight: rpx(54), fontSize: rpx(52), fontWeight: '800', color: '#FFF2D0' },
  close: {
    position: 'relative',
    top: 0,
    right: 0,
    marginTop: rpx(40),
    backgroundColor: 'rgba(255, 255, 255, 0.25)',
  },
})
