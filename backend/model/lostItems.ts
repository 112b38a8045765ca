import { sumOf } from '@/common/base-core/number'
import type { InvalidItem } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE } from '@/qv/ordering/wire/codes'
import type { CartLine } from './carts'
import type { Diner, Party } from './diners'
import type { Product } from './products'

/** Why an offer has gone, when a deskmate's has taken its place. */
export const replacedBy = (name: string) => `已被同桌的${name}替换`

/** What has fallen off the order for another reason than its own terms. */
export const goneBecause = (linkId: string, nameCN: string, desc: string): InvalidItem => ({
  linkId,
  nameCN,
  quantity: 1,
  invalidCode: INVALID_ITEM_CODE.PROMOTION_MODIFY,
  desc,
})

/** What fell off a table's order and its diners have not been told of yet. */
export class LostItems {
  private readonly untold = new Map<Diner, InvalidItem[]>()

  constructor(private readonly party: Party) {}

  of = (diner: Diner): InvalidItem[] => this.untold.get(diner) ?? []

  /** The diner is told now, and not again. */
  take(diner: Diner): InvalidItem[] {
    const lost = this.of(diner)
    this.untold.delete(diner)
    return lost
  }

  tell(items: InvalidItem[], diners = this.party.diners) {
    for (const diner of diners) this.untold.set(diner, [...this.of(diner), ...items])
  }

  /** Whoever would wait for the dish is told once that nobody makes it. */
  tellDish(owner: Diner, { linkId, name }: Product, desc = '') {
    this.tell([goneBecause(linkId, name, desc)], [owner])
  }

  /** The dishes that go without their owners' doing. */
  tellTakenOff(diner: Diner, before: CartLine[], after: CartLine[], desc: string) {
    const isFewer = (isMeant: (line: CartLine) => boolean) => {
      const piecesOf = (lines: CartLine[]) => sumOf(lines.filter(isMeant), ({ quantity }) => quantity)
      return piecesOf(after) < piecesOf(before)
    }
    for (const { made, diner: owner } of before) {
      const isSame = (line: CartLine) => line.made.product === made.product
      // A coupon only takes the dish over.
      const isGone = isFewer(isSame) && isFewer((line) => isSame(line) && line.diner === owner)
      if (owner && owner !== diner && isGone) this.tellDish(owner, made.product, desc)
    }
  }
}
