import { useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import { BasePage } from '@/common/base-components/page/BasePage'
import { SubscriberMask } from '@/common/base-components/SubscriberMask'
import { env } from '@/common/base-core/env'
import { nav } from '@/common/base-core/nav'
import { sleep } from '@/common/base-core/utilities/async'
import { CampaignStates } from '@/common/marketing/CampaignStates'
import { Tag } from '@/common/marketing/MktButton'
import type { RouterParams } from '@/common/marketing/routerParams'
import { ScrollHeader } from '@/common/marketing/ScrollHeader'
import { isDone, tellUndone } from '@/common/marketing/share/hostShares'
import type { ShareOutcome } from '@/common/marketing/share/ShareFloatContent'
import { ShareFloatLayout, type ShareFloatLayoutHandle } from '@/common/marketing/share/ShareFloatLayout'
import { useOwnPoster } from '@/common/marketing/share/usePoster'
import { useCampaign } from '@/common/marketing/useCampaign'
import { useHeaderFade } from '@/common/marketing/useHeaderFade'
import { helpIdOf, shareCard, sharePath, useShareMenu } from '@/common/marketing/useShareApp'
import { hostAddress } from '@/common/network/deployment'
import { eventCenter } from '@/platform/events'
import { wantsMotion } from '@/platform/motion'
import { useDidShow } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ScanLotteryMain } from './ScanLotteryMain'
import { formatShareConfig, handleShareMini } from './share'
import type { ScanLotteryActivity } from './wire'

declare module '@/common/base-core/env' {
  interface Configs {
    scanLotteryProJsonUrl: string
  }
}

const folder = (path: string, test = false) => hostAddress('res', { test }) + path

env.addConfig({
  scanLotteryProJsonUrl: [
    ['zdk.uat', folder('uat/wap/lc/rulePage', true)],
    ['zdk', folder('wap/lc/rulePage')],
    ['qv.uat', folder('uat/wap/qv/lc/rulePage', true)],
    ['qv', folder('wap/qv/lc/rulePage')],
  ],
})

const pageName = '@/qv/scanLotteryPro/home'

/** A campaign that draws prizes with one of the games. */
export default function ScanLotteryPage() {
  const campaign = useCampaign<ScanLotteryActivity>('scanLotteryProJsonUrl')
  const { params, pageInfo } = campaign
  return (
    <BasePage showCustomHeader disableScroll>
      <CampaignStates
        campaign={campaign}
        needs={({ pageData }) => pageData?.prizes?.length}
        beginEnd={({ pageData }) => pageData}
      >
        {(activity) => (
          <LotteryCampaign
            key={params.cid}
            params={params}
            activity={activity}
            status={pageInfo?.activityStatus ?? 'activity'}
          />
        )}
      </CampaignStates>
      <SubscriberMask type="wq_wemini_scan_lottery" />
    </BasePage>
  )
}

interface LotteryCampaignProps {
  params: RouterParams
  activity: ScanLotteryActivity
  status: 'notBegin' | 'activity' | 'end'
}

function LotteryCampaign({ params, activity, status }: LotteryCampaignProps) {
  const cid = params.cid ?? ''
  const { pageData = {}, baseData } = activity
  const { openAnimation, share } = pageData
  const shareConfig = formatShareConfig(share)
  const canShare = Boolean(baseData?.canShareToIncrease || shareConfig.shareEnable)
  const [isOpening, setOpening] = useState(Boolean(openAnimation) && wantsMotion())
  const { opacityNum, onScroll } = useHeaderFade()
  const sheet = useRef<ShareFloatLayoutHandle>(null)
  /** The poster is in the album; whether it was sent on shows when the customer comes back. */
  const isPosterSaved = useRef(false)
  const posterName = `SCAN_COUPON_PRO_POSTER_${cid}`
  const cardParams = { cid, channel: 'share' }

  useOwnPoster(posterName)

  useDidShow(() => {
    if (!isPosterSaved.current) return
    isPosterSaved.current = false
    eventCenter.trigger('SHARE_TASK_SUCCESS', { needCheck: true })
  })

  useShareMenu((event) => {
    // Such a phone does not tell what became of the share.
    eventCenter.trigger('SHARE_TASK_SUCCESS')
    const card = shareCard(shareConfig, sharePath(pageName, { ...cardParams, helpId: helpIdOf(event) }))
    return { ...card, promise: sleep(1000).then(() => card) }
  })

  const sendCard = useOneAtATime(async () => {
    const answer = await handleShareMini({ shareConfig, pageName, params: cardParams })
    if (isDone(answer)) eventCenter.trigger('SHARE_TASK_SUCCESS')
    else tellUndone(answer)
  })
  const afterShare = (outcome?: ShareOutcome) => {
    if (outcome?.shareType === 'savePic') isPosterSaved.current = true
    else eventCenter.trigger('SHARE_TASK_SUCCESS')
    sheet.current?.close()
  }

  return (
    <View style={styles.page}>
      <ScanLotteryMain
        cid={cid}
        params={params}
        activity={activity}
        status={status}
        sendCard={canShare ? sendCard : undefined}
        openPoster={canShare ? () => sheet.current?.open() : undefined}
        onScroll={onScroll}
      />
      <ScrollHeader opacityNum={opacityNum} title={Number(opacityNum) > 0.5 ? shareConfig.shareTitle : ''} />
      {!!pageData.rules && (
        <Tag text="活动规则" top={100} onPress={() => nav.navigateTo('@/qv/scanLotteryPro/rule')} />
      )}
      {!isOpening && canShare && (
        <ShareFloatLayout
          ref={sheet}
          shareInfo={shareConfig}
          storageName={posterName}
          qrCodeInfo={{ page: pageName, type: 'wx', brand: 'QV', params: cardParams }}
          rnSharePath={sharePath(pageName, cardParams)}
          afterShare={afterShare}
        />
      )}
      {isOpening && (
        // A tap goes on to the lottery.
        <Pressable accessibilityLabel="跳过动画" style={styles.opening} onPress={() => setOpening(false)}>
          <AnimationView
            mediaPath={openAnimation}
            width={750}
            loop={false}
            onLottieComplete={() => setOpening(false)}
            onLottieError={() => setOpening(false)}
          />
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  opening: {
    position: 'absolute',
    inset: 0,
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
})
