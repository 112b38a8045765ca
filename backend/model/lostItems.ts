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

export interface LostItem extends InvalidItem {
  /** Whose V-gold was on the order then. */
  vGoldOf?: Member
}

/** A piece of a diner's dish that others have taken off. It is missing while the table holds no more than was `left`. */
interface Gone {
  owner: Diner
  product: Product
  left: number
  why: string
}

const isMissing = ({ product, left }: Gone, lines: CartLine[]) => piecesOf(lines, product) <= left

/** What fell off a table's order and its diners have not been told of yet. */
export class LostItems {
  private readonly untold = new Map<Diner, LostItem[]>()
  private gone: Gone[] = []

  constructor(private readonly table: { party: Party; cart: Cart }) {}

  /** The diner is told now, and not again. */
  take(diner: Diner): LostItem[] {
    const missing = this.missingOf(diner)
    const lost = [...this.missingDishes(diner), ...(this.untold.get(diner) ?? [])]
    this.untold.delete(diner)
    this.gone = this.gone.filter((each) => !missing.includes(each))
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

  private missingOf = (diner: Diner, lines = this.table.cart.lines) =>
    this.gone.filter((piece) => piece.owner === diner && isMissing(piece, lines))

  /** The dishes that the diner counts on and does not get. Once the table is over, what is still `open` does not come. */
  missingDishes(diner: Diner, open: CartLine[] = []): InvalidItem[] {
    const coming = this.table.cart.lines.filter((line) => !open.includes(line))
    const own = open.filter((line) => line.diner === diner)
    const missing = this.missingOf(diner, coming)
    const products = new Set([
      ...own.map(({ made }) => made.product),
      ...missing.map(({ product }) => product),
    ])
    return [...products].map((product) => {
      const those = missing.filter((piece) => piece.product === product)
      const pieces = piecesOf(own, product) + those.length
      const name = piecesOf(coming, product) > 0 ? `${pieces}份${product.name}` : product.name
      return goneBecause(product.linkId, name, those.at(-1)?.why ?? '')
    })
  }

  /** Whoever would wait for a dish learns that nobody makes it. */
  noteRefused(owner: Diner, product: Product, pieces: number) {
    this.gone = this.gone.filter((piece) => piece.owner !== owner || piece.product !== product)
    this.note({ owner, product, left: Number.POSITIVE_INFINITY, why: '' }, pieces)
  }

  private note(piece: Gone, pieces: number) {
    for (let more = 0; more < pieces; more++) this.gone.push({ ...piece, left: piece.left + more })
  }

  /** The dishes that go without their owners' doing. */
  noteTakenOff(diner: Diner, before: CartLine[], after: CartLine[], why: string) {
    // What was put back, and is taken off by its owner now, is not missing.
    this.gone = this.gone.filter(
      (piece) => piece.owner !== diner || isMissing(piece, before) || !isMissing(piece, after),
    )
    const [lines, rest] = [before, after].map((each) => each.filter(({ isMadeAnew }) => !isMadeAnew))
    for (const owner of this.table.party.diners)
      for (const product of owner === diner ? [] : new Set(lines.map(({ made }) => made.product))) {
        const pieces = piecesOf(lines, product, owner) - piecesOf(rest, product, owner)
        this.note({ owner, product, left: piecesOf(rest, product), why }, pieces)
      }
  }
}
