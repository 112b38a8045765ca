import { useCallback, useEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useShareMenu } from '@/common/marketing/useShareApp'
import { usePage } from '@/platform/navigation/PageContext'
import { ornament } from '@/platform/ornament'
import { useEver } from '@/platform/useEver'
import { InterconnectFixbar } from '@/qv/Interconnection/InterconnectFixbar'
import { InterconnectionTips } from '@/qv/Interconnection/InterconnectionTips'
import { ExchangeEntry } from './exchange/ExchangeBox'
import { RuleLayer } from './parts/RuleLayer'
import { WalletHeader } from './parts/WalletHeader'
import { WalletList } from './parts/WalletList'
import { type PageParams, tabSelectedItem, useWallet, wallet } from './state'
import { DefaultUseLayer, type DefaultUseLayerHandle } from './use/DefaultUseLayer'
import { GoUsePopup, type GoUsePopupHandle } from './use/GoUsePopup'
import { goToUseCoupon } from './use/goToUseCoupon'
import { useCouponTimes, useWalletPage } from './useWalletPage'
import type { WalletCoupon } from './walletCoupon'

const QvWYSIWYGPop = ornament(() => import('@/common/ad-popup/QvWYSIWYGPop'))

/** "优惠券": all that the member can use, of this brand and of the maker's others. */
export default function WalletPage() {
  useShareMenu(() => ({ title: '卡包' }))
  const { ActivityID, ...options } = usePage<PageParams & { ActivityID?: string }>()?.options ?? {}
  const params = ActivityID ? { ...options, activityId: ActivityID } : options
  const { list, signIn } = useWalletPage(params)
  const goUse = useRef<GoUsePopupHandle>(null)
  const defaultUse = useRef<DefaultUseLayerHandle>(null)
  const useCoupon = useCallback(
    (coupon: WalletCoupon) =>
      void goToUseCoupon(coupon, {
        filterTag: wallet().filterTag,
        brandName: tabSelectedItem()?.label ?? '',
        openGoUse: (couponInfo) => goUse.current?.open({ couponInfo }),
        openDefaultUse: (options) => defaultUse.current?.open(options),
      }),
    [],
  )
  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={colors.page}
      renderHeader={<WalletHeader right={<ExchangeEntry />} />}
      renderModelContent={
        <>
          <DefaultUseLayer ref={defaultUse} />
          <GoUsePopup ref={goUse} />
          <RuleLayer />
          <Notices />
          {ActivityID && <BroughtCoupon activityId={ActivityID} onUse={useCoupon} />}
        </>
      }
    >
      <WalletList ref={list} onUse={useCoupon} onLogin={signIn} />
    </BasePage>
  )
}

/** Who has come to use a coupon goes on as soon as the list is there, as if they had found it there. */
function BroughtCoupon({ activityId, onUse }: { activityId: string; onUse(coupon: WalletCoupon): void }) {
  const [isOpened, isLoading] = [useWallet('init'), useWallet('loading')]
  const [hasFailed, isSignedIn] = [useWallet('isFailed'), useWallet('nowBrandIsLogin')]
  // At first, what is there may be of a wallet that lies below.
  const isOwn = useEver(!isOpened)
  // Only the first list counts: nobody is led away from the wallet by one that comes later.
  const isListed = useEver(isOwn && isOpened && !isLoading && !hasFailed && isSignedIn)
  useEffect(() => {
    if (!isListed) return
    const coupon = wallet()
      .couponList.flat()
      .find((each) => each.activityId === activityId)
    if (coupon && coupon.isAvailable !== false) onUse(coupon)
  }, [isListed, activityId, onUse])
  return null
}

/** They go by the member and the coupons, which the page around them does not: it is drawn once. */
function Notices() {
  const token = useWallet('user')?.token
  const hasCoupons = useWallet('couponList').length > 0
  // A pop looks once: a renewed login, for which all is loaded anew, brings no other one.
  const hasPop = useEver(useWallet('init'))
  const hasHadCoupons = useEver(hasCoupons)
  useCouponTimes()
  return (
    <>
      {token && <InterconnectFixbar key={token} sitCode="hl_app_coupon_fixbar" zIndex={999} />}
      {token && hasPop && <QvWYSIWYGPop channel="qvcardbag" />}
      {/* Out of sight it would use up the reminders. */}
      {hasHadCoupons && (
        <InterconnectionTips
          scenKey="wq_app_mycoupon"
          style={[styles.notice, !hasCoupons && styles.hidden]}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  /** It speaks of coupons, and would lie over the way to them. */
  hidden: { display: 'none' },
  /** Over the end of the list, so that nothing moves when it comes. */
  notice: {
    position: 'absolute',
    bottom: 0,
    zIndex: 1,
    minHeight: ypx(36) + screen.iphoneXBottomHolderHeight,
    paddingBottom: screen.iphoneXBottomHolderHeight,
  },
})
