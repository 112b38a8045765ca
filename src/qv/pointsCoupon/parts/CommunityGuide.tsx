/*
 * Shows a full-width picture in a scroll area with a button picture laid over it. The pictures and
 * the link come from the campaign's data, and a tap opens that link with the store code and
 * `utm_source` from the page's parameters.
 */
import { ScrollView, StyleSheet } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import type { RouterParams } from '@/common/marketing/routerParams'
import type { CommunityData } from '@/qv/pointsCoupon/wire'

interface CommunityGuideProps {
  communityData?: CommunityData
  params: RouterParams
}

/** Invites into the brand's chat group. */
export function CommunityGuide({ communityData = {}, params }: CommunityGuideProps) {
  // Undefined data becomes `{}`, so these three may be undefined. Without a link a tap does
  // nothing, as the click tests `linkConfigBO` first.
  const { linkConfigBO, bgImg, btnImg } = communityData
  const { storeCode, utm_source } = params
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.guide}>
      <NetworkImage src={bgImg} mode="widthFix" needDefaultImage={false} style={styles.picture} />
      <ThrottleButton
        accessibilityLabel="加入社群"
        style={styles.touch}
        onClick={() => linkConfigBO && openJumpLink(linkConfigBO, undefined, { storeCode, utm_source })}
      >
        <NetworkImage src={btnImg} needDefaultImage={false} style={styles.button} />
      </ThrottleButton>
    </ScrollView>
  )
}

/**
 * `touch` is placed within the scrolled content, so it moves with the picture.
 */
const styles = StyleSheet.create({
  guide: { flex: 1 },
  picture: { width: rpx(750) },
  touch: {
    position: 'absolute',
    top: ypx(650),
    left: 0,
    right: 0,
    height: ypx(42),
    alignItems: 'center',
  },
  button: { width: ypx(260), height: ypx(42) },
})
