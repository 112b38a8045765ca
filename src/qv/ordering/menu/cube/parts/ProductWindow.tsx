/*
 * Lays out a heading and a sideways row of product cards over a background picture. The layout
 * helper decides the height, the top gap and the scale from the space that the navigation bar
 * leaves. The menu's handlers are fetched once here and handed to the cards, which therefore act
 * on the same cart as the menu.
 */
import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import { SCREEN } from '@/qv/ordering/core/constants'
import { resolveMarketingCubeContentLayout } from '@/qv/ordering/menu/cube/layout'
import { useProductListProps } from '@/qv/ordering/menu/useProductListProps'
import type { MenuItem } from '@/qv/ordering/state/menu/records'
import { CARD_HEIGHT, PromotionHeaderItem, type Variant } from './PromotionHeaderItem'

interface ProductWindowProps {
  variant: Variant
  title: string
  /** Before the title, and at the end of its row. */
  icon?: ReactNode
  link?: ReactNode
  ground: string
  products: MenuItem[]
  titleHeight: number
}

/**
 * In design units, like CARD_HEIGHT; the layout helper converts them through size.
 */
const HEADING_HEIGHT = 60

/** A row of products that can be added without looking for them. */
export function ProductWindow({
  variant,
  title,
  icon,
  link,
  ground,
  products,
  titleHeight,
}: ProductWindowProps) {
  const menu = useProductListProps(SCREEN.MENU)
  // The content is 60 + 282 + 12 = 354 units high and wants 8 below it. The canvas offers 512 - 48
  // = 464, so it shrinks once the title takes more than 102 units. titleHeight is already in
  // screen points and isn't converted.
  const { canvasHeight, topGap, scale } = resolveMarketingCubeContentLayout({
    headerHeight: titleHeight,
    contentHeight: HEADING_HEIGHT + CARD_HEIGHT + 12,
    preferredTopGap: 16,
    size: rpx,
  })
  // At scale 0.96 the content is laid out about 104.2% wide and drawn at 100%.
  return (
    <View style={{ height: canvasHeight, paddingTop: titleHeight + topGap, overflow: 'hidden' }}>
      <Image aria-hidden source={{ uri: ground }} resizeMode="cover" style={StyleSheet.absoluteFill} />
      {/* Wider by what the scale takes, so that the row still runs from edge to edge. */}
      <View
        role="region"
        aria-label={title}
        style={[styles.content, { width: `${100 / scale}%`, transform: [{ scale }] }]}
      >
        <View style={styles.heading}>
          {icon}
          <Text role="heading" numberOfLines={1} style={[styles.title, styles[variant]]}>
            {title}
          </Text>
          {link}
        </View>
        <DragScrollView horizontal contentContainerStyle={styles.row}>
          {products.map((product) => (
            <PromotionHeaderItem key={product.linkId} data={product} variant={variant} menu={menu} />
          ))}
        </DragScrollView>
      </View>
    </View>
  )
}

/**
 * Centring spreads the extra width evenly to both sides, which matches a scale about the centre.
 * The title takes the free space and so pushes the link to the end. The styles product and prime
 * are looked up by variant and must keep those names.
 */
const styles = StyleSheet.create({
  content: { alignSelf: 'center' },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(10),
    height: rpx(HEADING_HEIGHT),
    paddingHorizontal: rpx(24),
  },
  title: { flex: 1, fontSize: rpx(32), fontWeight: '700' },
  product: { color: '#8c1c13' },
  prime: { color: '#783000' },
  row: { gap: rpx(12), paddingHorizontal: rpx(24) },
})
