import { type Cart, openLines, withCards } from '../carts'
import type { Chain } from '../chain'
import type { Diner, Party } from '../diners'

/** Coupons and V-gold are known by their codes, cards by their buyers. */
type Offer = string | Diner

/** The diner's own dishes as they cost with these cards. */
export function pricedFor(chain: Chain, diner: Diner, cart: Cart, cards = diner.cards): Cart {
  const { member, leavesCardsOut } = diner
  const { lines } = withCards({ chain, cart: { ...cart, diner }, member }, { cards, leavesCardsOut })
  return { ...cart, lines }
}

/**
 * What the diners of a table have chosen for dishes that are still open. Where one pays later, it comes onto the bill
 * together with these dishes: until then nobody else pays for it, or with it.
 */
export class AwaitingOffers {
  /** With whoever had open dishes when choosing. */
  private readonly chosen = new Map<Offer, Diner | undefined>()

  constructor(
    private readonly chain: Chain,
    private readonly party: Party,
  ) {}

  get isAny() {
    return this.chosen.size > 0
  }

  has = (offer: Offer | undefined) => offer !== undefined && this.chosen.has(offer)

  /** An offer is for the open dishes, if there are any, unless it is chosen on the bill. */
  choose(offer: Offer, diner: Diner, cart: Cart) {
    const open = cart.isBill ? [] : openLines(cart)
    if (open.length === 0) this.chosen.delete(offer)
    else this.chosen.set(offer, open.find((line) => line.diner === diner)?.diner)
  }

  forget = (offer: Offer) => this.chosen.delete(offer)

  /** The two have turned out to be one diner. */
  merge(guest: Diner, known: Diner) {
    for (const [offer, owner] of [...this.chosen]) {
      this.chosen.delete(offer)
      this.chosen.set(offer === guest ? known : offer, owner === guest ? known : owner)
    }
  }

  /** The dishes are placed. */
  settle() {
    this.chosen.clear()
  }

  private buyers = () => this.party.diners.filter(this.has)

  /** What the kitchen has, with the offers that came with it. */
  served(cart: Cart): Cart {
    const { chain, party } = this
    const { lines } = this.buyers().reduce((priced, diner) => pricedFor(chain, diner, priced, []), cart)
    const diners = party.diners.map((diner) => (this.has(diner) ? { ...diner, cards: [] } : diner))
    return {
      ...cart,
      lines: lines.filter(({ placedAt }) => placedAt),
      coupons: cart.coupons.filter((code) => !this.has(code)),
      vGoldCode: this.has(cart.vGoldCode) ? undefined : cart.vGoldCode,
      party: { ...party, diners },
    }
  }

  /** A changed bill, together with all that lies on the table beside it. */
  withOpen(bill: Cart, cart: Cart): Cart {
    const whole: Cart = {
      ...bill,
      party: this.party,
      isBill: undefined,
      lines: [...bill.lines, ...openLines(cart)],
      coupons: [...new Set([...bill.coupons, ...cart.coupons.filter(this.has)])],
      vGoldCode: bill.vGoldCode ?? (this.has(cart.vGoldCode) ? cart.vGoldCode : undefined),
    }
    return this.buyers().reduce<Cart>((priced, diner) => pricedFor(this.chain, diner, priced), whole)
  }

  /** Offers of those who have taken back all their dishes since: they are not spent on what somebody else places. */
  forsaken(cart: Cart, placer?: Diner): [Offer, Diner][] {
    const hasPart = (diner: Diner) => cart.lines.some((line) => line.diner === diner)
    return [...this.chosen].flatMap(([offer, owner]): [Offer, Diner][] =>
      owner && owner !== placer && !hasPart(owner) ? [[offer, owner]] : [],
    )
  }
}
