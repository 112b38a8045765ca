import type { TableMenuItem } from '@table/wire/menuItem'
import { productOf } from './menuData'

/** What is told about a product below its choices. */
interface ProdDetail {
  linkId: string
  productWeight?: string
  activityExplain?: string
  otherExplain?: string
  description?: string
  rawMaterialList?: string[]
  detailImgArr?: string[]
}

function ownTexts({ linkId, groupId, detailImgArr, tdKeyExtAttributeValues: own = {} }: TableMenuItem) {
  const group: Partial<TableMenuItem> = productOf(groupId ?? linkId) ?? {}
  const material = own.Product_Material || group.rawMaterial
  const texts = {
    productWeight: own.Product_Weight || group.productWeight,
    activityExplain: own.Promotion_Details || group.activityExplain,
    otherExplain: own.Other_Info || group.otherExplain,
    description: own.Product_Description || group.desc,
    rawMaterialList: material?.replaceAll('，', ',').split(','),
    detailImgArr,
  }
  return Object.fromEntries(Object.entries(texts).filter(([, told]) => told?.length)) as Partial<ProdDetail>
}

/** Of a variant, what it leaves open is taken from its group, then from `head`. Null when there is nothing to tell. */
export function getProdDetail(head: Partial<ProdDetail> | null, product?: TableMenuItem): ProdDetail | null {
  if (!product?.linkId) return head as ProdDetail | null
  const { linkId, ...told } = { ...head, ...ownTexts(product) }
  return Object.values(told).some((text) => text?.length) ? { ...told, linkId: product.linkId } : null
}
