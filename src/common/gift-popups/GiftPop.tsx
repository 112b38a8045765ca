/*
 * Shows a gift of coupons, either as a popup over the screen or laid into a page. useGift supplies
 * the offer, the selection and the actions; the component draws them and keeps one state of its
 * own, the offer that is about to be given up. Closing the popup does not dismiss it: the question
 * in GiveUp opens first, and its answer leads either back to the coupons or on to giveUp.
 */
import { type ReactNode, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { usePopupTurn } from '@/common/base-components/popups/usePopupTurn'
import { SubscriberMask } from '@/common/base-components/SubscriberMask'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { CouponRow } from './CouponRow'
import { GiftPopContainer } from './GiftPopContainer'
import { GiveUp } from './GiveUp'
import { type GiftKind, newcomers, returning } from './giftKinds'
import { giftElement, trackStep } from './giftTracking'
import { activityOf } from './readOffer'
import { type GiftProps, useGift } from './useGift'
import type { GiftOffer } from './wire'

interface GiftPopProps extends GiftProps {
  systemHeader?: boolean
  /** Lies under the gift. */
  children?: ReactNode
}

/** For whoever has just become a member: coupons to choose from. */
export const NewMemberGiftPop = (props: GiftPopProps) => <GiftPop kind={newcomers} {...props} />

/** The same for members who have been away for long. */
export const OldMemberGiftPop = (props: GiftPopProps) => <GiftPop kind={returning} {...props} />

/**
 * The two exported components differ only in the kind they pass, which decides the name, the
 * requests and how much is tracked.
 */
function GiftPop({ kind, ...props }: GiftPopProps & { kind: GiftKind }) {
  const { page = false, media, systemHeader = false, children } = props
  const { offer, selection, toggle, claim, giveUp } = useGift(kind, props)
  // Only a popup with an offer asks for a turn. A gift in a page competes with no other popup and
  // is drawn as soon as its offer is there.
  const hasTurn = usePopupTurn(Boolean(offer) && !page)
  /** The one that the member is about to give up. */
  const [left, setLeft] = useState<GiftOffer>()
  // Must stay below the hooks, which React needs to run in the same order at each render.
  if (!offer || !(page || hasTurn)) return null

  // Runs for the close button and for the way back out of the popup. In a page neither exists, so
  // the question does not come up there.
  function leave() {
    // Keeps the offer itself and not a flag: the question is drawn only while this is still the
    // current offer, so a different offer does not inherit it.
    setLeft(offer)
    trackStep(kind, 'newcouple_close_click', props)
    trackStep(kind, 'retentionpopup_page_load', props)
  }
  // Only the question goes away; the coupons chosen so far are not touched.
  function stay() {
    setLeft(undefined)
    trackStep(kind, 'retentionpopup_reselect_click', props)
  }
  // Gives no exposure data for kinds that do not track their steps, so the ExViews around their
  // elements get undefined.
  const seen = (element: string, ext: Record<string, unknown> = {}) =>
    kind.tracksSteps ? giftElement(kind, element, ext) : undefined

  return (
    <GiftPopContainer label={kind.name} page={page} onBack={leave}>
      <ExView expInfo={seen('pop')} style={styles.box}>
        <NetworkImage src={offer.newcomerBg} needDefaultImage={false} style={styles.ground} />
        <ScrollView
          style={styles.list}
          contentContainerStyle={styles.rows}
          showsVerticalScrollIndicator={false}
        >
          {offer.couponList.map((coupon, index) => (
            <ExView key={coupon.couponCode} expInfo={seen('coupon', { activityId: activityOf(coupon) })}>
              <CouponRow
                coupon={coupon}
                isChosen={Boolean(selection[index])}
                onToggle={() => toggle(index)}
              />
            </ExView>
          ))}
        </ScrollView>
        <View style={styles.foot}>
          <NetworkImage src={offer.giftGetBg} needDefaultImage={false} style={styles.ground} />
          <ExView expInfo={seen('get', { media })} style={styles.claim}>
            <Pressable role="button" aria-label="立即领取" style={styles.button} onPress={claim}>
              <Text style={styles.buttonText}>立即领取</Text>
              <NetworkImage src={offer.giftGetButtonBg} needDefaultImage={false} style={styles.ground} />
            </Pressable>
          </ExView>
        </View>
        {!page && (
          <Pressable role="button" aria-label="关闭" style={styles.close} onPress={leave}>
            <X size={rpx(22)} color={colors.surface} lineWidth={12} accessibilityLabel="" />
          </Pressable>
        )}
        {children}
      </ExView>
      {left === offer && <GiveUp gift={kind.name} getNum={offer.getNum} onGiveUp={giveUp} onStay={stay} />}
      <SubscriberMask type="wq_wemini_home_newer_offer" systemHeader={systemHeader} />
    </GiftPopContainer>
  )
}

/**
 * The list ends 108 + 472 = 580 below the top of the box, while the foot begins at 730 - 320 = 410
 * and so covers the last 170 of it. The bottom padding of 180 must stay larger than that overlap.
 * The foot is "box-none" so that touches beside its button still reach the coupons beneath. The
 * "ground" pictures take no touches either; the one in the claim button comes after the text and
 * lies over it, so the text shows where no picture does.
 */
const styles = StyleSheet.create({
  // Where its picture does not come, the gift has plain looks.
  box: { width: rpx(598), height: rpx(730), borderRadius: rpx(40), backgroundColor: '#e8402a' },
  ground: { position: 'absolute', inset: 0, width: '100%', height: '100%', pointerEvents: 'none' },
  list: {
    position: 'absolute',
    top: rpx(108),
    left: rpx(35),
    width: rpx(528),
    height: rpx(472),
  },
  // The last coupon can be drawn up from under the foot.
  rows: { paddingBottom: rpx(180) },
  foot: {
    position: 'absolute',
    zIndex: 99,
    bottom: 0,
    width: rpx(598),
    height: rpx(320),
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  claim: { position: 'absolute', bottom: rpx(58) },
  button: {
    width: rpx(490),
    height: rpx(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(44),
    backgroundColor: '#ffb54a',
  },
  buttonText: { fontSize: rpx(34), fontWeight: '700', color: '#a32114' },
  close: {
    position: 'absolute',
    top: rpx(-88),
    right: rpx(-20),
    width: rpx(48),
    height: rpx(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(2),
    borderColor: colors.surface,
    borderRadius: rpx(24),
  },
})
