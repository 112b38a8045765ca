/*
 * Draws one coupon as a card that can flash and is tracked when seen, and turns taps on it into
 * reports and calls to the list's handlers. `cardOf` makes the card's props from the coupon;
 * `tapsOf` makes its handlers, which report first and call the list last. The row keeps no state:
 * whether a coupon is in use is read from `usedCount`. Being memoised, a row is skipped only if
 * its props are all identical to the last ones; the cast at the end gives back the type parameter
 * that `memo` loses.
 */
import { type ComponentProps, memo } from 'react'
import { StyleSheet } from 'react-native'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { CouponItem } from '@/qv/common-components/advanced/coupon-item/CouponItem'
import {
  COUNTER_BOX,
  type CouponMotionProps,
} from '@/qv/common-components/advanced/coupon-item/couponItemProps'
import { FlashAnimation } from '@/qv/common-components/common/FlashAnimation'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { TDController } from '@/qv/common-components/common/tracker/TDController'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import { cardOf, couponLabelOf, type ListedCoupon, pageTypeOf } from './listedCoupon'

/** What all rows of a list have in common. */
export interface CouponRowSettings<Coupon> {
  brand?: string
  /** "MENU", or else the page that confirms the order. */
  pageFrom?: string
  bookingTime?: number
  appCouponTag?: string
  /**
   * `apply` is true to use the coupon and false to take it off.
   */
  onSelect?(coupon: Coupon, apply: boolean): void
  onPlus?(coupon: Coupon): void
  onMinus?(coupon: Coupon): void
  onShowDetail?(coupon: Coupon): void
}

type Flash = Pick<
  ComponentProps<typeof FlashAnimation>,
  | 'animation_play_state'
  | 'animated_duration'
  | 'animation_play_state_paused'
  | 'animation_view_loading_completed'
  | 'animation_play_listener'
>

interface CouponRowProps<Coupon> extends CouponRowSettings<Coupon>, CouponMotionProps, Flash {
  item: Coupon
  index: number
  exposureEnabled?: boolean
  /** The row flashes once, whatever else is said of its flash. */
  playVCouponAnimation?: boolean
}

function tapsOf<Coupon extends ListedCoupon>({ item, brand, pageFrom, ...row }: CouponRowProps<Coupon>) {
  const pagetype = pageTypeOf(pageFrom)
  const coupon = couponLabelOf(item)
  const click = (name: string, params: object, options?: { id?: string }) =>
    commonComponentsTracker.onEvent(name, {
      eventType: 'onClickEvent',
      params: { pagetype, ...params },
      options,
    })
  const clickOn = (name: string, params?: { type: string }) =>
    click(name, { activityID: item.activityId, c_i_id: item.couponCode, ...params }, { id: item.couponCode })

  function onSelect() {
    // A coupon with a counter changes through plus and minus, so a plain tap reaches the list only
    // if it is disabled or has an `exchange_statu_name`. It also reports just the coupon click,
    // without the checkbox and button events.
    const isCounter = item.buttonType === COUNTER_BOX
    // A count of 0 or a missing one means apply; with 1 in use, the tap takes the coupon off.
    const apply = !item.usedCount
    if (!isCounter) click('discountcenter_checkbox', { coupon })
    TDController.onEvent('discountcenter_coupon_click', brand, { coupon, pagetype })
    if (!isCounter) clickOn('discountcenter_button', { type: apply ? '立即使用' : '取消使用' })
    if (!isCounter || item.disable || item.exchange_statu_name) row.onSelect?.(item, apply)
  }
  return {
    onSelect,
    // Goes on as a tap on the card, so one tap on the picture sends its own report and then those
    // of `onSelect`.
    onClickImage() {
      click('discountcenter_couponpicture', { coupon })
      onSelect()
    },
    onPlus() {
      click('discountcenter_plus', { coupon })
      clickOn('discountcenter_button', { type: '加' })
      row.onPlus?.(item)
    },
    onMinus() {
      click('discountcenter_reduce', { coupon })
      clickOn('discountcenter_button', { type: '减' })
      row.onMinus?.(item)
    },
    // In a `CouponList` the row's handler is the list's own, which sends an event of its own
    // before the rules open.
    onShowDetail() {
      clickOn('discountcenter_userules')
      row.onShowDetail?.(item)
    },
  }
}

/** One coupon of a list: its card, with what is reported of it. */
export const CouponRow = memo(function CouponRow<Coupon extends ListedCoupon>(row: CouponRowProps<Coupon>) {
  const { item, index, pageFrom, exposureEnabled = true, appCouponTag } = row
  const { MotionTargetAnchor, motionTargetId, claimedStampSource, claimedInBundleGroup, bookingTime } = row
  // The flag wins over `animation_play_state`, and further down it also marks the loading as
  // completed. Flash and card get the same state, so neither is told to run without the other.
  const playState = row.playVCouponAnimation ? 'running' : row.animation_play_state
  const seen = {
    eventId: 'discountcenter_coupon',
    params: { pagetype: pageTypeOf(pageFrom), activityID: item.activityId, c_i_id: item.couponCode },
    options: { id: item.couponCode, bl: env.configs.bl },
  }
  // A duration of 0 falls back to 2000 too, because of `||`. `tapsOf` is spread after `cardOf`, so
  // its handlers win over card props of the same name.
  return (
    <FlashAnimation
      animation_play_state={playState}
      animated_duration={row.animated_duration || 2000}
      animation_play_state_paused={row.animation_play_state_paused}
      animation_view_loading_completed={row.playVCouponAnimation || row.animation_view_loading_completed}
      animation_play_listener={row.animation_play_listener}
      styles={[styles.row, index > 0 && styles.following]}
    >
      <ExView
        enable={exposureEnabled}
        expInfo={calculate_base_params({ scene: 'view', original_params: seen })}
      >
        <CouponItem
          {...cardOf(item, appCouponTag)}
          {...{ MotionTargetAnchor, motionTargetId, claimedStampSource, claimedInBundleGroup, bookingTime }}
          {...tapsOf(row)}
          animation_play_state={playState}
        />
      </ExView>
    </FlashAnimation>
  )
}) as <Coupon extends ListedCoupon>(row: CouponRowProps<Coupon>) => React.ReactNode

const styles = StyleSheet.create({
  row: { borderRadius: rpx(16) },
  following: { marginTop: rpx(20) },
})
