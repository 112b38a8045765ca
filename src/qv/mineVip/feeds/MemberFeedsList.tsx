/*
 * Picks a component for each feed item by its componentType and stacks them in the order given.
 * Items of an unknown type and flash sales past their end are left out.
 */
import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { trueTime } from '@/common/base-core/utilities/clock'
import type { FeedItem } from '@/qv/mineVip/wire'
import {
  Banner,
  type BlockProps,
  FlashSaleProducts,
  LongBanner,
  ShelfProductsList,
  ShortBanner,
  WelfareActivity,
} from './blocks'

const blocks: Record<string, ComponentType<BlockProps> | undefined> = {
  welfareActivity: WelfareActivity,
  banner: Banner,
  flashSaleProducts: FlashSaleProducts,
  shelfProductsList: ShelfProductsList,
  shortBanner: ShortBanner,
  longBanner: LongBanner,
}

/**
 * A sale without an end time counts as ended, since 0 lies before now. The end moment itself is
 * already over.
 */
const isOver = ({ componentType, endTimeToMarket = 0 }: FeedItem) =>
  componentType === 'flashSaleProducts' && endTimeToMarket <= trueTime()

/** The editors' blocks, one below the other. */
export function MemberFeedsList({ data = [] }: { data?: FeedItem[] }) {
  return (
    <View style={styles.column}>
      {data.map((item) => {
        // The own-property check keeps a type such as "constructor" from finding something
        // inherited from Object.
        const Block = Object.hasOwn(blocks, item.componentType) && blocks[item.componentType]
        return Block && !isOver(item) && <Block key={item.id} data={item} />
      })}
    </View>
  )
}

const styles = StyleSheet.create({ column: { width: '100%', gap: ypx(12) } })
