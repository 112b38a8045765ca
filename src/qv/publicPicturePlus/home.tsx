/*
 * Shows a campaign as a column of pictures with places that can be tapped. PicturePage loads the
 * campaign file, lets CampaignStates decide whether the activity may be drawn, and hands it to
 * Pictures, or shows the empty view when it has no pictures. Pictures owns the state its parts
 * share: a HotArea with several links puts them into it, and ImgLinkModal is mounted for as long
 * as they are there. Sharing runs through one function, given to the Header or to the ShareIcon,
 * whichever the activity asks for.
 */
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { env } from '@/common/base-core/env'
import { getArea, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { BtnBack } from '@/common/marketing/BtnBack'
import { CampaignStates } from '@/common/marketing/CampaignStates'
import { campaignFolder } from '@/common/marketing/campaignFolder'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { getNewLinkConfig } from '@/common/marketing/linkIds'
import { NoContent } from '@/common/marketing/NoContent'
import { MemberShare, memberShare } from '@/common/marketing/share/MemberShare'
import { ShareClass } from '@/common/marketing/share/ShareClass'
import { useCampaign } from '@/common/marketing/useCampaign'
import { sharePath, shareWords } from '@/common/marketing/useShareApp'
import { Header } from './parts/Header'
import { HotArea } from './parts/HotArea'
import { ImgLinkModal } from './parts/ImgLinkModal'
import { ShareIcon } from './parts/ShareIcon'
import type { AreaLink, PictureActivity } from './wire'

/**
 * Merged into the shared Configs type. The key has to stay the same here, in addConfig and in the
 * useCampaign call.
 */
declare module '@/common/base-core/env' {
  interface Configs {
    publicPictureJsonUrl: string
  }
}

// Runs when the module is first loaded, hence before PicturePage can render and ask for this key.
env.addConfig({ publicPictureJsonUrl: campaignFolder('qvapp/campaigns/publicPicturePlus') })

/** A campaign made of pictures, whose places lead to dishes, coupons and other pages. */
export default function PicturePage() {
  const campaign = useCampaign<PictureActivity>('publicPictureJsonUrl')
  // A missing cid becomes an empty string, which then travels on into the links, the areas'
  // tracking and the share path.
  const cid = campaign.params.cid ?? ''
  return (
    <BasePage showCustomHeader disableScroll>
      <CampaignStates campaign={campaign} beginEnd={({ pageData }) => pageData}>
        {(activity) =>
          activity.pageData?.pictures?.length ? (
            <Pictures activity={activity} cid={cid} />
          ) : (
            <View style={styles.empty}>
              <NoContent />
              <BtnBack />
            </View>
          )
        }
      </CampaignStates>
    </BasePage>
  )
}

/**
 * Needs an activity with at least one picture. PicturePage checks that with optional chaining
 * before mounting this, because pageData and pictures are read here without a guard.
 */
function Pictures({ activity, cid }: { activity: PictureActivity; cid: string }) {
  const { pictures, hasHeader, tip, sharePicture } = activity.pageData
  // Undefined means that the sheet is closed. An empty list would open it, being truthy, but
  // HotArea passes on lists with at least one link.
  const [links, setLinks] = useState<AreaLink[]>()
  // The initialiser runs once per mount, so one panel serves all taps and a re-render does not
  // build another.
  const [panel] = useState(() => (sharePicture ? new ShareClass({ shareImg: sharePicture }) : undefined))
  // The panel is opened by a call and is not part of this tree, so it has to be closed by hand
  // when the page goes.
  useEffect(() => () => panel?.close(), [panel])
  const { title, desc, imageUrl } = shareWords(activity)
  const wechatLink = sharePath('@/qv/publicPicturePlus/home', { cid, channel: 'share' })
  const share = () => (panel ? panel.open() : memberShare.show())
  // The tip starts where the header ends, as both use these figures: with a top of 44 and a title
  // bar of 44, the header covers 44 to 88 and the tip begins at 88.
  const { top, titleBarHeight } = getArea()

  return (
    <View style={styles.page}>
      <ScrollView showsVerticalScrollIndicator={false} style={styles.scroll}>
        {pictures.map(({ src, areas = [] }) => (
          <View key={src} style={styles.wrapper}>
            <NetworkImage src={src} mode="widthFix" needDefaultImage={false} style={styles.picture} />
            {areas.map((area) => (
              <HotArea key={area.name} area={area} cid={cid} onChoose={setLinks} />
            ))}
          </View>
        ))}
        {!hasHeader && <ShareIcon openShareComponent={share} />}
      </ScrollView>
      {hasHeader ? <Header openShareComponent={share} /> : <BtnBack />}
      {tip && (
        <View style={[styles.tip, { top: top + titleBarHeight }]}>
          <Text numberOfLines={1} style={styles.tipText}>
            {tip.text}
          </Text>
          <ThrottleButton onClick={() => openJumpLink(getNewLinkConfig({ linkConfig: tip.linkConfig, cid }))}>
            <Text style={styles.tipText}>去看看 ›</Text>
          </ThrottleButton>
        </View>
      )}
      {links && <ImgLinkModal links={links} cid={cid} onClose={() => setLinks(undefined)} />}
      <MemberShare
        closeByMask
        options={{
          title,
          subTitle: desc,
          wechatLink,
          imgUrl: imageUrl,
          buttonType: [{ type: 'miniCard', thumbImage: imageUrl }, 'savePic'],
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  empty: { flex: 1, backgroundColor: colors.surface },
  scroll: { width: ypx(375) },
  /** Pictures of uneven heights would leave a hairline between them. */
  wrapper: { marginBottom: -1 },
  picture: { width: ypx(375) },
  tip: {
    position: 'absolute',
    zIndex: 101,
    width: '100%',
    height: ypx(28),
    paddingHorizontal: ypx(12),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  tipText: { color: colors.surface, fontSize: ypx(12) },
})
