import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Carousel } from '@/qv/common-components/common/swiper/Carousel'
import type { Winner } from './wire'

interface WinnersMarqueeProps {
  data?: readonly Winner[]
  /** In screen points. */
  width?: 343 | 315
}

const longestName = 10
const ignore = () => undefined

/** Who has won lately, one after another. */
export function WinnersMarquee({ data = [], width = 343 }: WinnersMarqueeProps) {
  if (data.length === 0) return null
  return (
    <View style={[styles.marquee, { width }]}>
      <Carousel
        vertical
        circular
        autoplay
        disableTouch
        interval={3000}
        onChange={ignore}
        pages={data.map(({ phone, name }, index) => ({
          key: `key_${index}`,
          content: (
            <Text numberOfLines={1} style={styles.line}>
              {`恭喜用户${phone}获得${[...name].slice(0, longestName).join('')}*1`}
            </Text>
          ),
        }))}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  marquee: { height: 28, alignSelf: 'center' },
  line: { fontSize: rpx(24), lineHeight: rpx(56), textAlign: 'center', color: colors.surface },
})
