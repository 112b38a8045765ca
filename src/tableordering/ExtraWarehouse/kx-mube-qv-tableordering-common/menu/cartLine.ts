/*
 * Turns a menu product and what was chosen for it into a line of the table's order. Values read
 * from the product are set first and the choice is spread over them last, so a chosen field
 * replaces the product's own.
 */
import { GlobalData } from '@table/globalData'
import type { LineChange } from '@table/wire/cartCalls'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { FrontExtend } from '@table/wire/order'
import { productOf } from './menuData'
import { getSingleShowName } from './names'
import { groupOf } from './quantities'

/** What a tap or a choice adds to the table's order. The change step (`changeCart`) sends it. */
export type NewLine = Omit<LineChange, 'mergeExtendOrder'>

/**
 * Splits at the bars: "12|||Thin" gives id 12 and descCn Thin. An empty spec or the id 000 gives
 * undefined, and lineOf then leaves that field out.
 */
const textOf = (spec = '') => {
  const [id, descCn = ''] = spec.split('|||')
  return id && id !== '000' ? { id, descCn } : undefined
}

/** The product as it is, or with what was chosen for it. */
export function lineOf(product: TableMenuItem, chosen: Partial<NewLine> & { quantity: number }): NewLine {
  const { linkId, classId, childrenClassId, systemId, couponCode, promotionCode } = product
  const { base, size, menuFlag, maxQty } = product.tdKeyExtAttributeValues ?? {}
  const [chosenBase, chosenSize] = [textOf(base), textOf(size)]
  const groupId = groupOf(product)
  const own: FrontExtend = {
    groupId,
    maxQty,
    ...(product.makeUpFlag && { makeUpFlag: 1, currentPopMakeUpFlag: GlobalData.currentPopMakeUpFlag }),
  }
  // menuPrice is looked up in the menu by linkId, not taken from the product passed in, so it is
  // undefined when the lookup finds nothing.
  return {
    linkId,
    classId,
    childrenClassId,
    systemId,
    groupId,
    nameCn: getSingleShowName(product),
    menuPrice: productOf(linkId)?.price,
    couponCode,
    promotionCode,
    ...(chosenBase && { base: { baseId: chosenBase.id, descCn: chosenBase.descCn } }),
    ...(chosenSize && { size: { sizeId: chosenSize.id, descCn: chosenSize.descCn } }),
    tdKeyExtAttributeValues: { base, size, menuFlag },
    frontExtend: JSON.stringify(own),
    isMenuItem: true,
    ...chosen,
  }
}
