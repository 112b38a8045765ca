/*
 * Draws a package of coupons as one card with its icon, name, number of coupons left to claim and
 * a claim button. It holds no state and sends no request: a tap hands the caller's own `activity`
 * object back through `onClaim`, and the caller sets `claiming`. The type parameter keeps whatever
 * further fields the caller's activity has. With a `MotionSource` and an id for it, the finished
 * card is wrapped in that component.
 */
import type { ComponentType, ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { VIP_LEVEL_NAME } from '@/qv/common-components/common/commonComponentsConstants'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { CLAIM_VIP_DISPLAY_TYPES } from '@/qv/ordering-shared/claimActivities'

interface CouponPackage {
  bundleName?: string
  bundleIcon?: string
  pendingCount?: number
  displayType?: string
  /**
   * Looked up as a number, so '2' and 2 give the same tag.
   */
  level?: string | number
}

interface CouponClaimPackageCardProps<Activity> {
  activity: Activity
  claiming?: boolean
  onClaim(activity: Activity): void
  /** Tells the claim motion where its packets start. */
  MotionSource?: ComponentType<{ id: string; children?: ReactNode }>
  /**
   * Needed together with `MotionSource`; with either one missing the card stands bare.
   */
  motionSourceId?: string
}

/** Several coupons that are claimed with one tap. */
export function CouponClaimPackageCard<Activity extends CouponPackage>(
  props: CouponClaimPackageCardProps<Activity>,
) {
  const { activity, claiming = false, onClaim, MotionSource, motionSourceId } = props
  const { bundleName = '', bundleIcon, pendingCount = 0, displayType = '', level } = activity
  // False for other display types, undefined for a level without a name; both leave the corner tag
  // out. A missing level turns into NaN and so finds no name.
  const tier = CLAIM_VIP_DISPLAY_TYPES.includes(displayType) && VIP_LEVEL_NAME[Number(level)]
  // The button has no `disabled` prop; its handler drops the tap instead while a claim runs or
  // when nothing is pending. With 3 pending and no claim running, a tap calls `onClaim`; with 0
  // pending it does nothing.
  const card = (
    <View role="group" aria-label={bundleName} style={styles.card}>
      {!!bundleIcon && (
        <NetworkImage
          src={bundleIcon}
          needDefaultImage={false}
          autoSize={{ height: rpx(106) }}
          style={styles.icon}
        />
      )}
      <View style={styles.content}>
        <Text numberOfLines={2} style={styles.title}>
          {bundleName}
        </Text>
        <Text style={styles.countLabel}>
          <Text style={styles.count}>{pendingCount}</Text>张券待领取
        </Text>
      </View>
      <Pressable
        role="button"
        style={[
          styles.button,
          { backgroundColor: ThemeColorManager.getPrimaryColor() },
          claiming && styles.busy,
        ]}
        onPress={() => !claiming && pendingCount > 0 && onClaim(activity)}
      >
        <Text style={[styles.buttonText, claiming && styles.busyText]}>
          {claiming ? '领券中···' : '领券'}
        </Text>
      </Pressable>
      {!!tier && <Text style={styles.tag}>{tier}享</Text>}
    </View>
  )
  return MotionSource && motionSourceId ? <MotionSource id={motionSourceId}>{card}</MotionSource> : card
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(92),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(8),
    overflow: 'hidden',
    backgroundImage: 'linear-gradient(100deg, #FFE2D6, #FFF6EC 55%, #FFFFFF)',
  },
  icon: { marginLeft: ypx(10), marginRight: ypx(18) },
  content: { flex: 1, gap: ypx(4), marginRight: ypx(8) },
  title: { fontSize: ypx(15), lineHeight: ypx(20), fontWeight: '500', color: '#111111' },
  countLabel: { fontSize: ypx(12), color: colors.textSoft },
  count: { marginRight: ypx(2), fontSize: ypx(20), fontWeight: '600', color: colors.kitRed },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(66),
    height: ypx(24),
    borderRadius: ypx(12),
  },
  busy: { opacity: 0.45 },
  buttonText: { fontSize: ypx(12), color: colors.surface, whiteSpace: 'nowrap' },
  busyText: { fontSize: ypx(10) },
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: ypx(7),
    borderBottomLeftRadius: ypx(8),
    backgroundColor: '#F1D495',
    fontSize: ypx(10),
    lineHeight: ypx(16),
    color: '#462800',
  },
})
