import type { WireProduct } from '@/qv/ordering/wire/menu'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import { discountLabelOf, type LabelMap, labelFields } from './labels'
import { formatMenuItem, withCardLayout } from './menuItem'
import { normal, parseHighlightText, splitHighlightLines } from './nameLines'
import type { MenuItem } from './records'

/** Why a product was found when its name does not say: by its description, or by what a set meal holds. */
function hitDescription({
  hitDescCn,
  hitItemShowNameCn,
  hitItemDescCn,
}: WireProduct['searchExtraParam'] & {}) {
  if (hitDescCn) return parseHighlightText(hitDescCn)
  if (hitItemShowNameCn?.length) {
    const names = hitItemShowNameCn.flatMap((name) => [normal('、'), ...parseHighlightText(name)]).slice(1)
    return [normal('含'), ...names, normal('等')]
  }
  return parseHighlightText(hitItemDescCn?.[0] ?? '')
}

function formatFindItem(product: WireProduct, labels: LabelMap): MenuItem {
  const base = formatMenuItem({ item: product, type: 'find' })
  const extras = product.searchExtraParam ?? {}
  const boughtFlag = extras.boughtFlag ?? false
  const hitShowNameCnArr = splitHighlightLines(parseHighlightText(extras.hitShowNameCn ?? ''), {
    hasLabel: Boolean(base.productLabel),
    bought: boughtFlag,
  })
  const hasSecondLine = Boolean(
    hitShowNameCnArr[0].length ? hitShowNameCnArr[1].length : base.name_in_second_line,
  )
  const own = labels[base.linkId] ?? {}
  const found = {
    ...base,
    ...labelFields(own, base),
    discountLabel: discountLabelOf(base),
    primeLabelPrice: separateLightPrice(own.primeLabelPrice ?? own.primePrice),
    promotionClass: base.promotionClass ?? '',
    boughtFlag,
    hitShowNameCnArr,
    hitDescArr: hitDescription(extras),
    name_in_second_line: hasSecondLine,
    hot_in_second_line: hasSecondLine && Boolean(base.hotLevel),
    bought_flag_in_second_line: hasSecondLine && boughtFlag,
  }
  return withCardLayout(found, { inSearch: true })
}

export const formatFindData = (products: WireProduct[], labels: LabelMap) =>
  products.map((product, index) => ({
    ...formatFindItem(product, labels),
    keyIndex: `find_${product.linkId}_${index}`,
  }))
