/*
 * Draws the strip of recommended products that unfolds under a card. The number of items decides
 * everything: it gives the strip's height, the mode handed to the cards, and whether the row
 * scrolls. The settings taken from `StripSetting` pass through unread to each card, and the strip
 * keeps no state of its own.
 */
import { Image, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import type { ProductCountMap } from '@/qv/common-components/advanced/menu-card/menuProduct'
import { ExpandAnimation } from '@/qv/common-components/common/ExpandAnimation'
import { stripHeight } from '@/qv/common-components/menu-list/geometry'
import type { MenuSectionItem } from '@/qv/common-components/menu-list/menuSection'
import { AiRecommendItem, type StripSetting } from './AiRecommendItem'
import ground from './ground.svg'

interface AiRecommendListProps extends StripSetting {
  recommendList: MenuSectionItem[]
  productCountMap?: ProductCountMap
}

const TITLE = '顺手带一件'

/** What goes well with the product that was just added, right under its card. */
export default function AiRecommendList({
  recommendList,
  productCountMap,
  ...setting
}: AiRecommendListProps) {
  const { length } = recommendList
  // One value sizes both the animation and the view inside it, so change them together. Within it
  // the strip gets what the rpx(4) margin and the rpx(2) line leave over.
  const height = rpx(stripHeight(length))
  // Built once and placed below either directly, for one or two cards, or in a horizontal scroller
  // from three on. The index in the key keeps two items with the same `keyIndex` apart, and a
  // product without an entry in the map counts as 0.
  const cards = (
    <View role="list" aria-label={TITLE} style={styles.cards}>
      {recommendList.map((item, index) => (
        <AiRecommendItem
          {...setting}
          key={`${item.keyIndex}_${index}`}
          mode={length === 1 ? 'single' : length === 2 ? 'two' : 'more'}
          item={item}
          index={index}
          count={productCountMap?.[item.linkId] ?? 0}
        />
      ))}
    </View>
  )
  return (
    <ExpandAnimation expandHeight={height}>
      <View style={{ height }}>
        <View style={styles.strip}>
          <Image source={{ uri: ground }} style={styles.ground} />
          <Text style={styles.title}>{TITLE}</Text>
          {length > 2 ? <DragScrollView horizontal>{cards}</DragScrollView> : cards}
        </View>
        <View style={styles.line} />
      </View>
    </ExpandAnimation>
  )
}

/**
 * The ground picture is placed absolutely and clipped by the strip's `overflow`, which also gives
 * it the round lower corners.
 */
const styles = StyleSheet.create({
  strip: {
    flex: 1,
    width: rpx(594),
    marginLeft: rpx(12),
    marginBottom: rpx(4),
    borderBottomLeftRadius: rpx(20),
    borderBottomRightRadius: rpx(20),
    overflow: 'hidden',
  },
  ground: { position: 'absolute', width: '100%', height: rpx(340) },
  title: {
    marginTop: rpx(36),
    marginBottom: rpx(16),
    marginLeft: rpx(16),
    fontSize: rpx(24),
    lineHeight: rpx(26),
    fontWeight: '500',
    color: '#111111',
  },
  cards: { flexDirection: 'row', gap: rpx(12), paddingHorizontal: rpx(16) },
  line: { height: rpx(2), marginHorizontal: rpx(24), backgroundColor: colors.page },
})
