import { useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { CampaignStates } from '@/common/marketing/CampaignStates'
import { campaignFolder } from '@/common/marketing/campaignFolder'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { MktButton, Tag } from '@/common/marketing/MktButton'
import { RuleTag } from '@/common/marketing/RuleTag'
import type { RouterParams } from '@/common/marketing/routerParams'
import { ScrollHeader } from '@/common/marketing/ScrollHeader'
import { ShareFloatLayout, type ShareFloatLayoutHandle } from '@/common/marketing/share/ShareFloatLayout'
import { useOwnPoster } from '@/common/marketing/share/usePoster'
import { useCampaign } from '@/common/marketing/useCampaign'
import { useHeaderFade } from '@/common/marketing/useHeaderFade'
import { sharePath, useShareApp } from '@/common/marketing/useShareApp'
import type { SampleActivity } from './activity'

declare module '@/common/base-core/env' {
  interface Configs {
    sampleCampaignJsonUrl: string
  }
}

env.addConfig({ sampleCampaignJsonUrl: campaignFolder('qvapp/campaigns/sample') })

const pageName = '@/common/marketing/sample/home'
/** As its button tells of it; the friend's page then knows who is to be helped. */
const invitation = { from: 'button', target: { dataset: { name: 'helpShare', id: 'SAMPLE' } } }

/** For developers: a whole campaign out of the kit's pieces, and the least that one consists of. */
export default function SampleCampaignPage() {
  const campaign = useCampaign<SampleActivity>('sampleCampaignJsonUrl')
  return (
    <BasePage showCustomHeader disableScroll>
      <CampaignStates campaign={campaign} beginEnd={({ pageData }) => pageData} ownStatusBar>
        {(activity) => <Sample activity={activity} params={campaign.params} />}
      </CampaignStates>
    </BasePage>
  )
}

function Sample({ activity, params }: { activity: SampleActivity; params: RouterParams }) {
  const { shareObj, newShareObj, picture, rules, button } = activity.pageData
  const { cid } = params
  const { sendCard } = useShareApp({
    pageName,
    params,
    activityInfo: activity,
    onShareSuccess: () => oru.showToast('邀请已发出'),
  })
  const { opacityNum, onScroll } = useHeaderFade()
  const sheet = useRef<ShareFloatLayoutHandle>(null)
  const posterName = `SAMPLE_POSTER_${cid}`
  useOwnPoster(posterName)

  return (
    <View style={styles.page}>
      <ScrollView showsVerticalScrollIndicator={false} scrollEventThrottle={16} onScroll={onScroll}>
        <NetworkImage src={picture} mode="widthFix" style={styles.picture} needDefaultImage={false} />
      </ScrollView>
      <ScrollHeader
        opacityNum={opacityNum}
        title={shareObj?.shareTitle}
        needShare
        shareInfo={newShareObj}
        handleShare={() => sheet.current?.open()}
      />
      <RuleTag type="2" content={rules} tagStyle={styles.rules} />
      {button && (
        <MktButton
          btnText={button.text}
          width={520}
          height={96}
          fontSize={36}
          color1="#ffb347"
          color2="#e8402a"
          mask
          btnStyle={styles.button}
          onPress={() => openJumpLink(button.link, { fromCid: cid })}
        />
      )}
      <Tag text="邀请好友" top={290} onPress={() => sendCard(invitation)} />
      <ShareFloatLayout
        ref={sheet}
        shareInfo={shareObj}
        storageName={posterName}
        qrCodeInfo={{ page: pageName, type: 'wx', brand: 'QV', params: { cid, channel: 'share' } }}
        rnSharePath={sharePath(pageName, { cid, channel: 'share' })}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#b3141c' },
  picture: { width: '100%' },
  rules: { top: rpx(220) },
  button: { position: 'absolute', bottom: rpx(100), alignSelf: 'center' },
})
