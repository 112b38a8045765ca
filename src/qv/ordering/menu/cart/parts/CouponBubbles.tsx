import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { useEvent } from '@/platform/events'
import { playSteps } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'
import { isGuideDue } from '@/qv/common-components/business/newbie-guide/guideMark'
import { SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { TicketIcon } from '@/qv/common-components/common/icons/drawings'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { NOTIFICATION_TYPES } from '@/qv/ordering/core/constants'
import { yellowTipHeight } from '@/qv/ordering/menu/cart/cartGeometry'
import { openCouponCenter } from '@/qv/ordering/menu/cart/cartPages'
import { countCoupons } from '@/qv/ordering/menu/cart/cartRules'
import { wayOfOrdering } from '@/qv/ordering/menu/parts/MenuGuide'

/** Once the menu is ready: a moment's word of the coupons that the customer has, or else of those to claim, or to have for V-gold. */
export function CouponBubbles() {
  const usable = useAppSelector((state) =>
    countCoupons(state.cart_data.couponInfo.coupons.filter(({ isAvailable }) => isAvailable)),
  )
  const claimable = useAppSelector(
    (state) => state.cart_data.couponInfo.receiveCertificateList.filter(({ issueTime }) => !issueTime).length,
  )
  const affordable = useAppSelector(
    (state) =>
      state.cart_data.couponInfo.vCertificateList.filter(({ issueTime, disable }) => !issueTime && !disable)
        .length,
  )
  const tipHeight = useAppSelector((state) => yellowTipHeight(state.menu_data.promotionShowTipInfo))
  const [isDue, setDue] = useState(false)
  const [isCovered, setCovered] = useState(false)
  useEvent(NOTIFICATION_TYPES.FIND_COUPON_BUBBLE_EVENT1, () => {
    setDue(true)
    setCovered(isGuideDue(wayOfOrdering()))
  })
  useEvent('newbieGuideOver', () => setCovered(false))
  if (!isDue || isCovered || usable + claimable + affordable === 0) return null

  const dismiss = () => setDue(false)
  function open(tab: string) {
    dismiss()
    openCouponCenter(tab)
  }
  const showGold = () =>
    openCouponCenter('v_certificate', { isFromVCertificateBubble: true, resetVCertificateBubble: dismiss })
  const offer =
    claimable > 0
      ? { text: `${claimable}张券待领`, action: '去领取', onPress: () => open('receive_certificate') }
      : { text: `V金可兑${affordable}张券`, action: '去兑换', onPress: showGold }
  return (
    <View style={[styles.ground, { bottom: rpx(tipHeight) + SAFE_BOTTOM_HEIGHT }]}>
      {usable > 0 ? (
        <UsableBubble count={usable} onPress={() => open('certificate')} onGone={dismiss} />
      ) : (
        <ClaimBubble {...offer} onGone={dismiss} />
      )}
    </View>
  )
}

interface BubbleProps {
  onPress(): void
  onGone(): void
}

const STAYS_FOR = 4000
const posed = (scale: number, angle = 0) => ({ transform: `scale(${scale}) rotate(${angle}deg)` })
const growAndShake = [
  { look: posed(1), duration: 500, easing: 'linear' },
  ...[-3, 3, -2, 2, 0].map((angle) => ({ look: posed(1, angle), duration: 400 })),
]
const shrink = [{ look: posed(0), duration: 500, easing: 'linear' }]

function UsableBubble({ count, onPress, onGone }: BubbleProps & { count: number }) {
  const bubble = useRef<View>(null)
  const [isLeaving, setLeaving] = useState(false)
  const gone = useLatest(onGone)
  useEffect(() => {
    if (isLeaving) return playSteps(bubble.current, shrink, { onEnd: () => gone.current() })
    playSteps(bubble.current, growAndShake)
    const timer = setTimeout(() => setLeaving(true), STAYS_FOR)
    return () => clearTimeout(timer)
  }, [isLeaving])

  return (
    <Pressable
      ref={bubble}
      accessibilityRole="button"
      style={[styles.usable, isLeaving && styles.leaving]}
      onPress={onPress}
    >
      <View style={styles.usableBox}>
        <View style={styles.tickets}>
          <View style={styles.lowerTicket}>
            <TicketIcon size={88} color="#F3B766" ink="#F3B766" />
          </View>
          <View>
            <TicketIcon size={88} color="#FDEDCF" ink={colors.kitRed} />
          </View>
        </View>
        <View>
          <Text style={styles.title}>{`您有${count}张优惠券可用`}</Text>
          <Text style={styles.subtitle}>用券下单更划算</Text>
        </View>
      </View>
      <Svg width={rpx(32)} height={rpx(16)} viewBox="0 0 32 16" style={styles.pointer}>
        <path d="M0 0H32L16 16Z" fill={colors.kitRed} />
      </Svg>
    </Pressable>
  )
}

function ClaimBubble({ text, action, onPress, onGone }: BubbleProps & { text: string; action: string }) {
  const gone = useLatest(onGone)
  // It lies over the classes, which are to be reached again.
  useEffect(() => {
    const timer = setTimeout(() => gone.current(), 2 * STAYS_FOR)
    return () => clearTimeout(timer)
  }, [])
  return (
    <View style={styles.claim}>
      <Svg width={rpx(198)} height={rpx(122)} viewBox="0 0 198 122" style={StyleSheet.absoluteFill}>
        <path
          d="M16 0H182A16 16 0 0 1 198 16V94A16 16 0 0 1 182 110H46L34 122L22 110H16A16 16 0 0 1 0 94V16A16 16 0 0 1 16 0Z"
          fill="#F58219"
        />
      </Svg>
      <Pressable accessibilityRole="button" style={styles.claimContent} onPress={onPress}>
        <Text numberOfLines={1} style={styles.claimText}>
          {text}
        </Text>
        <Text style={[styles.claimText, styles.pill]}>{action}</Text>
      </Pressable>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="关闭领券提示"
        style={styles.close}
        onPress={onGone}
      >
        <QVIcon type="close" size={28} color={colors.surface} />
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  ground: { position: 'absolute', left: rpx(24) },
  usable: {
    position: 'absolute',
    bottom: rpx(162),
    width: rpx(464),
    height: rpx(160),
    transform: 'scale(0) rotate(0deg)',
    transformOrigin: '22px 63px',
  },
  leaving: { transformOrigin: '31.5px 87px' },
  usableBox: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: rpx(24),
    backgroundColor: colors.kitRed,
  },
  tickets: { marginLeft: rpx(28), marginRight: rpx(24) },
  lowerTicket: { position: 'absolute', top: rpx(-10), transform: 'rotate(-14deg)' },
  title: { fontSize: rpx(30), fontWeight: '600', color: colors.surface },
  subtitle: { marginTop: rpx(4), fontSize: rpx(24), color: '#FDEDCF' },
  pointer: { marginTop: -1, marginLeft: rpx(24) },
  claim: { position: 'absolute', bottom: rpx(172), width: rpx(198), height: rpx(122) },
  claimContent: { alignItems: 'center', justifyContent: 'center', gap: rpx(6), height: rpx(110) },
  claimText: { fontSize: rpx(24), lineHeight: rpx(38), fontWeight: '500', color: colors.surface },
  pill: { paddingHorizontal: rpx(24), borderRadius: rpx(20), backgroundColor: colors.kitRed },
  close: { position: 'absolute', top: rpx(-12), right: rpx(-12), padding: rpx(14) },
})
