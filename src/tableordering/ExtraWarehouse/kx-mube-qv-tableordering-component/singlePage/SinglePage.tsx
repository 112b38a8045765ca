import { getSingleShowName } from '@table/menu/names'
import { getImageUrl } from '@table/menu/pictures'
import type { TableMenuItem } from '@table/wire/menuItem'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { ArrivalReminderAdapter } from '@/qv/ordering-shared/arrival-reminder/reminders'
import type { DetailContent } from '@/qv/product-detail/sheet/detailContent'
import { DetailSection } from '@/qv/product-detail/sheet/ProductDetailContent'
import {
  CHOICE_FOOTER,
  ProductPicture,
  ProductSheet,
  tellPlace,
} from '@/qv/product-detail/sheet/ProductSheet'
import { TitleTabs } from '@/qv/product-detail/sheet/TitleTabs'
import { ChoiceSections } from './parts/ChoiceSections'
import { SingleFooter } from './parts/SingleFooter'
import type { SingleState } from './singleState'
import * as track from './tracking'
import { type TakeChoice, useSinglePage } from './useSinglePage'

const pictureOf = (size: 'S' | 'Y', ...foods: TableMenuItem[]) =>
  getImageUrl(foods.map(({ imgUrl }) => imgUrl?.[size]).find(Boolean))

interface SinglePageProps {
  start: SingleState
  take: TakeChoice
  detailOf?: (state: SingleState) => DetailContent | undefined
  reminders?: ArrivalReminderAdapter
  onClose: () => void
}

/** The sheet in which a diner says which size of a dish they want, and what goes on it. */
export function SinglePage({ start, take, detailOf, reminders, onClose }: SinglePageProps) {
  const page = useSinglePage(start, take)
  const [tab, setTab] = useState<0 | 1>(0)
  const { state } = page
  const { group, food } = state
  const details = detailOf?.(state)
  const wide = pictureOf('Y', food, group)
  const { product, type } = track.productParams(state)

  const tabs = (
    <View style={styles.tabs}>
      <TitleTabs
        params={{ product, type }}
        selected={tab}
        hasDetails={Boolean(details)}
        onChange={(index) => setTab(index === 1 ? 1 : 0)}
      />
    </View>
  )
  return (
    <ProductSheet
      layer={page.layer}
      title={getSingleShowName(group)}
      long_image={wide}
      product={product}
      getType={type}
      uniqueId={group.uniqueId}
      bottomPosition={CHOICE_FOOTER}
      changeRoundListIndex={(index) => setTab(details ? index : 0)}
      renderStickyHeader={() => tabs}
      renderBottom={<SingleFooter page={page} reminders={reminders} />}
      isDone={page.isDone}
      onClose={() => {
        track.back(state, tab)
        onClose()
      }}
    >
      <ProductPicture wide={wide} square={pictureOf('S', food, group)} />
      <View onLayout={tellPlace('combo_title')}>{tabs}</View>
      <View style={styles.selection} onLayout={tellPlace('selection')}>
        <ChoiceSections page={page} />
      </View>
      {details && (
        <DetailSection
          data={details}
          longPicloggerParams={(index, count) => track.longPicture(state, index, count)}
        />
      )}
    </ProductSheet>
  )
}

const styles = StyleSheet.create({
  tabs: { backgroundColor: colors.surface },
  selection: { paddingBottom: rpx(32) },
})
