/*
 * Draws a red packet as a card with two faces, the offer to grow on the front and the result on
 * the back. Both faces are mounted from the start, and the presence of `grown` alone decides which
 * one is shown, turning their common parent by 180 degrees. Each face takes part in taps and
 * animation only while it faces the customer. The requests and the closing belong to the caller,
 * through `onExpand` and `onDone`.
 */
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import type { CartCoupon } from '@/qv/ordering/state/cart/coupons'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'
import { BounceScaleView, PulseScaleView } from './ScaleViews'
import stars from './stars.svg'

/** What a packet has grown to, in fen. */
export interface Grown {
  amount?: number
  /**
   * A missing threshold and 0 both read as no minimum spend.
   */
  threshold?: number
  /** The cart is large enough for it, and has it. */
  isInUse: boolean
}

interface FaceProps {
  title: string
  amount?: number
  threshold?: number
  validity?: string
  button: string
  /**
   * True for the face turned to the customer. The two faces always get opposite values.
   */
  isShown: boolean
  isBack?: boolean
  onPress(): unknown
}

/**
 * The hidden face is still in the tree, so being out of sight is not enough: `aria-hidden` keeps
 * it from screen readers and `disabled` keeps its button from being pressed. The amount bounces
 * only on the back, once it is shown, and the button pulses only on the front, where it invites
 * the tap.
 */
function Face({ title, amount, threshold, validity, button, isShown, isBack, onPress }: FaceProps) {
  return (
    <View aria-hidden={!isShown} style={[styles.face, isBack && styles.back]}>
      <View style={styles.paper} />
      <Text style={styles.title}>{title}</Text>
      <BounceScaleView startAnimation={isShown && isBack}>
        <Text style={styles.sign}>
          ¥<Text style={styles.amount}>{primePrice(amount)}</Text>
        </Text>
      </BounceScaleView>
      <Text style={styles.threshold}>{threshold ? `满${primePrice(threshold)}元可用` : '无门槛'}</Text>
      <Text style={styles.validity}>{validity}</Text>
      <PulseScaleView startAnimation={isShown && !isBack}>
        <Pressable role="button" disabled={!isShown} style={styles.button} onPress={onPress}>
          <Text style={styles.buttonText}>{button}</Text>
        </Pressable>
      </PulseScaleView>
    </View>
  )
}

interface RedPacketFlipProps {
  packet: CartCoupon
  grown?: Grown
  onExpand(): unknown
  onDone(): void
}

/** A red packet that turns over once it has grown. */
export function RedPacketFlip({ packet, grown, onExpand, onDone }: RedPacketFlipProps) {
  return (
    <View>
      <View style={[styles.area, grown && styles.turned]}>
        <Face
          title={packet.activityName ?? '膨胀神券'}
          amount={packet.salePrice}
          threshold={packet.thresholdAmount}
          validity={[
            `最高可膨胀至${primePrice(packet.deductionAmountMax)}元`,
            ...(packet.useLimitDesc ?? []),
          ].join('，')}
          button="立即膨胀"
          isShown={!grown}
          onPress={onExpand}
        />
        <Face
          title="膨胀成功"
          amount={grown?.amount}
          threshold={grown?.threshold}
          validity={packet.timePeriod}
          button={grown?.isInUse ? '已为您使用' : '知道了'}
          isShown={Boolean(grown)}
          isBack
          onPress={onDone}
        />
      </View>
      <Image aria-hidden source={{ uri: stars }} style={styles.stars} />
    </View>
  )
}

/**
 * The turn needs several styles together. `preserve-3d` keeps the faces in one space with their
 * parent, and `backfaceVisibility` hides whichever is turned away. The back starts at 180 degrees,
 * so the parent's further 180 make 360 and its text reads the right way round, while the front
 * goes from 0 to 180 and disappears. The 500 ms transition on the parent animates this, with no
 * animation code in the component.
 */
const styles = StyleSheet.create({
  area: { width: rpx(650), height: rpx(634), transformStyle: 'preserve-3d', ...transition('transform', 500) },
  stars: {
    position: 'absolute',
    alignSelf: 'center',
    width: rpx(606),
    height: rpx(206),
    pointerEvents: 'none',
  },
  turned: { transform: [{ perspective: 1000 }, { rotateY: '180deg' }] },
  face: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    alignItems: 'center',
    borderRadius: rpx(48),
    backfaceVisibility: 'hidden',
    backgroundImage: 'linear-gradient(#FF7A55, #D22333)',
  },
  back: { transform: [{ rotateY: '180deg' }] },
  paper: {
    position: 'absolute',
    top: rpx(36),
    width: rpx(578),
    height: rpx(372),
    borderRadius: rpx(32),
    backgroundImage: 'linear-gradient(#FFFDF8, #FFE9CE)',
  },
  title: {
    marginTop: rpx(86),
    lineHeight: rpx(56),
    fontSize: rpx(40),
    fontWeight: '600',
    color: colors.kitRed,
  },
  sign: {
    marginTop: rpx(8),
    height: rpx(108),
    lineHeight: rpx(108),
    fontSize: rpx(52),
    fontWeight: '600',
    color: colors.kitRed,
  },
  amount: { fontSize: rpx(76) },
  threshold: { marginTop: rpx(4), lineHeight: rpx(34), fontSize: rpx(24), color: colors.kitRed },
  validity: { marginTop: rpx(14), height: rpx(34), fontSize: rpx(24), color: colors.kitRed },
  button: {
    width: rpx(538),
    height: rpx(80),
    marginTop: rpx(114),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(40),
    backgroundColor: '#FFF2E0',
  },
  buttonText: { fontSize: rpx(32), fontWeight: '500', color: colors.kitRed },
})
