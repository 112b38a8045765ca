import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVSelector } from '@/qv/common-components/advanced/selector/QVSelector'
import { countIn, type SelectMap } from '@/qv/product-detail/customise/selection'
import type { Tap } from '@/qv/product-detail/halves/pizza'
import { cellPriceOf } from '@/qv/product-detail/halves/price'
import { isFull, type Section } from '@/qv/product-detail/halves/sections'
import type { OptionNode } from '@/qv/product-detail/model/optionTree'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { quietTag } from '@/qv/product-detail/sheet/quietTag'

export interface CellProps {
  section: Section
  node: OptionNode
  selectMap: SelectMap
  /** The base that is chosen. */
  selectProduct?: ProductDetail
  isDiscount: boolean
  onItemSelect(tap: Tap): void
}

/** A crust or a size. */
export function BaseCell({ section, node, selectMap, selectProduct, onItemSelect }: CellProps) {
  const isSelected = countIn(selectMap[section.id], node.id) > 0
  const bases = [
    isSelected ? selectProduct : node.productItem,
    ...node.nextLevel.map((next) => next.productItem),
  ]
  const isNeverAlone = bases.some((base) => base?.allowOrderAlone === '0')
  const promotionLabel = isSelected ? selectProduct?.promotionLabel : node.promotionLabel
  return (
    <QVSelector
      {...(section.cakeBase
        ? { type: 'image', src: node.imageUrl, tagText: promotionLabel, style: styles.quarter }
        : { type: 'text', desc: node.optionDesc, style: styles.text })}
      {...(isNeverAlone && { tagText: '单点不送', tagProps: quietTag })}
      title={node.name}
      soldout={node.soldOut}
      isSelected={isSelected}
      showVip={bases.find((base) => base?.primeLabelName)?.primeLabelName}
      onClick={() => isSelected || onItemSelect({ section, node })}
    />
  )
}

export function ToppingCell({ section, node, selectMap, isDiscount, onItemSelect }: CellProps) {
  const { maxQty, imgUrlS } = node.productItem ?? {}
  const count = countIn(selectMap[section.id], node.id)
  const isClosed = node.soldOut || isFull(section, selectMap)
  return (
    <QVSelector
      type={section.itemCount === 1 || maxQty === 1 ? 'image' : 'count'}
      style={styles.quarter}
      title={node.name}
      src={imgUrlS}
      tagText={node.promotionLabel}
      price={cellPriceOf(node.productItem, isDiscount)}
      soldout={node.soldOut}
      disabled={node.soldOut || (count === 0 && isClosed && section.itemCount > 1)}
      isSelected={count > 0}
      count={count}
      countConfig={{ plusDisable: isClosed, maxLimit: maxQty }}
      onPlus={() => onItemSelect({ section, node, action: 'PLUS' })}
      onMinus={() => onItemSelect({ section, node, action: 'MINUS' })}
      onClick={() => (count === 0 || section.canUnSelect) && onItemSelect({ section, node })}
    />
  )
}

const styles = StyleSheet.create({
  quarter: { width: '25%' },
  text: { marginHorizontal: rpx(10) },
})
