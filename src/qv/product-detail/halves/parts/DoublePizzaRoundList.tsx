import { ScrollView, StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import type { Section } from '@/qv/product-detail/halves/sections'
import { useLabelScroll } from '@/qv/product-detail/halves/useLabelScroll'
import { BaseCell, type CellProps, ToppingCell } from './cells'
import { DoublePizzaRoundHeader } from './DoublePizzaRoundHeader'
import { DoublePizzaTasteItem } from './DoublePizzaTasteItem'

type Props = Omit<CellProps, 'section' | 'node'> & { showRoundArr: Section[] }

const cells = { base: BaseCell, taste: DoublePizzaTasteItem, topping: ToppingCell }

/** Crust, size, tastes and toppings, each under a header that stays while it scrolls by. */
export function DoublePizzaRoundList({ showRoundArr, ...shared }: Props) {
  const labels = showRoundArr.find(({ sectionType }) => sectionType === 'taste')?.roundChoiceLabelList
  const scroll = useLabelScroll(labels ?? [], shared.selectProduct?.linkId)

  function draw(section: Section) {
    const Cell = cells[section.sectionType]
    const isTaste = section.sectionType === 'taste'
    return (
      <View key={section.id} role="group" aria-label={section.name}>
        <DoublePizzaRoundHeader
          section={section}
          note={section.cakeBase ? shared.selectMap[section.id]?.[0]?.optionDesc : undefined}
          labelIndex={scroll.labelIndex}
          hasShadow={isTaste && scroll.isHold}
          onRoundChoiceClick={scroll.onRoundChoiceClick}
        />
        <View style={[styles.row, !isTaste && styles.options]}>
          {section.itemList.map((node) => (
            <Cell key={node.id} section={section} node={node} {...shared} />
          ))}
        </View>
      </View>
    )
  }

  return (
    <ScrollView
      ref={scroll.list}
      aria-label="双拼选项"
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      contentContainerStyle={styles.content}
      onScroll={scroll.onRoundListScroll}
    >
      <View onLayout={scroll.onBasesLayout}>
        {showRoundArr.filter((each) => !each.isCondiment).map(draw)}
      </View>
      {showRoundArr.filter((each) => each.isCondiment).map(draw)}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: { paddingBottom: rpx(164) + SAFE_BOTTOM_HEIGHT },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', paddingHorizontal: rpx(16) },
  options: { rowGap: rpx(24), paddingTop: rpx(12), paddingBottom: rpx(8) },
})
