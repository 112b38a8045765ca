/*
 * Shows a row of gifts under a header with a badge, and rewards a taken gift by a flight to the
 * badge while its count rolls up. A tap measures the button, awaits the owner's action and then
 * starts the same reward that the ref offers to outside callers. The reward runs the flight and
 * the count side by side and tells the listeners at the end. Views register themselves by name in
 * a shared map, from which the flight takes its places.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { EventOptions } from '@/common/tracking/tracker'
import { wantsMotion } from '@/platform/motion'
import { useLatest } from '@/platform/useLatest'
import type { ShownGiftItem } from '@/qv/common-components/business/benefit/giftItem'
import {
  buildGiftTrackParams,
  getGiftExposeEventId,
} from '@/qv/common-components/business/benefit/giftTracking'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import { GiftFlyOverlay, type GiftFlyOverlayHandle } from './fly/GiftFlyOverlay'
import { measureRefCenter, playGiftFlyAnimation } from './fly/giftFlyEngine'
import type { Point } from './fly/packetFlight'
import { type Columns, columnGap, getVisibleGiftItems } from './giftLayoutRules'
import { GiftBadge } from './parts/GiftBadge'
import { OrderExclusiveGiftItem } from './parts/OrderExclusiveGiftItem'
import { resolveRewardTargetCount, useRewardSequence } from './useRewardSequence'

/**
 * The index is the place among the visible gifts, not in the list handed in. The anchors are named
 * by it, so a caller of playRewardAnimation must pass the same one.
 */
type GiftListener<Result = void> = (item: ShownGiftItem, index: number) => Result

interface RewardOptions {
  targetCount?: number
  /** Names the count when `targetCount` does not. */
  actionResult?: unknown
  /**
   * Matters only when the card's root cannot be measured: the flight is then laid between two
   * points, and this one spares measuring the button.
   */
  fromCenter?: Point
  skipFly?: boolean
  /** Nobody is told of the end. */
  skipConfirm?: boolean
  onComplete?: GiftListener
}

export interface GiftCardHandle {
  /** For several gifts at once, call it for each with the same count: the first rolls, all fly. */
  playRewardAnimation(item: ShownGiftItem, index: number, options?: RewardOptions): Promise<true>
}

interface QVOrderExclusiveGiftProps {
  ref?: Ref<GiftCardHandle>
  title?: string
  items?: ShownGiftItem[]
  obtainedCount?: number
  /** The badge shows also while there is nothing to count. */
  showBadge?: boolean
  badgeVariant?: 'count' | 'view'
  /**
   * Shows the tip whatever the reward does, whereas turning off `autoShowNewCouponTip` silences
   * just the tip that a reward brings.
   */
  showNewCouponTip?: boolean
  autoShowNewCouponTip?: boolean
  enableFlyAnimation?: boolean
  flyImage?: string
  trackOptions?: EventOptions
  containerStyle?: StyleProp<ViewStyle>
  /** Any answer but false is followed by the reward. */
  onItemAction?: GiftListener<unknown>
  onBadgeClick?(): void
  onFlyAnimationEnd?: GiftListener
}

/** The gifts that come with an order, and the badge that they fly to when the customer has taken them. */
export function QVOrderExclusiveGift({
  ref,
  title = '本单专属好礼',
  obtainedCount = 0,
  badgeVariant = 'count',
  autoShowNewCouponTip = true,
  enableFlyAnimation = true,
  ...props
}: QVOrderExclusiveGiftProps) {
  const items = getVisibleGiftItems(props.items)
  // The cast also passes 0 for an empty list, which is harmless to the layout because the render
  // returns before it uses the number.
  const columns = items.length as Columns
  // The badge draws this count and not the prop, so it can climb from 3 to 6 while `obtainedCount`
  // is still 3.
  const reward = useRewardSequence(obtainedCount)
  const onFlyAnimationEnd = useLatest(props.onFlyAnimationEnd)
  const overlay = useRef<GiftFlyOverlayHandle>(null)
  // Kept in state for one map per mounted card; writing to it causes no render. The ref callback
  // returns nothing, since React may take a returned function for a cleanup.
  const [anchors] = useState(() => new Map<string, View | null>())
  const anchor = (name: string) => (view: View | null) => void anchors.set(name, view)

  async function playRewardAnimation(item: ShownGiftItem, index: number, options: RewardOptions = {}) {
    // A target of 0 counts as given; only null or undefined falls back to the action's result.
    const target =
      options.targetCount ?? resolveRewardTargetCount(options.actionResult, reward.count, obtainedCount)
    // Starts at once, before the count is run, so gifts rewarded together all fly. Without a
    // flight the run gets undefined and the count goes on alone.
    const flight =
      enableFlyAnimation && !options.skipFly && wantsMotion()
        ? playGiftFlyAnimation({
            overlay: overlay.current,
            image: item.flyImage ?? props.flyImage,
            layoutCount: columns,
            itemIndex: index,
            fromCenter: options.fromCenter,
            fromRef: anchors.get(`action-${index}`),
            toRef: anchors.get('badge'),
            itemRef: anchors.get(`item-${index}`),
            bodyRef: anchors.get('body'),
            rootRef: anchors.get('root'),
          })
        : undefined
    // A run that answers false tells nobody, which is how two gifts with one target report a
    // single end. The listener is read after the wait, not when the flight begins.
    if ((await reward.run(target, flight)) && !options.skipConfirm) {
      options.onComplete?.(item, index)
      onFlyAnimationEnd.current?.(item, index)
    }
    // True also when nobody was told, so the caller learns from it that the call is over, not how
    // it went.
    return true as const
  }
  // Without a dependency list the handle is renewed at each render, and so works with the current
  // props and count.
  useImperativeHandle(ref, () => ({ playRewardAnimation }))

  // Without a handler a tap does nothing, not even a reward. Measuring can hold the action back: a
  // button without a size is tried six times, 80 ms apart, so about 480 ms.
  async function act(item: ShownGiftItem, index: number) {
    if (!props.onItemAction) return
    // Measured first: the action may take the button away.
    const fromCenter = enableFlyAnimation ? await measureRefCenter(anchors.get(`action-${index}`)) : undefined
    try {
      const actionResult = await props.onItemAction(item, index)
      // A handler that returns nothing is rewarded as well. The reward is not awaited, so this
      // function ends before the flight does.
      if (actionResult !== false) playRewardAnimation(item, index, { fromCenter, actionResult })
    } catch (error) {
      console.error('[OEG-点击] onItemAction 执行出错', error)
    }
  }

  const badgeParams = { buttonname: `已获得${obtainedCount}张券` }
  // A badge that shows no coupons is not tracked when pressed, but its listener is still called.
  function pressBadge() {
    if (obtainedCount > 0)
      commonComponentsTracker.onEvent('orderdetails_issuedmodulebutton', {
        eventType: 'onClickEvent',
        params: badgeParams,
        options: props.trackOptions,
      })
    props.onBadgeClick?.()
  }

  // An empty event id gives undefined, so that gift carries no exposure data.
  function exposure(eventId: string, id: string, params = {}) {
    const options = { id, bl: props.trackOptions?.bl ?? env.configs.bl }
    return eventId
      ? calculate_base_params({ scene: 'view', original_params: { eventId, params, options } })
      : undefined
  }

  // Has to stay below the hooks, whose order must not change when gifts arrive later. An emptied
  // list also unmounts the overlay, which cancels the flights under way.
  if (items.length === 0) return null
  return (
    <ExView expInfo={exposure('orderdetails_exclusivebenefits', 'order_exclusive_gift_section')}>
      <View
        ref={anchor('root')}
        id="qv-oeg-root"
        role="group"
        aria-label={title}
        style={[styles.card, props.containerStyle]}
      >
        <View style={styles.header}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <View ref={anchor('badge')} id="qv-oeg-badge" style={styles.badgePlace}>
            {(props.showBadge || obtainedCount > 0 || reward.isRunning) && (
              <ExView expInfo={exposure('orderdetails_issuedmodule', 'oeg_badge', badgeParams)}>
                <GiftBadge
                  variant={badgeVariant}
                  count={reward.count}
                  rollsTo={reward.rollsTo}
                  showsTip={props.showNewCouponTip || (autoShowNewCouponTip && reward.showsTip)}
                  onPress={pressBadge}
                />
              </ExView>
            )}
          </View>
        </View>
        <View ref={anchor('body')} id="qv-oeg-body" style={[styles.body, { gap: rpx(columnGap(columns)) }]}>
          {items.map((item, index) => (
            <ExView
              key={`${columns}-${item.slotType ?? ''}-${item.id || index}`}
              expInfo={exposure(
                getGiftExposeEventId(item),
                `oeg_${item.slotType}`,
                buildGiftTrackParams(item),
              )}
              style={styles.column}
            >
              <OrderExclusiveGiftItem
                item={item}
                itemKey={item.id || String(index)}
                layoutCount={columns}
                onAction={() => act(item, index)}
                onItemAnchorRef={anchor(`item-${index}`)}
                onActionAnchorRef={anchor(`action-${index}`)}
              />
            </ExView>
          ))}
        </View>
      </View>
      <GiftFlyOverlay ref={overlay} />
    </ExView>
  )
}

const styles = StyleSheet.create({
  card: {
    paddingTop: rpx(16),
    paddingBottom: rpx(24),
    paddingHorizontal: rpx(20),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: rpx(48) },
  title: { flex: 1, fontSize: rpx(28), fontWeight: '500', color: '#333333' },
  // Without the badge a gift has still something to aim at.
  badgePlace: { minWidth: rpx(120), minHeight: rpx(40) },
  body: { flexDirection: 'row', alignItems: 'flex-start', marginTop: rpx(16) },
  column: { flex: 1 },
})
