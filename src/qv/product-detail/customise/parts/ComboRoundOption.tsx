import { useRef } from 'react'
import { QVSelector } from '@/qv/common-components/advanced/selector/QVSelector'
import { getMinQuantityBySelectProduct, shownPortion } from '@/qv/product-detail/customise/comboState'
import type { OptionNode } from '@/qv/product-detail/model/optionTree'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { quietTag } from '@/qv/product-detail/sheet/quietTag'
import { type CellProps, lookOf } from './cellProps'

const variantsBelow = ({ productItem, nextLevel }: OptionNode): ProductDetail[] =>
  productItem ? [productItem] : nextLevel.flatMap(variantsBelow)

/** A size, a crust or another of the product's own options. */
export function ComboRoundOption({ hasPicture, ...cell }: CellProps & { hasPicture: boolean }) {
  const { state, row, item, onItemSelect } = cell
  const { params } = state
  const look = lookOf(cell)
  // A chosen option speaks for the chosen variant, another for those that it leads to.
  const variants = look.isSelected ? shownPortion(state).lines.slice(0, 1) : variantsBelow(item)
  const labelled = params.isBuyTicket ? [] : variants
  const minimum = Math.min(...variants.map((variant) => getMinQuantityBySelectProduct(params, variant)))
  const isNeverAlone = labelled.some(({ allowOrderAlone }) => allowOrderAlone === '0')

  // Picture and label stay as they last were when another option is chosen.
  const pictured = useRef(variants[0])
  if (look.isSelected) pictured.current = variants[0]
  const src = hasPicture ? item.imageUrl || pictured.current.imgUrlS : undefined

  return (
    <QVSelector
      {...look}
      type={src ? 'image' : 'text'}
      src={src}
      desc={item.optionDesc}
      allowSoldOutClick={params.arrivalReminderAdapter?.enabled}
      tagText={isNeverAlone ? '单点不送' : src && pictured.current.promotionLabel}
      tagProps={isNeverAlone ? quietTag : undefined}
      minPlusLabel={minimum > 1 ? `${minimum}份起购` : undefined}
      showVip={labelled.find((variant) => variant.primeLabelName)?.primeLabelName}
      isAppVip={labelled.find((variant) => variant.appPromoTips)?.appPromoTips}
      onClick={() => look.isSelected || onItemSelect({ row, item, isCakeBase: hasPicture })}
    />
  )
}
