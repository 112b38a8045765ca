import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { CouponRow } from '@/qv/common-components/business/coupon-list/CouponRow'
import type { ClaimContent } from '@/qv/common-components/common/coupon-claim-motion/QVCouponClaimMotion'
import {
  CLAIMED_COUPON_STAMP_IMAGE,
  CouponClaimedCard,
  CouponClaimedGroup,
  CouponClaimPackageCard,
  QVCouponClaimMotion,
} from '@/qv/ordering/discount/couponClaimComponents'
import type { CartClaimActivity } from '@/qv/ordering/discount/couponClaims'
import { trackClick } from '@/qv/ordering/discount/tracking'
import {
  type ClaimState,
  type Claims,
  getClaimActivityMotionTargetId,
} from '@/qv/ordering/discount/useClaims'
import type { CartClaimGroup } from '@/qv/ordering/state/cart/claimGroups'
import { CLAIM_ACTIVITY_KIND, CLAIM_CARD_KIND } from '@/qv/ordering-shared/claimActivities'
import type { Rows } from './CouponTabs'

/** What can be claimed for free, each activity followed by what the customer has of it. */
export function ClaimTab({ group, rows, claims }: { group: CartClaimGroup; rows: Rows; claims: Claims }) {
  const { state, claimMotionRef, claimActivities } = claims
  const visible = state.visibleGroup ?? group
  const renderContent = useCallback(
    (content: ClaimContent) => {
      const shown = (content.mode === 'measure' && state.measureGroup) || visible
      function onClaim(activity: CartClaimActivity) {
        trackClick(
          'discountcenter_receivecoupons',
          { coupon: `${activity.bundleName}_${activity.bundleCode}` },
          'default',
        )
        void claimActivities({ group: shown, activities: [activity] })
      }
      return shown.activities.map((activity) => (
        <View key={activity.activityKey} style={styles.activity}>
          <Pending {...{ activity, content, state, rows, onClaim }} />
          <Claimed {...{ activity, content, state, rows }} />
        </View>
      ))
    },
    [visible, state, rows, claimActivities],
  )
  return (
    <QVCouponClaimMotion
      ref={claimMotionRef}
      contentStyle={styles.content}
      highlightCutoutColor="#F7F6F4"
      scrollViewProps={{ showsVerticalScrollIndicator: false }}
      renderContent={renderContent}
    />
  )
}

interface ActivityProps {
  activity: CartClaimActivity
  content: ClaimContent
  state: ClaimState
  rows: Rows
}

function Pending({
  activity,
  content,
  state,
  rows,
  onClaim,
}: ActivityProps & { onClaim(activity: CartClaimActivity): void }) {
  const { activityKey, pendingCardKind, pendingItems } = activity
  const claiming = state.claimingActivityKeys.includes(activityKey)
  if (pendingCardKind === CLAIM_CARD_KIND.NONE) return null
  if (pendingCardKind === CLAIM_CARD_KIND.BUNDLE)
    return (
      <CouponClaimPackageCard
        {...{ activity, claiming, onClaim }}
        MotionSource={content.Source}
        motionSourceId={activityKey}
      />
    )
  const item = { ...pendingItems[0].couponViewModel, exchange_statu_name: claiming ? '领券中···' : '领券' }
  return (
    <content.Source id={activityKey}>
      <CouponRow {...rows} item={item} index={0} exposureEnabled={content.mode === 'visible'} />
    </content.Source>
  )
}

function Claimed({ activity, content, state, rows }: ActivityProps) {
  if (activity.claimedItems.length === 0) return null
  const isBundle = activity.activityKind === CLAIM_ACTIVITY_KIND.BUNDLE
  // In the package's own order, so that a card does not move when it is used.
  const items = activity.claimedItems.toSorted(
    (one, other) => Number(one.displayNumber) - Number(other.displayNumber),
  )
  const cards = items.map((item) => {
    const id = getClaimActivityMotionTargetId(activity, item)
    const isTarget = state.targetIds.includes(id)
    const card = (
      <CouponRow
        {...rows}
        item={item.couponViewModel}
        index={0}
        exposureEnabled={content.mode === 'visible'}
        MotionTargetAnchor={isTarget ? content.TargetAnchor : undefined}
        motionTargetId={id}
        claimedStampSource={CLAIMED_COUPON_STAMP_IMAGE}
        claimedInBundleGroup={isBundle}
      />
    )
    return (
      <CouponClaimedCard key={id} showStamp={false}>
        {isTarget ? <content.TargetItem id={id}>{card}</content.TargetItem> : card}
      </CouponClaimedCard>
    )
  })
  return (
    <View style={[styles.claimed, isBundle && styles.group]}>
      {isBundle ? <CouponClaimedGroup>{cards}</CouponClaimedGroup> : cards}
    </View>
  )
}

const styles = StyleSheet.create({
  content: { minHeight: '100%', paddingTop: rpx(4), paddingHorizontal: rpx(20), paddingBottom: rpx(156) },
  activity: { gap: rpx(16), marginTop: rpx(16) },
  // The last card's own space below it is the space to the next activity.
  claimed: { marginBottom: rpx(-16) },
  group: { marginHorizontal: rpx(-20), marginBottom: 0 },
})
