import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { tracker } from '@/common/tracking/tracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { formatString } from './formatString'
import type { PictureBlockConfig } from './wire'

interface VotePictureProps extends PictureBlockConfig {
  picture?: string
  /** What tracking calls the block. */
  positionId: string
}

function VotePicture({ title, subTitle, jumpLink, picture, positionId }: VotePictureProps) {
  function open() {
    tracker.onClickEvent(positionId, undefined, { id: 'default' })
    void openJumpLink(jumpLink)
  }
  return (
    <ExView expInfo={{ id: 'default', positionId }} style={blocks.box}>
      <View style={blocks.titles}>
        <Text style={blocks.title}>{formatString(title, 10)}</Text>
        <Text style={blocks.subTitle}>{formatString(subTitle, 10)}</Text>
      </View>
      <Pressable accessibilityRole="link" accessibilityLabel={title} style={styles.touch} onPress={open}>
        <NetworkImage src={picture} mode="widthFix" needDefaultImage={false} style={styles.picture} />
      </Pressable>
    </ExView>
  )
}

/** While there is voting: what it is about. */
export const VoteRuleImage = ({ strategyImg, ...block }: PictureBlockConfig & { strategyImg?: string }) => (
  <VotePicture {...block} picture={strategyImg} positionId="votingstage_ruleimage" />
)

/** With the result: what the brand makes of it. */
export const VoteResultBanner = ({ resultImg, ...block }: PictureBlockConfig & { resultImg?: string }) => (
  <VotePicture {...block} picture={resultImg} positionId="resultstage_publicitybanner" />
)

/** The translucent box of the page's blocks, with its two titles. */
export const blocks = StyleSheet.create({
  box: {
    width: ypx(355),
    marginTop: ypx(8),
    alignSelf: 'center',
    paddingTop: ypx(8),
    paddingBottom: ypx(6),
    borderRadius: ypx(12),
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
  titles: { flexDirection: 'row', alignItems: 'center', paddingLeft: ypx(12) },
  title: { fontSize: ypx(16), fontWeight: '500', color: '#000' },
  subTitle: { marginLeft: ypx(4), fontSize: ypx(14), color: '#777' },
})

const styles = StyleSheet.create({
  touch: { marginTop: ypx(4), alignSelf: 'center' },
  picture: { width: rpx(686) },
})
