import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { Loading } from '@/common/base-components/Loading'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { env } from '@/common/base-core/env'
import { getArea, rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CampaignStates } from '@/common/marketing/CampaignStates'
import { CommunityGuide } from '@/common/marketing/CommunityGuide'
import { campaignFolder } from '@/common/marketing/campaignFolder'
import { openJumpLink, openToUse } from '@/common/marketing/jumpLinks'
import { NetworkError } from '@/common/marketing/NetworkError'
import { RuleTag } from '@/common/marketing/RuleTag'
import type { RouterParams } from '@/common/marketing/routerParams'
import { useCampaign } from '@/common/marketing/useCampaign'
import { useShareApp } from '@/common/marketing/useShareApp'
import { CouponPopup } from './parts/CouponPopup'
import { DetailsList } from './parts/DetailsList'
import { Header } from './parts/Header'
import { MpsToast } from './parts/MpsToast'
import { Points } from './parts/Points'
import { SharePoster } from './parts/SharePoster'
import { SubscribeTips } from './parts/SubscribeTips'
import { usePointsCoupon } from './usePointsCoupon'
import type { ExchangeRecord, PointsCouponActivity } from './wire'

declare module '@/common/base-core/env' {
  interface Configs {
    pointsCouponJsonUrl: string
  }
}

env.addConfig({ pointsCouponJsonUrl: campaignFolder('qvapp/campaigns/pointsCoupon') })

/** Coupons for V-gold, and the way into the brand's chat group. */
export default function PointsCouponPage() {
  const campaign = useCampaign<PointsCouponActivity>('pointsCouponJsonUrl')
  const { params, pageInfo } = campaign
  return (
    <BasePage showCustomHeader disableScroll>
      <CampaignStates
        campaign={campaign}
        beginEnd={({ pageData }) => pageData}
        ownStatusBar={Boolean(pageInfo?.activityInfo?.pageData?.title)}
      >
        {(activity) =>
          activity.pageData?.sections ? (
            <PointsCampaign activity={activity} params={params} />
          ) : (
            <View style={styles.page}>
              <CommunityGuide
                picture={activity.communityData?.bgImg}
                button={activity.communityData?.btnImg ?? ''}
                link={activity.communityData?.linkConfigBO}
                placeholders={{ storeCode: params.storeCode, utm_source: params.utm_source }}
              />
              <Header />
            </View>
          )
        }
      </CampaignStates>
    </BasePage>
  )
}

interface PointsCampaignProps {
  activity: PointsCouponActivity
  params: RouterParams
}

function PointsCampaign({ activity, params }: PointsCampaignProps) {
  const {
    title,
    picture,
    rules,
    poster,
    sections = [],
    useLink,
    walletLink,
    communityLink,
  } = activity.pageData
  const { offers, account, isSignedIn, received, choose, signIn, closeReceived } = usePointsCoupon(
    activity.pageData.sections,
  )
  const { sendCard } = useShareApp({ pageName: '@/qv/pointsCoupon/home', params, activityInfo: activity })
  const [open, setOpen] = useState<'poster' | 'ahead'>()
  const close = () => setOpen(undefined)
  const { top, titleBarHeight } = getArea()
  const use = (coupon?: ExchangeRecord) => openToUse(useLink, coupon, { fromCid: params.cid })

  return (
    <View style={[styles.page, { paddingTop: top + titleBarHeight }]}>
      {!!account?.held.length && (
        <SubscribeTips
          text="你有兑换好的优惠券，别忘了使用"
          button="去查看"
          onPress={() => openJumpLink(walletLink)}
        />
      )}
      <ScrollView showsVerticalScrollIndicator={false} style={styles.scroll}>
        <NetworkImage src={picture} needDefaultImage={false} style={styles.picture} />
        {!!rules && <RuleTag type="2" content={rules} />}
        <View style={styles.content}>
          {offers.value ? (
            <>
              <Points
                sections={sections}
                offers={offers.value}
                account={account}
                isSignedIn={isSignedIn}
                onSignIn={signIn}
                onChoose={choose}
                onUse={use}
                onAhead={() => setOpen('ahead')}
              />
              {account && <DetailsList records={account.exchanges} />}
            </>
          ) : (
            <View style={styles.board}>
              {offers.state === 'failed' ? <NetworkError refreshFun={offers.retry} /> : <Loading />}
            </View>
          )}
          {!!communityLink && (
            <ThrottleButton
              style={styles.community}
              onClick={() => {
                const { storeCode, utm_source } = params
                void openJumpLink(communityLink, undefined, { storeCode, utm_source })
              }}
            >
              <Text style={styles.communityText}>加入福利社群，天天有惊喜 ›</Text>
            </ThrottleButton>
          )}
        </View>
      </ScrollView>
      <Header title={title} onShare={() => setOpen('poster')} />
      {received && (
        <CouponPopup
          coupon={received}
          onClose={closeReceived}
          onUse={() => {
            closeReceived()
            void use(received)
          }}
        />
      )}
      {open === 'poster' && <SharePoster poster={poster} onSend={sendCard} onClose={close} />}
      {open === 'ahead' && <MpsToast onGone={close} />}
    </View>
  )
}

const styles = StyleSheet.create({
  /** The picture's own colour at its edge. */
  page: { flex: 1, backgroundColor: '#e36414' },
  scroll: { flex: 1, backgroundColor: '#f9d9a8' },
  picture: { width: rpx(750), height: rpx(720) },
  content: { marginTop: ypx(-40), paddingBottom: ypx(40) },
  board: {
    width: ypx(343),
    minHeight: ypx(420),
    alignSelf: 'center',
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  community: { alignSelf: 'center', padding: ypx(14) },
  communityText: { color: '#8a3a10', fontSize: ypx(14) },
})
