/*
 * Loads the campaign behind a scanned code and shows the one view that fits its state. useCampaign
 * gives the route's parameters and the loaded page, activityStatusOf turns that page into a state,
 * and content picks the view for it. The rules sheet and the student check stand beside that view,
 * whatever the state; the running campaign opens the sheet through openActRule.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { BasePage } from '@/common/base-components/page/BasePage'
import { SubscriberMask } from '@/common/base-components/SubscriberMask'
import { colors } from '@/common/base-core/theme'
import { NetworkError } from '@/common/marketing/NetworkError'
import { RuleLines } from '@/common/marketing/RuleLines'
import { type PageInfo, useCampaign } from '@/common/marketing/useCampaign'
import { StudentVerify } from '@/common/student-verify/StudentVerify'
import otherApp from '@/qv/common-components/common/common-error-view/img/otherApp.svg'
import './files'
import { BeginEndBlock } from './parts/BeginEndBlock'
import { Main } from './parts/Main'
import type { ScanCouponActivity } from './wire'

/** What stands on the page; nothing until the campaign's file is there. */
export function activityStatusOf(info?: PageInfo<ScanCouponActivity>) {
  if (!info) return
  // The failure is tested first because a failed load may carry no activityInfo, and reading
  // baseData from it would throw. A file without an activityId counts as a failure too, so the
  // later states can rely on both.
  if (info.isNetWorkError || !info.activityInfo.baseData?.activityId) return 'netWorkError'
  const { onlyIn } = info.activityInfo.baseData
  // The hint to go elsewhere matters just while the campaign runs: onlyIn 'weapp' gives
  // 'weappOnly' then, but an ended campaign falls through and stays 'end'.
  if (onlyIn && info.activityStatus === 'activity') return `${onlyIn}Only` as const
  return info.activityStatus
}

const noCampaign = '没有找到这个活动，可能已经下线了'

/** Where a scanned code leads: a coupon for a tap. */
export default function ScanCouponPage() {
  // The key is added to the configuration by the side-effect import of ./files, so that import has
  // to stay although nothing is taken from it.
  const { params, pageInfo, getActivityInfo } = useCampaign<ScanCouponActivity>('scanCouponLottieJsonUrl')
  const activityInfo = pageInfo?.activityInfo
  const activityStatus = activityStatusOf(pageInfo)
  const rules = useRef<FloatLayout>(null)
  // Keeps the function of the first render, so Main, which is memoized, doesn't render anew on its
  // account. The sheet's ref is read at the press, when it has been filled.
  const openActRule = useRef(() => rules.current?.open()).current
  const scene = params.channel === 'wechatCommunity' ? '_wechat' : ''

  // Gives nothing while the state is undefined, which leaves an empty page under the title. The
  // assertions on activityInfo hold because those states are reached after activityStatusOf has
  // read an activityId from it.
  function content() {
    switch (activityStatus) {
      case 'activity':
        return <Main config={activityInfo!} params={params} openActRule={openActRule} />
      case 'netWorkError':
        // If a file did arrive, it was one without an activityId, so the words say that the
        // campaign wasn't found; otherwise the load's own error is shown. Both offer a retry.
        return (
          <NetworkError
            errorDes={activityInfo ? noCampaign : pageInfo?.errorDes}
            refreshFun={getActivityInfo}
          />
        )
      case 'weappOnly':
        return <NetworkError errorImg={otherApp} body="请前往Torvanel微信小程序参与活动!" />
      case 'alipayOnly':
        return <NetworkError errorImg={otherApp} body="请前往Torvanel支付宝小程序参与活动!" />
      case 'notBegin':
      case 'end':
        return <BeginEndBlock params={params} status={activityStatus} config={activityInfo!} />
    }
  }
  return (
    <BasePage title={activityInfo?.pageData?.title ?? '领取优惠券'} disableScroll>
      <SubscriberMask type={`wq_wemini_receive_coupon${scene}`} />
      <View style={styles.page}>{content()}</View>
      <FloatLayout ref={rules} scrollY title="活动规则" maxRate={0.8} zIndex={99}>
        <RuleLines text={activityInfo?.pageData?.actRule} />
      </FloatLayout>
      <StudentVerify
        cid={params.cid}
        source={params.source}
        storeCode={params.storeCode}
        alipayCartiName="Torvanel会员"
        useRootSiblings
      />
    </BasePage>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.surface } })
