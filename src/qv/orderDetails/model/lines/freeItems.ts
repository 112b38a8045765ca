import type { FoodLine } from '@/qv/orderDetails/model/view'

const isRelated = ({ id, relationId }: FoodLine) =>
  Boolean(relationId) && relationId !== '0' && relationId !== id

const isAttachable = (line: FoodLine) =>
  (line.promotionICParent === 9 && line.promotionType !== 0) || isRelated(line) || line.discountRelFlag === 1

/** The line as it stands under `main`; nothing when it does not belong there. */
function under(main: FoodLine, line: FoodLine): FoodLine | undefined {
  const { promotionType, promotionSign } = line
  if (line.relationId === main.id && promotionType !== 5)
    return { ...line, isFreeItem: true, isCoupon: String(line.specialProductFlag) === '4' }
  const isSigned = promotionSign && promotionType !== 8 && promotionType !== 9
  if (isSigned && main.couponCode?.split(',')[1] === promotionSign)
    return { ...line, isCoupon: line.price === 0 && line.realPrice === 0 }
  if (main.discountRelFlag === 2 && main.discountGuid === line.discountGuid) return line
}

/** Hangs gifts and coupon items under the lines that they came with; one that has none stays where it is. */
export function attachFreeItems(received: FoodLine[]): FoodLine[] {
  const lines = received.map((line, sortedNumKey) => ({ ...line, sortedNumKey }))
  const attachable = lines.filter(isAttachable)
  const mains = lines.filter(
    (line) => !attachable.includes(line) || !lines.some((main) => main !== line && under(main, line)),
  )
  /** With what came with it, and what came with that; each line is hung up once. */
  function withGifts(main: FoodLine, loose: FoodLine[]): FoodLine {
    const found = loose.filter((line) => line !== main && under(main, line))
    if (found.length === 0) return main
    const rest = loose.filter((line) => !found.includes(line))
    const attached = found.map((line) => withGifts(under(main, line) ?? line, rest))
    const bringsCoupon = attached.some(({ isCoupon, isFreeItem }) => isCoupon && isFreeItem)
    return {
      ...main,
      freeItems: [...main.freeItems, ...attached],
      preferential_type: bringsCoupon ? 'present_coupon' : undefined,
    }
  }
  return mains.map((main) => withGifts(main, attachable))
}

/** Lines that share a discount as equals stand under the first of them. */
export function groupSameDiscountLines(lines: FoodLine[]): FoodLine[] {
  const matched = new Set<FoodLine>()
  return lines.flatMap((line, place) => {
    if (matched.has(line)) return []
    if (line.discountRelFlag !== 1 || line.freeItems.length > 0) return line
    const freeItems = lines
      .slice(place + 1)
      .filter((other) => other.discountRelFlag === 1 && other.discountGuid === line.discountGuid)
    for (const other of freeItems) matched.add(other)
    return { ...line, freeItems }
  })
}
