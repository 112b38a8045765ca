import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useLatest } from '@/platform/useLatest'
import { QVSelector } from '@/qv/common-components/advanced/selector/QVSelector'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { condimentParams } from '@/qv/product-detail/customise/comboTracking'
import { getSelectCount } from '@/qv/product-detail/model/records'
import { trackExposure } from '@/qv/product-detail/sheet/productEvents'
import { type CellProps, chosenOf, lookOf } from './cellProps'

/** Something that the product always comes with. */
export function ComboContainedItem(cell: CellProps) {
  const src = cell.item.productItem?.imgUrlS
  return (
    <View>
      <QVSelector
        {...lookOf(cell)}
        type={src ? 'image' : 'text-count'}
        src={src}
        tagText={cell.item.promotionLabel}
        is_contain
      />
      <Text style={[styles.contained, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}>
        {`已含X${cell.row.itemCount}`}
      </Text>
    </View>
  )
}

/** Reports the buttons that can be used, whenever they change. */
function useStepperExposure(cell: CellProps, count: number, isFull: boolean) {
  const latest = useLatest(cell)
  useEffect(() => {
    const { state, item } = latest.current
    const params = condimentParams(state, item)
    if (count > (item.productItem?.minQty ?? -1)) trackExposure('foodnorms_condimentreduce', params)
    if (!isFull)
      trackExposure('foodnorms_condimentplus', { ...params, isdefault: count > 0 ? 'Y' : 'N', num: count })
  }, [count, isFull])
}

/** A sauce or topping, of which one or several may be taken. */
export function ComboCondimentOption(cell: CellProps) {
  const { state, row, item, onItemSelect } = cell
  const { imgUrlS, maxQty, showPriceInfo, primeLabelName } = item.productItem ?? {}
  const { entries, count } = chosenOf(cell)
  const isRadio = row.itemCount === 1 || maxQty === 1
  const isFull = getSelectCount(entries) >= row.itemCount
  const takesTap = isRadio && (count > 0 ? row.canUnSelect : !isFull || row.itemCount === 1)
  const onPlus = () => onItemSelect({ row, item, type: 'PLUS' })
  const onMinus = () => onItemSelect({ row, item, type: 'MINUS' })
  useStepperExposure(cell, count, isFull)
  return (
    <QVSelector
      {...lookOf(cell)}
      {...{ isRadio, count, onPlus, onMinus }}
      type={imgUrlS ? (isRadio ? 'image' : 'count') : 'text-count'}
      src={imgUrlS}
      price={showPriceInfo?.originPrice ? showPriceInfo.price : undefined}
      countConfig={{ maxLimit: maxQty, plusDisable: isFull }}
      showVip={state.params.isBuyTicket ? undefined : primeLabelName}
      tagText={item.promotionLabel}
      onClick={() => takesTap && onItemSelect({ row, item })}
    />
  )
}

/** A wish that costs nothing: less ice. */
export function ComboModifyOption(cell: CellProps) {
  const { row, item, onItemSelect } = cell
  const look = lookOf(cell)
  const takesTap = !look.isSelected || row.canUnSelect
  return <QVSelector {...look} type="text" onClick={() => takesTap && onItemSelect({ row, item })} />
}

const styles = StyleSheet.create({
  contained: {
    position: 'absolute',
    top: rpx(2),
    right: rpx(2),
    zIndex: 6,
    paddingHorizontal: rpx(8),
    borderTopRightRadius: rpx(8),
    borderBottomLeftRadius: rpx(8),
    fontSize: rpx(20),
    lineHeight: rpx(30),
    color: colors.surface,
  },
})
