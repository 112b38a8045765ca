import { type ReactNode, useEffect, useMemo, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { Arrow } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { campaignFolder } from '@/common/marketing/campaignFolder'
import { backPicture } from '@/common/marketing/pictures'
import { RuleTag } from '@/common/marketing/RuleTag'
import { useCampaign } from '@/common/marketing/useCampaign'
import { StudentVerify } from '@/common/student-verify/StudentVerify'
import { CachedImage } from '@/platform/components/CachedImage'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { STATUS_BAR_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { DataControl, useChannel } from './DataControl'
import { onTdEvent } from './tracking'
import { useCityGate } from './useCityGate'
import { useVerifyType } from './useVerifyType'
import {
  CitySelectView,
  EndView,
  ErrorView,
  FailLocationView,
  MainView,
  NotMatchCityView,
  NotStartView,
} from './views'
import type { ChannelActivity } from './wire'

declare module '@/common/base-core/env' {
  interface Configs {
    superFanChannelJsonUrl: string
  }
}

env.addConfig({ superFanChannelJsonUrl: campaignFolder('qvapp/campaigns/superFanChannel') })

/** A campaign of blocks, for the city and the people that each is meant for. */
export default function SuperFanChannel() {
  const { params, pageInfo, getActivityInfo } = useCampaign<ChannelActivity>('superFanChannelJsonUrl')
  const { cid = '', opentype, storeCode, source } = params
  const showBackButton = opentype === 'fromapp'
  const activity = pageInfo?.activityInfo?.baseData && pageInfo.activityInfo
  const data = useMemo(() => ({ routerParams: params, activityConfig: activity ?? {} }), [activity, params])
  const isRunning = pageInfo?.activityStatus === 'activity'
  const gate = useCityGate(cid, isRunning ? activity : undefined)
  useVerifyType(cid)
  useEffect(() => {
    if (cid) onTdEvent('pageLoad', { cid })
  }, [cid])

  function content() {
    if (!pageInfo) return
    if (!activity)
      return <LoadFailed text={pageInfo.errorDes ?? '活动暂时打不开，请稍后再试'} onRetry={getActivityInfo} />
    return (
      <Frame gate={isRunning ? gate : undefined} hasHeader={!showBackButton}>
        {isRunning ? (
          <Running gate={gate} />
        ) : pageInfo.activityStatus === 'end' ? (
          <EndView />
        ) : (
          <NotStartView />
        )}
      </Frame>
    )
  }
  return (
    <DataControl value={data}>
      <BasePage
        title={activity?.baseData?.title ?? '超级粉丝'}
        showCustomHeader={showBackButton}
        disableScroll
        renderModelContent={
          <>
            {gate.isChoosing && (
              <CitySelectView onPick={gate.choose} onBack={() => gate.setChoosing(false)} />
            )}
            {!!cid && (
              <StudentVerify
                cid={cid}
                source={source}
                storeCode={storeCode}
                fromApp={showBackButton}
                useRootSiblings
              />
            )}
          </>
        }
      >
        <View style={styles.page}>{content()}</View>
        {showBackButton && (
          <ThrottleButton style={styles.back} onClick={() => nav.navigateBack()}>
            <CachedImage source={backPicture} style={styles.backIcon} />
            <Text style={styles.backText}>返回上一页</Text>
          </ThrottleButton>
        )}
      </BasePage>
    </DataControl>
  )
}

type Gate = ReturnType<typeof useCityGate>

/** The activity, or why there is nothing of it here. */
function Running({ gate }: { gate: Gate }) {
  switch (gate.pageStatus) {
    case 'isActive':
      return <MainView />
    case 'notMatchCity':
      return <NotMatchCityView />
    case 'failLocation':
      return <FailLocationView onOpenSettings={gate.openSettings} />
    default:
      return <ErrorView errMsg="正在查询您所在的城市…" />
  }
}

interface FrameProps {
  /** Of an activity that runs: the way to another city. */
  gate?: Gate
  hasHeader: boolean
  children: ReactNode
}

/** The activity's ground with its rules, around whatever there is of it. */
function Frame({ gate, hasHeader, children }: FrameProps) {
  const { bgImg, bgColor, actRule } = useChannel().activityConfig.baseData?.marketExtObj ?? {}
  const [pageMinHeight, setMinHeight] = useState(0)
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={[
        styles.page,
        !!bgColor && { backgroundColor: bgColor },
        // Nothing is scrolled under the clock.
        !hasHeader && { marginTop: STATUS_BAR_HEIGHT },
      ]}
      contentContainerStyle={[
        styles.content,
        { minHeight: rpx(pageMinHeight) },
        !hasHeader && styles.aboveBack,
      ]}
    >
      <NetworkImage
        src={bgImg}
        mode="widthFix"
        needDefaultImage={false}
        style={styles.ground}
        onLoad={({ detail: { width, height } }) => setMinHeight((height * 750) / width)}
      />
      {children}
      {gate?.isBoundToCities && (
        <ThrottleButton
          accessibilityLabel={`切换城市，${gate.city?.name ?? '未选择'}`}
          style={[styles.tag, styles.city]}
          onClick={() => gate.setChoosing(true)}
        >
          <Text numberOfLines={1} style={[styles.tagText, styles.cityName]}>
            {gate.city?.name ?? '选择城市'}
          </Text>
          <Arrow
            direction="bottom"
            size={rpx(18)}
            lineWidth={14}
            color={colors.surface}
            accessibilityLabel=""
          />
        </ThrottleButton>
      )}
      {!!actRule && (
        <RuleTag zIndex={99} jumpLinkUrl={actRule} tagStyle={[styles.tag, styles.rule]}>
          <Text style={styles.tagText}>活动规则</Text>
        </RuleTag>
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  content: { flexGrow: 1 },
  /** The button lies on the page, and on nothing that can be tapped once the page is at its end. */
  aboveBack: { paddingBottom: rpx(80) },
  ground: { position: 'absolute', top: 0, left: 0, width: rpx(750) },
  tag: {
    position: 'absolute',
    top: rpx(40),
    zIndex: 99,
    height: rpx(40),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  rule: {
    right: 0,
    width: rpx(112),
    borderTopLeftRadius: rpx(20),
    borderBottomLeftRadius: rpx(20),
  },
  city: {
    left: 0,
    maxWidth: rpx(240),
    flexDirection: 'row',
    gap: rpx(6),
    paddingHorizontal: rpx(16),
    borderTopRightRadius: rpx(20),
    borderBottomRightRadius: rpx(20),
  },
  cityName: { flexShrink: 1 },
  tagText: { color: colors.surface, fontSize: rpx(20), fontWeight: 'bold' },
  back: {
    position: 'absolute',
    bottom: rpx(68),
    left: rpx(224),
    width: rpx(302),
    height: rpx(84),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(42),
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  backIcon: { width: rpx(70), height: rpx(66) },
  backText: { color: colors.surface, fontSize: rpx(28), fontWeight: 'bold' },
})
