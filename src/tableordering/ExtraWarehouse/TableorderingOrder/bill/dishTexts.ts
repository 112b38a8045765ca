import { specParts } from '@table/state/orders/lines/description'
import { promotionOf } from '@table/state/orders/lines/pairs'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { Condiment, FrontExtend, TableOrderItem } from '@table/wire/order'
import { fieldsOf } from '@/common/network/unpacked'

type Line = Partial<TableOrderItem>

/** On this platform's lines a negative condiment is one that was left out. */
const NAMES_REMOVED = 8

const repeated = (text: string, times: number) => Array.from({ length: Math.abs(times) }, () => text)

function condimentParts(line: Line): string[] {
  const isDiy = Boolean(Number(fieldsOf<FrontExtend>(line.frontExtend).judgeDiy))
  return (line.condimentItems ?? []).flatMap(({ nameCn, primeCardMessage, quantity }: Condiment) => {
    const card = primeCardMessage ? `(${primeCardMessage})` : ''
    if (isDiy) return `${quantity > 0 ? '多加' : '(去)'}${nameCn}${card}*${Math.abs(quantity)}`
    const removed = Number(line.platType) === NAMES_REMOVED && quantity < 0 ? '(去)' : ''
    return repeated(removed + nameCn + card, quantity)
  })
}

function wishParts({ specialRequirement: wishes }: Line): string[] {
  if (Array.isArray(wishes)) return wishes.map(({ keyName }) => keyName)
  return wishes ? wishes.split(',').map((entry) => entry.split(':')[1] ?? '') : []
}

function described(line: Line, specs: string[], separator: string): string {
  const toppings = (line.toppingItems ?? []).map(({ nameCn, quantity }) =>
    repeated(nameCn, quantity).join(separator),
  )
  const isMeal = Boolean(line.mealItems?.length)
  const head = isMeal ? [line.visible ? '收起' : '详情'] : [...specs, ...toppings]
  return [...head, ...condimentParts(line), ...wishParts(line)].join(separator)
}

/** What was chosen about a dish. Of a set meal it opens and closes the details. */
export const getDishDetailsText = (line: Line): string => described(line, specParts(line), '/')

function namesPromotion({ discountGuid, promotionDescCN, couponCode, primeCardName }: Line): boolean {
  if (!discountGuid || !promotionDescCN) return false
  const { promotionMarkers = [], productDiscount } = promotionOf(discountGuid) ?? {}
  const isNamed = productDiscount && promotionMarkers.includes(PROMOTION_MARKER.AUTO)
  return Boolean(isNamed || primeCardName || couponCode)
}

/** The same beside the report about the dish's quality, where the offer it came with is named too. */
export function getAiCondimentsDesc(line: Line): string {
  const specs = specParts(line)
  const named = `${line.promotionDescCN}${specs.length > 0 ? `(${specs.join('·')})` : ''}`
  return described(line, namesPromotion(line) ? [named] : specs, '·')
}
