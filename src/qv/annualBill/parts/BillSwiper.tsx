/*
 * Shows the bill's pages in a vertical carousel and keeps the index of the current one. That index
 * goes down to the carousel and, as isNear, to the pages; a turn comes back through onChange.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors } from '@/common/base-core/theme'
import { tracker } from '@/common/tracking/tracker'
import { Carousel } from '@/qv/common-components/common/swiper/Carousel'
import { BillPage } from './BillPage'

/** The pages of the bill, one below the other. */
export function BillSwiper({ itemList }: { itemList: number[] }) {
  const [current, setCurrent] = useState(0)
  function turn(index: number) {
    setCurrent(index)
    // The first page is not reported. With items [0, 2, 5], turning to index 1 reports page3, the
    // item's number plus one.
    if (index > 0) tracker.onClickEvent('qv_bill_page', undefined, { id: `page${itemList[index] + 1}` })
  }
  // With current at 1, isNear holds for indexes 0 to 2: one page ahead, and those already passed.
  const pages = itemList.map((itemId, index) => ({
    key: String(itemId),
    content: <BillPage itemId={itemId} hasNext={index < itemList.length - 1} isNear={current >= index - 1} />,
  }))
  return (
    <View style={styles.swiper}>
      <Carousel vertical bounces={false} pages={pages} current={current} onChange={turn} />
    </View>
  )
}

const styles = StyleSheet.create({ swiper: { flex: 1, backgroundColor: colors.page } })
