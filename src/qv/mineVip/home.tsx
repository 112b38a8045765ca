import { useEffect } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { screen, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { pageOfNextCustomer } from '@/platform/customerChange'
import { eventCenter } from '@/platform/events'
import { useDidShow } from '@/platform/navigation/PageContext'
import { ornament } from '@/platform/ornament'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { Feeds } from './feeds/Feeds'
import { ExViewComponent } from './home/ExViewComponent'
import { Grid } from './home/Grid'
import { PageHeader, QVMINEVIPPAGEHEADER } from './home/PageHeader'
import { PageTop } from './home/PageTop'
import { loadMineHome } from './loading'
import { useMyTabbar } from './myTabbar'
import { useMineHome } from './state'
import { UpgradeOrDemote } from './UpgradeOrDemote'

const MemberGifts = ornament(() => import('./home/MemberGifts'))

/** "会员": the member's level, the functions of the member centre, and what the editors recommend. */
export default function MemberHomePage() {
  const tabBarHeight = useMyTabbar()
  useDidShow(() => void loadMineHome())
  useEffect(() => {
    const page = pageOfNextCustomer()
    if (page) void nav.navigateTo(page)
  }, [])
  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={colors.page}
      renderHeader={<PageHeader />}
      renderModelContent={
        <>
          <UpgradeOrDemote />
          <MemberGifts />
        </>
      }
    >
      <ScrollView
        style={styles.scroll}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        onScroll={({ nativeEvent }) => eventCenter.trigger(QVMINEVIPPAGEHEADER, nativeEvent.contentOffset.y)}
      >
        <ExViewComponent id="0" positionId="membercenter_home" />
        <PageTop />
        <Grid />
        <View style={styles.feeds}>
          <Feeds />
        </View>
        <ContentFailed />
      </ScrollView>
      <View style={{ height: tabBarHeight || screen.iphoneXBottomHolderHeight }} />
    </BasePage>
  )
}

/** Stands in for the functions and the feeds when their file could not be read. */
function ContentFailed() {
  const isConfigured = useMineHome('isConfigured')
  const hasContent = Object.keys(useMineHome('vipConfig')).length > 0
  const isLevelFailed = useMineHome('isLevelFailed')
  const { level } = useMineHome('levelState')
  // Without a level its card has a way on of its own, which loads everything.
  if (!isConfigured || hasContent || (isLevelFailed && level === 0)) return null
  return <LoadFailed small text="会员内容没有加载出来" onRetry={loadMineHome} />
}

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  // A first block with a title is drawn up into this.
  feeds: { marginTop: ypx(31) },
})
