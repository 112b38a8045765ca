/*
 * Tells the customer that a campaign hasn't begun or is over. The status chooses the picture and
 * the words, and after the end a button can lead on to a link from the campaign's file. Most of
 * that file may be missing: the block then does with general words, no picture or no button.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { clockOf, trueTime } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { MktButton } from '@/common/marketing/MktButton'
import type { RouterParams } from '@/common/marketing/routerParams'
import type { ScanCouponActivity } from '@/qv/scanCouponPro/wire'

interface BeginEndBlockProps {
  params: RouterParams
  status: 'notBegin' | 'end'
  config: ScanCouponActivity
}

/**
 * Leaves the year out when it is the current one by trueTime. A start on 5 March reads '03月05日'
 * plus the clock within the same year, but '2031年03月05日' plus the clock when seen in 2030.
 */
function dayOf(time: number): string {
  const isThisYear = formatTime(time, 'yyyy') === formatTime(trueTime(), 'yyyy')
  return `${formatTime(time, isThisYear ? 'MM月dd日' : 'yyyy年MM月dd日', false)} ${clockOf(time)}`
}

/** Before the campaign and after it: a picture, a few words, and where else to go. */
export function BeginEndBlock({ params, status, config }: BeginEndBlockProps) {
  // The defaults let a file without pageData, or without endJumpConfig, pass through the
  // destructuring below.
  const { notStartBg, endBg, endJumpConfig = {} } = config.pageData ?? {}
  const startTime = config.baseData?.startTime
  const isOver = status === 'end'
  // A missing or zero start time gives the sentence without a date.
  const begins = startTime ? `活动将于${dayOf(startTime)}开始，敬请期待` : '活动还未开始，敬请期待'
  const { btnText, linkConfig } = endJumpConfig
  const picture = isOver ? endBg : notStartBg
  // Holds the address that failed and not a mere flag, so a different picture, for example after
  // the status changes, still gets its own try.
  const [failed, setFailed] = useState<string>()
  return (
    <ScrollView contentContainerStyle={styles.block} showsVerticalScrollIndicator={false}>
      {picture && failed !== picture && (
        <NetworkImage
          src={picture}
          mode="widthFix"
          needDefaultImage={false}
          proportion={750 / 740}
          style={styles.picture}
          onError={() => setFailed(picture)}
        />
      )}
      <Text style={styles.words}>{isOver ? '活动已结束，感谢参与' : begins}</Text>
      {isOver && !!btnText && (
        <MktButton
          btnText={btnText}
          width={480}
          height={88}
          fontSize={32}
          onPress={() => openJumpLink(linkConfig, { fromCid: params.cid })}
        />
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  block: { flexGrow: 1, alignItems: 'center', paddingBottom: ypx(40), backgroundColor: colors.surface },
  picture: { width: rpx(750) },
  words: {
    marginVertical: ypx(24),
    paddingHorizontal: ypx(24),
    color: colors.textFaint,
    fontSize: ypx(16),
    textAlign: 'center',
  },
})
