import { cities } from './cities'
import { Members } from './members'
import { largeMenu, type Menu, type Product, standardMenu } from './products'
import { type Session, Sessions } from './sessions'
import { SmsCodes } from './smsCodes'
import { createStores, type Store } from './stores'

/** The restaurant chain: the one set of things that every API tells of and changes. */
export class Chain {
  readonly cities = cities
  readonly stores = createStores()
  readonly members: Members
  readonly sessions: Sessions
  readonly smsCodes: SmsCodes
  /** How many tracking records came in, by their code. */
  readonly trackingCounts: Record<number, number> = {}
  private readonly products = new Map(largeMenu.products.map((product) => [product.linkId, product]))

  constructor(readonly now: () => number) {
    this.members = new Members(now)
    this.sessions = new Sessions(now)
    this.smsCodes = new SmsCodes(now)
  }

  /** Signs the owner of a phone in, who becomes a member with that. */
  signIn(phone: string): { session: Session; isNew: boolean } {
    const known = this.members.find(phone)
    return { session: this.sessions.start(known ?? this.members.join(phone)), isNew: !known }
  }

  menu(store: Store): Menu {
    return store.menu === 'large' ? largeMenu : standardMenu
  }

  product(linkId: string): Product | undefined {
    return this.products.get(linkId)
  }
}
