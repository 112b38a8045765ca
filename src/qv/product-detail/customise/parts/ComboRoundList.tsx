import type { ComponentType } from 'react'
import { isContained } from '@/qv/product-detail/customise/buildPortion'
import { isSizeFirst, shownPortion } from '@/qv/product-detail/customise/comboState'
import { RoundSection } from '@/qv/product-detail/customise/RoundSection'
import type { Row } from '@/qv/product-detail/customise/selection'
import { ComboDosageOption } from './ComboDosageOption'
import { ComboRoundOption } from './ComboRoundOption'
import type { CellProps } from './cellProps'
import { ComboCondimentOption, ComboContainedItem, ComboModifyOption } from './itemCells'

const DIY_TITLES = [
  ['B', '基础配料'],
  ['A', '额外加料'],
] as const

const costsExtra = ({ name, itemList }: Row) =>
  !name.includes('口味') && itemList.some(({ productItem }) => productItem?.showPriceInfo.originPrice)

/** All that can be chosen of the portion in view. */
export function ComboRoundList({ state, onItemSelect }: Pick<CellProps, 'state' | 'onItemSelect'>) {
  const { product, params } = state
  const { rows, selectMap } = shownPortion(state)
  const [{ itemList: variants, viewOptionList }] = product.roundList
  const isSingleProduct = variants.length === 1 && viewOptionList.every(({ name }) => !name)
  const classes = isSingleProduct ? [] : rows.filter((row) => !row.isCondiment)
  const plain = rows.filter((row) => row.isCondiment && !row.diyType)
  const contained = plain.filter(isContained)
  const condiments = plain.filter((row) => !row.isModify && !isContained(row))
  const wishes = plain.filter((row) => row.isModify)

  function tipOf({ id, itemCount }: Row) {
    const description = itemCount === 1 ? selectMap[id]?.[0]?.optionDesc : undefined
    return description && !params.isSetMeal ? `“${description}”` : description
  }
  const cells = (Cell: ComponentType<CellProps>, row: Row) =>
    row.itemList.map((item) => <Cell key={`${row.id}_${item.id}`} {...{ state, row, item, onItemSelect }} />)

  return (
    <>
      {classes.map((row, index) => {
        const hasPicture = Boolean(row.cakeBase) || (index === 0 && !isSizeFirst(product, params))
        return (
          <RoundSection key={row.id} title={`选${row.name}`} tip={hasPicture ? tipOf(row) : undefined}>
            {row.itemList.map((item) => (
              <ComboRoundOption key={item.id} {...{ state, row, item, hasPicture, onItemSelect }} />
            ))}
          </RoundSection>
        )
      })}
      {contained.length > 0 && (
        <RoundSection title="包含餐品">
          {contained.flatMap((row) => cells(ComboContainedItem, row))}
        </RoundSection>
      )}
      {condiments.map((row) => (
        <RoundSection key={row.id} title={`选${row.name}`} explainsExtras={costsExtra(row)}>
          {cells(ComboCondimentOption, row)}
        </RoundSection>
      ))}
      {DIY_TITLES.flatMap(([diyType, title]) =>
        rows
          .filter((row) => row.diyType === diyType)
          .map((row) => (
            <RoundSection key={row.id + diyType} title={title} explainsExtras>
              {cells(ComboDosageOption, row)}
            </RoundSection>
          )),
      )}
      {wishes.map((row) => (
        <RoundSection key={row.id} title={`选${row.name}`} tip={tipOf(row)}>
          {cells(ComboModifyOption, row)}
        </RoundSection>
      ))}
    </>
  )
}
