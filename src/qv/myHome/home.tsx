import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { getArea, screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { InterconnectFixbar } from '@/qv/Interconnection/InterconnectFixbar'
import { SitePositions } from '@/qv/Interconnection/SitePositions'
import { isDark, levelToneOf } from '@/qv/mineVip/level/levelTones'
import { useMineHome } from '@/qv/mineVip/state'
import { UpgradeOrDemote } from '@/qv/mineVip/UpgradeOrDemote'
import { CommonFunctions, OrderAndCoupons } from './home/Functions'
import { MemberBlock } from './home/MemberBlock'
import { MoreServices } from './home/MoreServices'
import { RewardBundles } from './home/RewardBundles'
import { ScrollHeader } from './home/ScrollHeader'
import { useFixBar } from './home/useFixBar'
import { useScrollHeader } from './home/useScrollHeader'
import { useTabbar } from './myTabbar'
import { useMyHome } from './useMyHome'

const notices = [
  'wq_wemini_my_vgold',
  'wq_wemini_my_coupon',
  'wq_wemini_my_groupbuy_hot',
  'wq_wemini_my_membercenter',
  'wq_wemini_my_equityreward1',
  'wq_wemini_my_equityreward2',
]

/** "我的": who the customer is, what there is to spend, and the ways to everything that is the member's own. */
export default function MyHomePage() {
  const { user, isChecked, assets, load, signIn } = useMyHome()
  const { level } = useMineHome('levelState')
  const tabBarHeight = useTabbar()
  const { isShowTop, opacityNum, setOpacity } = useScrollHeader()
  const { interconnectRef, hideWhileScrolling } = useFixBar()
  const { ground, ink } = levelToneOf(level)
  useLightStatusBar(isDark(level))

  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={colors.page}
      renderHeader={isShowTop && <ScrollHeader opacityNum={opacityNum} ground={ground[0]} ink={ink} />}
    >
      <ScrollView
        style={styles.content}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        onScroll={({ nativeEvent }) => {
          hideWhileScrolling()
          setOpacity(nativeEvent.contentOffset.y)
        }}
      >
        <MemberBlock user={user} isChecked={isChecked} assets={assets} onSignIn={signIn} />
        <OrderAndCoupons assets={assets} />
        <CommonFunctions />
        <MoreServices />
        {user && level > 0 && <RewardBundles refresh={load} onSignIn={signIn} />}
        <View style={{ height: (tabBarHeight || screen.iphoneXBottomHolderHeight) + ypx(20) }} />
      </ScrollView>
      {isChecked && <Notices key={user?.su?.userCode} token={user?.token} />}
      {user && (
        <InterconnectFixbar
          sitCode="hl_app_my_fixbar"
          startPosition={{ bottom: 640, x: 630 }}
          onRef={(bar) => {
            interconnectRef.current = bar
          }}
        />
      )}
      <UpgradeOrDemote />
    </BasePage>
  )
}

/** How long the notices lie over the page. */
const noticeTime = 6000

/** News for the customer, below the header's buttons and above what there is to spend; it goes by itself. */
function Notices({ token }: { token?: string }) {
  const [isOver, setOver] = useState(false)
  /** They may come late, and have their time from then on. */
  const [isThere, setThere] = useState(false)
  useEffect(() => {
    if (!isThere) return
    const timer = setTimeout(() => setOver(true), noticeTime)
    return () => clearTimeout(timer)
  }, [isThere])
  if (isOver) return null
  return (
    <View
      style={[styles.notices, { top: getArea().top + ypx(44) }]}
      onLayout={({ nativeEvent }) => setThere(nativeEvent.layout.height > 0)}
    >
      <SitePositions type={notices} token={token} />
    </View>
  )
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  notices: { position: 'absolute', left: 0, right: 0, zIndex: 10, pointerEvents: 'box-none' },
})
