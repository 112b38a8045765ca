/*
 * Wraps `Carousel` for a list of items and adds a page indicator, either dots or one that the
 * caller draws. The page in front is state here: `Carousel` reports a turn, the new index is
 * stored, and it goes back down as `current` and to the indicator.
 */
import { type ReactNode, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Carousel, type CarouselMotion } from './Carousel'
import { PageDots } from './PageDots'

interface QVSwiperProps<Item> extends CarouselMotion {
  dataArr?: Item[]
  /** Width and height. */
  swiperStyle?: StyleProp<ViewStyle>
  /**
   * Has no effect when `renderPagination` is given.
   */
  showDots?: boolean
  dotActiveColor?: string
  dotStyle?: StyleProp<ViewStyle>
  activeDotStyle?: StyleProp<ViewStyle>
  /** Off: nobody hears of a new page. */
  isOnIndexChange?: boolean
  onChangeIndex?: (index: number) => void
  renderSwiperItem: (item: Item, index: number) => ReactNode
  /** Draws the page indicator in place of the dots. */
  renderPagination?: (index: number, total: number) => ReactNode
}

/** Pages that the customer swipes through, one at a time. */
export function QVSwiper<Item>({
  dataArr = [],
  swiperStyle,
  showDots = false,
  dotActiveColor,
  dotStyle,
  activeDotStyle,
  isOnIndexChange = true,
  onChangeIndex,
  renderSwiperItem,
  renderPagination,
  ...motion
}: QVSwiperProps<Item>) {
  const [lastIndex, setIndex] = useState(0)
  // The list may shrink below the stored index. With 2 stored and two items left, min(2, 1) gives
  // 1, the last page. An empty list gives min(0, -1) = -1, which is raised to 0.
  const index = Math.max(0, Math.min(lastIndex, dataArr.length - 1))
  return (
    <View style={swiperStyle}>
      <Carousel
        {...motion}
        current={index}
        pages={dataArr.map((item, page) => ({ key: String(page), content: renderSwiperItem(item, page) }))}
        onChange={(next) => {
          // Stored even when `isOnIndexChange` is off, as the indicator and `current` depend on
          // it; only the caller's callback is muted.
          setIndex(next)
          if (isOnIndexChange) onChangeIndex?.(next)
        }}
      />
      {renderPagination
        ? renderPagination(index, dataArr.length)
        : showDots && (
            <PageDots
              count={dataArr.length}
              index={index}
              vertical={motion.vertical}
              activeColor={dotActiveColor}
              dotStyle={dotStyle}
              activeDotStyle={activeDotStyle}
            />
          )}
    </View>
  )
}
