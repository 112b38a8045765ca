import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { FlipCard } from '@/qv/fishing/cards/FlipCard'
import { fishingPageData } from '@/qv/fishing/fishingPageData'
import { Layer } from '@/qv/fishing/frames/Layer'
import type { FishingPageProps } from './props'
import { useClaim } from './useClaim'

/** A card to turn over: the coupon on its back lies in the wallet by then. */
export function FullPopupSimple(props: FishingPageProps) {
  const { pageData, onClose } = props
  const { data } = pageData
  const { bgImgUrl } = fishingPageData(pageData)
  const { bgImgUrl: endImg } = fishingPageData(pageData, { isNext: true })
  const { claim } = useClaim(props)
  const [isGone, setGone] = useState(false)

  async function onGetGift() {
    const isGiven = await claim()
    if (isGiven === false) setGone((await props.askAgain()) === null)
    return isGiven
  }

  return (
    <Layer
      label="翻牌有礼"
      dimming={0.6}
      away={{ opacity: 0, transform: 'scale(0.8)' }}
      style={styles.column}
      onClose={onClose}
    >
      <FlipCard
        beforeImg={bgImgUrl}
        endImg={endImg}
        failedImg={isGone ? data?.failImageUrl : undefined}
        onGetGift={onGetGift}
        onEndJumpFun={() => openJumpLink(data?.extLinkObj)}
      />
      <Pressable role="button" aria-label="关闭" style={styles.closeBtn} onPress={() => onClose()}>
        <View style={styles.round}>
          <X size={rpx(26)} color={colors.surface} accessibilityLabel="" />
        </View>
      </Pressable>
    </Layer>
  )
}

const styles = StyleSheet.create({
  column: { width: rpx(750), alignItems: 'center' },
  closeBtn: { marginTop: rpx(40) },
  round: {
    width: rpx(54),
    height: rpx(54),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: rpx(3),
    borderRadius: rpx(27),
    borderColor: colors.surface,
  },
})
