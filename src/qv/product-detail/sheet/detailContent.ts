import type { ProductDetail } from '@/qv/product-detail/model/records'

const FIELDS = [
  'legal',
  'otherExplain',
  'activityExplain',
  'detailImgArr',
  'rawMaterialList',
  'description',
  'productWeight',
] as const

export type DetailContent = Pick<ProductDetail, (typeof FIELDS)[number]>

/** What there is to read about a product, if anything. A group's variant may say something of its own. */
export function getProdDetail(product: ProductDetail, variant?: ProductDetail): DetailContent | undefined {
  const sources = product.menuFlag === 'G' && variant ? [variant, product] : [product]
  const found = FIELDS.flatMap((field) => {
    const source = sources.find((each) => each[field]?.length)
    return source ? [[field, source[field]]] : []
  })
  return found.length > 0 ? Object.fromEntries(found) : undefined
}
