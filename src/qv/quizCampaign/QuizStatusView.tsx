/*
 * Fills the page with a picture or a line of text when the quiz can't be played. The status picks
 * both the picture and the words; the words are shown if the picture is missing or fails to load,
 * and otherwise name it for screen readers.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { getArea, rpx, ypx } from '@/common/base-core/metrics'
import type { QuizActivity } from './wire'

interface QuizStatusViewProps {
  cmsConfig: Pick<QuizActivity, 'unstartImage' | 'endImage'>
  /** 0 before the quiz, anything else after it. */
  campaignStatus: number
}

/** Stands in the place of a quiz that has not begun, or is over. */
export function QuizStatusView({ cmsConfig, campaignStatus }: QuizStatusViewProps) {
  // Set by the picture's onError and not reset, so a failed picture gives way to the words for as
  // long as this stays mounted.
  const [isFailed, setFailed] = useState(false)
  const isAhead = campaignStatus === 0
  const picture = isAhead ? cmsConfig.unstartImage : cmsConfig.endImage
  const words = isAhead ? '活动未开始' : '活动已结束'
  // Keeps the words below the title bar, rounded up to a whole number: 20.5 and 44 give 65.
  const { top, titleBarHeight } = getArea()
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.view}>
      {picture && !isFailed ? (
        <NetworkImage
          src={picture}
          mode="widthFix"
          needDefaultImage={false}
          accessibilityLabel={words}
          style={styles.picture}
          onError={() => {
            console.warn('图片加载失败')
            setFailed(true)
          }}
        />
      ) : (
        <Text style={[styles.words, { marginTop: Math.ceil(top + titleBarHeight) }]}>{words}</Text>
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  view: { flex: 1, width: ypx(375) },
  picture: { width: rpx(750) },
  words: { width: '100%', fontSize: ypx(20), textAlign: 'center' },
})
