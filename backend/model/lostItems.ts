import { sumOf } from '@/common/base-core/number'
import type { InvalidItem } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE } from '@/qv/ordering/wire/codes'
import type { Cart, CartLine } from './carts'
import type { Diner, Party } from './diners'
import type { Member } from './members'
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

const piecesOf = (lines: CartLine[], product: Product, owner?: Diner) =>
  sumOf(
    lines.filter(({ made, diner }) => made.product === product && (!owner || diner === owner)),
    ({ quantity }) => quantity,
  )

interface LostItem extends InvalidItem {
  /** Whose V-gold was on the order then. */
  vGoldOf?: Member
}

/** A diner's dish of which others have taken some off. */
interface Shortage {
  taken: number
  /** How many fewer the table holds since its owner was last told: what was put back is not missing. */
  fewer: number
  why: string
}

/** What fell off a table's order and its diners have not been told of yet. */
export class LostItems {
  private readonly untold = new Map<Diner, LostItem[]>()
  private readonly shortages = new Map<Diner, Map<Product, Shortage>>()

  constructor(private readonly table: { party: Party; cart: Cart }) {}

  /** The diner is told now, and not again. */
  take(diner: Diner): LostItem[] {
    const lost = [...this.missingDishes(diner), ...(this.untold.get(diner) ?? [])]
    this.untold.delete(diner)
    const shortages = this.shortagesOf(diner)
    for (const [product, shortage] of shortages) {
      shortage.taken -= Math.max(0, shortage.fewer)
      shortage.fewer = 0
      if (shortage.taken <= 0) shortages.delete(product)
    }
    return lost.filter((item) => !this.isBack(item))
  }

  tell(items: LostItem[], diners = this.table.party.diners) {
    for (const diner of diners) this.untold.set(diner, [...(this.untold.get(diner) ?? []), ...items])
  }

  /** An offer may have been chosen again since. */
  private isBack({ linkId, invalidCode }: InvalidItem): boolean {
    const { coupons, lines, vGoldCode } = this.table.cart
    const isVGold = invalidCode === INVALID_ITEM_CODE.V_GOLD_INVALID && linkId === vGoldCode
    return isVGold || coupons.includes(linkId) || lines.some(({ couponCode }) => couponCode === linkId)
  }

  private shortagesOf(diner: Diner): Map<Product, Shortage> {
    const known = this.shortages.get(diner) ?? new Map<Product, Shortage>()
    this.shortages.set(diner, known)
    return known
  }

  /**
   * The dishes that the diner counts on and does not get, as the table stands now. Once it is over, what is still `open`
   * does not come either. They are counted where some of the same are there.
   */
  missingDishes(diner: Diner, open: CartLine[] = []): InvalidItem[] {
    const shortages = this.shortagesOf(diner)
    const own = open.flatMap(({ made, diner: owner }) => (owner === diner ? made.product : []))
    return [...new Set([...own, ...shortages.keys()])].flatMap((product) => {
      const { taken = 0, fewer = 0, why = '' } = shortages.get(product) ?? {}
      const [all, left] = [piecesOf(open, product), piecesOf(open, product, diner)]
      const missing = left + Math.max(0, Math.min(taken, fewer + all - left))
      const isThere = piecesOf(this.table.cart.lines, product) > all
      const name = isThere ? `${missing}份${product.name}` : product.name
      return missing > 0 ? goneBecause(product.linkId, name, why) : []
    })
  }

  /** Whoever would wait for a dish learns that nobody makes it. */
  noteRefused(owner: Diner, product: Product, pieces: number) {
    this.shortagesOf(owner).set(product, { taken: pieces, fewer: pieces, why: '' })
  }

  /** The dishes that go without their owners' doing. */
  noteTakenOff(diner: Diner, before: CartLine[], after: CartLine[], why: string) {
    const counted = (lines: CartLine[]) => lines.filter(({ isMadeAnew }) => !isMadeAnew)
    const products = new Set([...before, ...after].map(({ made }) => made.product))
    for (const owner of this.table.party.diners)
      for (const product of owner === diner ? [] : products) {
        const shortages = this.shortagesOf(owner)
        const known = shortages.get(product)
        const taken = piecesOf(before, product, owner) - piecesOf(after, product, owner)
        if (!known && taken <= 0) continue
        const fewer = piecesOf(counted(before), product) - piecesOf(counted(after), product)
        shortages.set(product, {
          taken: Math.max(0, (known?.taken ?? 0) + taken),
          fewer: (known?.fewer ?? 0) + fewer,
          why: fewer > 0 ? why : (known?.why ?? why),
        })
      }
  }
}
