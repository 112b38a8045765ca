import { type ReactNode, useEffect, useState } from 'react'
import { View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { Carousel, type CarouselMotion } from './Carousel'
import { PageDots } from './PageDots'

interface PeekMotion extends CarouselMotion {
  /** The page in front. */
  current?: number
  indicatorDots?: boolean
  /** How much of the neighbours stays in view, in screen points, such as "65px". */
  nextMargin?: string
  previousMargin?: string
  /** The gap between pages that are too wide for such margins, in design units. */
  placeHoldWidth?: number
}

interface QVPeekSwiperProps<Item> {
  dataArr?: Item[]
  swiperStyle: { width: number; height: number }
  swiperProps?: PeekMotion
  /** The field that tells the items apart. */
  keyExtractor?: keyof Item
  itemStyle: { width: number }
  onChangeIndex?: (index: number) => void
  renderSwiperItem: (item: Item, index: number) => ReactNode
}

/** Pages side by side: the one in front leaves the edges of its neighbours in view. */
export function QVPeekSwiper<Item>({
  dataArr = [],
  swiperStyle,
  swiperProps = {},
  keyExtractor,
  itemStyle,
  onChangeIndex,
  renderSwiperItem,
}: QVPeekSwiperProps<Item>) {
  const { current = 0, indicatorDots, nextMargin = '0', previousMargin = '0', ...rest } = swiperProps
  const { placeHoldWidth = 0, ...motion } = rest
  const [inFront, setInFront] = useState(current)
  useEffect(() => setInFront(current), [current])
  const { width } = swiperStyle
  const before = Number.parseFloat(previousMargin)
  const margins = before + Number.parseFloat(nextMargin)
  const page = width - margins >= itemStyle.width ? width - margins : itemStyle.width + rpx(placeHoldWidth)
  const lead = margins > 0 ? ((width - page) * before) / margins : 0
  return (
    <View style={swiperStyle}>
      <Carousel
        {...motion}
        current={current}
        pageLength={(100 * page) / width}
        lead={(100 * lead) / width}
        pages={dataArr.map((item, index) => ({
          key: String(keyExtractor ? item[keyExtractor] : index),
          content: renderSwiperItem(item, index),
        }))}
        onChange={(index) => {
          setInFront(index)
          onChangeIndex?.(index)
        }}
      />
      {indicatorDots && <PageDots count={dataArr.length} index={inFront} />}
    </View>
  )
}
