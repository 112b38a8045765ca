import { type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import {
  CouponRuleLayer,
  type CouponRuleLayerHandle,
} from '@/qv/common-components/business/coupon-list/CouponRuleLayer'
import { couponLabelOf, rulesOf } from '@/qv/common-components/business/coupon-list/listedCoupon'
import { ScaleAnimation } from '@/qv/common-components/common/animation/ScaleAnimation'
import { WINDOW_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import { ANIMATION_DELAY, SCREEN, type Screen } from '@/qv/ordering/core/constants'
import {
  initPrimeSet,
  ownCouponsOf,
  resolvePromotionCenterInitialTab,
  TAB_TITLES,
  type TabKey,
  tabsOf,
} from '@/qv/ordering/discount/tabs'
import { trackClick, trackExposure } from '@/qv/ordering/discount/tracking'
import { useClaims } from '@/qv/ordering/discount/useClaims'
import { useCouponTaps } from '@/qv/ordering/discount/useCouponTaps'
import { brandOfFlow } from '@/qv/ordering/services/foodPages'
import type { CartClaimGroup } from '@/qv/ordering/state/cart/claimGroups'
import { CLAIM_GROUP_TYPE, getClaimActivityGroup } from '@/qv/ordering-shared/claimActivities'
import { ClaimTab } from './ClaimTab'
import { BankCoupons, GoldTab, OwnCoupons } from './CouponTabs'
import { MemberTab } from './MemberTab'
import { TabBar } from './TabBar'

export interface CentreOptions {
  /** "coupon" unless it is said; "bankCoupon" lists the bank coupons alone. */
  type?: string
  title?: string
  currentTab?: TabKey
  /** The membership card is told of, too. */
  isShowNotice?: boolean
  /** The V-gold coupons flash once, and the bubble is told when they have. */
  isFromVCertificateBubble?: boolean
  resetVCertificateBubble?(): void
  /** These coupons flash, and the list moves to the first of them. */
  animation_play_state_couponCodes?: string[]
}

export interface CentreHandle {
  onClose(): void
}

type PromotionCenterProps = CentreOptions & { ref?: Ref<CentreHandle>; screen: Screen; closeAction(): void }

const V_COUPON_FLASH = 2000

/** True from a moment after the condition has come to hold, when the layer has come to rest. */
function useSoonAfter(condition: boolean): boolean {
  const [isDue, setDue] = useState(false)
  useEffect(() => {
    if (!condition) return setDue(false)
    const timer = setTimeout(() => setDue(true), ANIMATION_DELAY)
    return () => clearTimeout(timer)
  }, [condition])
  return isDue
}

function useVCouponAnimation({ isFromVCertificateBubble, resetVCertificateBubble }: CentreOptions) {
  const [isOver, setOver] = useState(false)
  const isPlaying = useSoonAfter(Boolean(isFromVCertificateBubble) && !isOver)
  useEffect(() => {
    if (!isPlaying) return
    const timer = setTimeout(() => {
      setOver(true)
      resetVCertificateBubble?.()
    }, V_COUPON_FLASH)
    return () => clearTimeout(timer)
  }, [isPlaying, resetVCertificateBubble])
  return isPlaying
}

export function PromotionCenter({
  ref,
  screen,
  closeAction,
  type = 'coupon',
  ...options
}: PromotionCenterProps) {
  const couponInfo = useAppSelector((state) => state.cart_data.couponInfo)
  const groups = useAppSelector((state) => state.cart_data.claimActivityGroups)
  const bookingTime = useAppSelector((state) => state.cart_data.cartInfo?.time.bookingDate)
  const appCouponTag = useAppSelector((state) => state.initial_data.cmsData.appCouponTag)
  const isBank = type === 'bankCoupon'
  const coupons = ownCouponsOf(couponInfo, screen)
  const member = initPrimeSet(
    options.isShowNotice ? couponInfo.primeInfoList : [],
    couponInfo.primeDisableStatus,
  )

  const shouldDefaultToMember = member.hasZun > 0 && coupons.length === 0
  const [chosen, setChosen] = useState(() =>
    resolvePromotionCenterInitialTab({ externalTab: options.currentTab, shouldDefaultToMember }),
  )
  const tabs = isBank ? [] : tabsOf(couponInfo, member.hasZun > 0)
  const tab = chosen && tabs.includes(chosen) ? chosen : 'certificate'
  const [offersCard] = useState(tab === 'member' && shouldDefaultToMember && member.hasZun === 1)
  useEffect(() => {
    if (isBank) BaseSdk.onEvent('banknotes_page', { eventType: 'onPageEvent' })
    if (offersCard) trackExposure('discountcenter_opencard')
  }, [isBank, offersCard])

  const rules = useRef<CouponRuleLayerHandle>(null)
  const claims = useClaims()
  const taps = useCouponTaps({
    screen,
    certificate_type: type === 'coupon' ? 'general' : undefined,
    tab: TAB_TITLES[tab],
    claimActivities: claims.claimActivities,
    showRules: (coupon) => rules.current?.openAction(rulesOf(coupon)),
  })
  const rows = useMemo(
    () => ({ ...taps, brand: brandOfFlow(), pageFrom: screen, bookingTime, appCouponTag }),
    [taps, screen, bookingTime, appCouponTag],
  )
  const free = getClaimActivityGroup(groups, CLAIM_GROUP_TYPE.COUPON)
  const claimable = tab === 'receive_certificate' && free?.pendingCount ? free : undefined
  const isClaiming = claims.state.claimingActivityKeys.length > 0
  const playButtonAnimation = useSoonAfter(Boolean(claimable) && !isClaiming)
  const playVCouponAnimation = useVCouponAnimation(options)

  const pagetype = screen === SCREEN.SETTLEMENT ? 'confirmorder' : 'menu'
  const track = (what: string) =>
    isBank ? trackClick(`banknotes_${what}`) : trackClick(`discountcenter_${what}`, { pagetype })

  function onClose() {
    claims.cancelClaimMotion('promotion-center-closed')
    track('close')
    closeAction()
  }

  useImperativeHandle(ref, () => ({ onClose }))

  function claimAll(group: CartClaimGroup) {
    const activities = group.activities.filter(({ pendingCount }) => pendingCount > 0)
    const labels = activities.flatMap(({ pendingItems }) =>
      pendingItems.map((item) => couponLabelOf(item.couponViewModel)),
    )
    trackClick('discountcenter_getcoupons', { coupon: labels.join() }, 'default')
    void claims.claimActivities({ group, activities })
  }

  function handleSubmit() {
    if (claimable) return claimAll(claimable)
    track('confirmuse')
    onClose()
  }

  function changeTab(next: TabKey) {
    if (next !== tab) claims.cancelClaimMotion('discount-center-tab-changed')
    setChosen(next)
  }

  const title = isBank ? '选择银行券' : options.title || '优惠中心'
  const isEmpty = tab === 'certificate' && (isBank ? couponInfo.bankCoupons : coupons).length === 0
  return (
    <View role="region" aria-label={title} style={styles.panel}>
      <QVTitleView
        title={title}
        height={isBank ? 108 : 100}
        titleStyle={styles.title}
        handleRight={onClose}
      />
      {tabs.length > 1 && <TabBar tabs={tabs} current={tab} couponInfo={couponInfo} onChange={changeTab} />}
      <View style={[styles.body, isEmpty && styles.bare]}>
        {isBank && <BankCoupons list={couponInfo.bankCoupons} rows={rows} />}
        {!isBank && tab === 'certificate' && (
          <OwnCoupons list={coupons} rows={rows} highlighted={options.animation_play_state_couponCodes} />
        )}
        {tab === 'member' && member.card && (
          <MemberTab card={member.card} canAdd={member.hasZunMenu} screen={screen} />
        )}
        {tab === 'v_certificate' && (
          <GoldTab
            list={couponInfo.vCertificateList}
            rows={rows}
            claiming={claims.state.claimingActivityKeys}
            flashes={playVCouponAnimation}
          />
        )}
        {tab === 'receive_certificate' && free && <ClaimTab group={free} rows={rows} claims={claims} />}
      </View>
      <View style={styles.foot}>
        <ScaleAnimation play={playButtonAnimation}>
          <Pressable
            role="button"
            style={[styles.button, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}
            onPress={handleSubmit}
          >
            <Text style={styles.buttonText}>
              {claimable ? (isClaiming ? '领券中···' : '一键领取') : '确定'}
            </Text>
          </Pressable>
        </ScaleAnimation>
      </View>
      <SafeArea />
      <CouponRuleLayer ref={rules} />
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    height: Math.round(WINDOW_HEIGHT * 0.86),
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  title: { fontSize: rpx(36), lineHeight: rpx(40), fontWeight: '500', color: '#111111' },
  body: { flex: 1, backgroundColor: '#F7F6F4' },
  bare: { backgroundColor: colors.page },
  foot: { paddingVertical: rpx(16), paddingHorizontal: rpx(32) },
  button: { alignItems: 'center', justifyContent: 'center', height: rpx(88), borderRadius: rpx(44) },
  buttonText: { fontSize: rpx(32), fontWeight: '500', color: '#FFFFFF' },
})
