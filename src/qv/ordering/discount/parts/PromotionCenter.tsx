import { type Ref, useCallback, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { CouponRow } from '@/qv/common-components/business/coupon-list/CouponRow'
import {
  CouponRuleLayer,
  type CouponRuleLayerHandle,
} from '@/qv/common-components/business/coupon-list/CouponRuleLayer'
import { couponLabelOf, rulesOf } from '@/qv/common-components/business/coupon-list/listedCoupon'
import { CentrePanel } from '@/qv/common-components/business/discount-centre/CentrePanel'
import { type ClaimRow, ClaimTab } from '@/qv/common-components/business/discount-centre/ClaimTab'
import { useClaims } from '@/qv/common-components/business/discount-centre/useClaims'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import { BaseSdk } from '@/qv/ordering/core/BaseSdk'
import { ANIMATION_DELAY, SCREEN, type Screen } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import '@/qv/ordering/discount/couponClaimComponents'
import { type CartClaimActivity, cartClaims } from '@/qv/ordering/discount/couponClaims'
import {
  calculate_bubble,
  initPrimeSet,
  ownCouponsOf,
  resolvePromotionCenterInitialTab,
  TAB_TITLES,
  type TabKey,
  tabsOf,
} from '@/qv/ordering/discount/tabs'
import { trackClick, trackExposure } from '@/qv/ordering/discount/tracking'
import { useCouponTaps } from '@/qv/ordering/discount/useCouponTaps'
import { brandOfFlow } from '@/qv/ordering/services/foodPages'
import type { CartClaimGroup } from '@/qv/ordering/state/cart/claimGroups'
import type { CartCoupon, CouponInfo } from '@/qv/ordering/state/cart/coupons'
import { CLAIM_GROUP_TYPE, getClaimActivityGroup } from '@/qv/ordering-shared/claimActivities'
import { BankCoupons, GoldTab, OwnCoupons } from './CouponTabs'
import { MemberTab } from './MemberTab'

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

const trackClaim = ({ bundleName, bundleCode }: CartClaimActivity) =>
  trackClick('discountcenter_receivecoupons', { coupon: `${bundleName}_${bundleCode}` }, 'default')

function bubbleOf(tab: TabKey, { vCertificateList, receiveCertificateList }: CouponInfo) {
  if (tab !== 'v_certificate' && tab !== 'receive_certificate') return undefined
  const list = tab === 'v_certificate' ? vCertificateList : receiveCertificateList
  return calculate_bubble(tab, list, DataControl.getValue('coupon_configs')?.[tab]?.name)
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
  const claims = useClaims(cartClaims)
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
  const renderCoupon = useCallback(
    ({ item, claimText, ...row }: ClaimRow<CartCoupon>) => (
      <CouponRow
        {...rows}
        {...row}
        index={0}
        item={claimText ? { ...item, exchange_statu_name: claimText } : item}
      />
    ),
    [rows],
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
  return (
    <>
      <CentrePanel
        title={title}
        header={
          <QVTitleView
            title={title}
            height={isBank ? 108 : 100}
            titleStyle={styles.title}
            handleRight={onClose}
          />
        }
        tabs={tabs.map((key) => ({ key, title: TAB_TITLES[key], bubble: bubbleOf(key, couponInfo) }))}
        current={tab}
        onChangeTab={changeTab}
        isEmpty={tab === 'certificate' && (isBank ? couponInfo.bankCoupons : coupons).length === 0}
        buttonText={claimable ? (isClaiming ? '领券中···' : '一键领取') : '确定'}
        playButtonAnimation={playButtonAnimation}
        onSubmit={handleSubmit}
      >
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
        {tab === 'receive_certificate' && free && (
          <ClaimTab group={free} claims={claims} onClaim={trackClaim} renderCoupon={renderCoupon} />
        )}
      </CentrePanel>
      <CouponRuleLayer ref={rules} />
    </>
  )
}

const styles = StyleSheet.create({
  title: { fontSize: rpx(36), lineHeight: rpx(40), fontWeight: '500', color: '#111111' },
})
