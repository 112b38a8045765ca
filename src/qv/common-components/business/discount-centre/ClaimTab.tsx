import { type ReactNode, useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { CouponMotionProps } from '@/qv/common-components/advanced/coupon-item/couponItemProps'
import {
  CLAIMED_COUPON_STAMP_IMAGE,
  CouponClaimedCard,
  CouponClaimedGroup,
} from '@/qv/common-components/business/coupon-claim/CouponClaimed'
import { CouponClaimPackageCard } from '@/qv/common-components/business/coupon-claim/CouponClaimPackageCard'
import {
  type ClaimContent,
  QVCouponClaimMotion,
} from '@/qv/common-components/common/coupon-claim-motion/QVCouponClaimMotion'
import {
  CLAIM_ACTIVITY_KIND,
  CLAIM_CARD_KIND,
  type ClaimActivity,
  type ClaimGroup,
} from '@/qv/ordering-shared/claimActivities'
import { type ClaimState, type Claims, getClaimActivityMotionTargetId } from './useClaims'

/** A coupon among those that can be claimed, or were. */
export interface ClaimRow<Model> extends CouponMotionProps {
  item: Model
  /** Says on the button how the claim stands; nothing once it is claimed. */
  claimText?: string
  /** Off while the list is only measured. */
  exposureEnabled: boolean
}

interface ClaimTabProps<Coupon, Model> {
  group: ClaimGroup<Coupon, Model>
  claims: Claims<Coupon, Model>
  /** Reports the tap on an activity; the claim follows. */
  onClaim?(activity: ClaimActivity<Coupon, Model>): void
  /** Keep it while it draws the same, as all of the list is drawn again with it. */
  renderCoupon(row: ClaimRow<Model>): ReactNode
}

/** What can be claimed for free, each activity followed by what the customer has of it. */
export function ClaimTab<Coupon, Model>(props: ClaimTabProps<Coupon, Model>) {
  const { group, claims, onClaim, renderCoupon } = props
  const { state, claimMotionRef, claimActivities } = claims
  const visible = state.visibleGroup ?? group
  const renderContent = useCallback(
    (content: ClaimContent) => {
      const shown = (content.mode === 'measure' && state.measureGroup) || visible
      function claim(activity: ClaimActivity<Coupon, Model>) {
        onClaim?.(activity)
        void claimActivities({ group: shown, activities: [activity] })
      }
      return shown.activities.map((activity) => (
        <View key={activity.activityKey} style={styles.activity}>
          <Pending {...{ activity, content, state, renderCoupon }} onClaim={claim} />
          <Claimed {...{ activity, content, state, renderCoupon }} />
        </View>
      ))
    },
    [visible, state, renderCoupon, onClaim, claimActivities],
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

interface ActivityProps<Coupon, Model> extends Pick<ClaimTabProps<Coupon, Model>, 'renderCoupon'> {
  activity: ClaimActivity<Coupon, Model>
  content: ClaimContent
  state: ClaimState<Coupon, Model>
}

function Pending<Coupon, Model>({
  activity,
  content,
  state,
  renderCoupon,
  onClaim,
}: ActivityProps<Coupon, Model> & { onClaim(activity: ClaimActivity<Coupon, Model>): void }) {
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
  return (
    <content.Source id={activityKey}>
      {renderCoupon({
        item: pendingItems[0].couponViewModel,
        claimText: claiming ? '领券中···' : '领券',
        exposureEnabled: content.mode === 'visible',
      })}
    </content.Source>
  )
}

function Claimed<Coupon, Model>({ activity, content, state, renderCoupon }: ActivityProps<Coupon, Model>) {
  if (activity.claimedItems.length === 0) return null
  const isBundle = activity.activityKind === CLAIM_ACTIVITY_KIND.BUNDLE
  // In the package's own order, so that a card does not move when it is used.
  const items = activity.claimedItems.toSorted(
    (one, other) => Number(one.displayNumber) - Number(other.displayNumber),
  )
  const cards = items.map((item) => {
    const id = getClaimActivityMotionTargetId(activity, item)
    const isTarget = state.targetIds.includes(id)
    const card = renderCoupon({
      item: item.couponViewModel,
      exposureEnabled: content.mode === 'visible',
      MotionTargetAnchor: isTarget ? content.TargetAnchor : undefined,
      motionTargetId: id,
      claimedStampSource: CLAIMED_COUPON_STAMP_IMAGE,
      claimedInBundleGroup: isBundle,
    })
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
