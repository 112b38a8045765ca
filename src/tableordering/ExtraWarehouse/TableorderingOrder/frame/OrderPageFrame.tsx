/*
 * Gives the order's pages a common header, background and footer around their own content. The
 * page passes its parts in as props, and the frame hands them on to BasePage, adding only the
 * check for an order in the store. Header and background are exported on their own as well, and
 * their two pictures have to meet without a visible seam.
 */
import { HeaderLayout } from '@tableKit/kit/HeaderLayout'
import { kitPictures } from '@tableKit/kit/pictures'
import type { ReactNode } from 'react'
import { Pressable, type ScrollViewProps, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { CachedImage } from '@/platform/components/CachedImage'
import { ink } from '@/qv/common-components/business/bill/look'
import { orderPictures } from './orderPictures'

interface OrderPageFrameProps {
  title: string
  onBack(): void
  renderFooter?: ReactNode
  /** Popups and what else does not scroll. */
  renderOutside?: ReactNode
  onScroll?: ScrollViewProps['onScroll']
  children: ReactNode
}

/** The frame of the pages on which the table's order is looked through and paid. */
export function OrderPageFrame({ title, onBack, renderFooter, ...props }: OrderPageFrameProps) {
  // True for an order without dishes too: it only asks whether an order exists. A page that wants
  // no bar for an empty order has to pass no footer content itself.
  const hasOrder = useAppSelector(({ orders }) => Boolean(orders.order))
  return (
    <BasePage
      backgroundColor={ink.ground}
      showCustomHeader
      renderHeader={<OrderPageHeader title={title} onBack={onBack} />}
      showCustomFooter={hasOrder}
      renderFooter={renderFooter}
      renderModelContent={props.renderOutside}
      onScroll={props.onScroll}
    >
      <OrderBackground />
      {props.children}
    </BasePage>
  )
}

/**
 * The back button is positioned absolutely, so it does not push the title off centre. A title of
 * at most 250 in a row of 375 leaves 62.5 on either side, more than the button's 50, so even a
 * long one is cut before it reaches the button.
 */
export function OrderPageHeader({ title, onBack }: Pick<OrderPageFrameProps, 'title' | 'onBack'>) {
  return (
    <View style={styles.header}>
      <HeaderLayout bg={orderPictures.headerBg}>
        <View style={styles.row}>
          <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="返回"
            style={styles.back}
            onPress={onBack}
          >
            <CachedImage source={kitPictures.backLightIcon} style={styles.arrow} />
          </Pressable>
        </View>
      </HeaderLayout>
    </View>
  )
}

/**
 * Absolutely positioned, it takes no room, and as the frame's first child it is painted beneath
 * the content that follows.
 */
export function OrderBackground() {
  return <CachedImage source={orderPictures.scrollBg} resizeMode="stretch" style={styles.ground} />
}

const styles = StyleSheet.create({
  // No hairline of the page's ground shows between the two pictures.
  header: { zIndex: 3, marginBottom: -1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(375),
    height: ypx(44),
  },
  title: { maxWidth: ypx(250), fontSize: ypx(16), fontWeight: '500', color: ink.strong },
  back: {
    position: 'absolute',
    left: 0,
    width: ypx(50),
    height: ypx(44),
    justifyContent: 'center',
    paddingLeft: ypx(16),
  },
  arrow: { width: ypx(22), height: ypx(22) },
  ground: { position: 'absolute', top: 0, left: 0, width: ypx(375), height: ypx(655) },
})
