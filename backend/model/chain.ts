import { cities } from './cities'
import { Companies } from './companies'
import { Identities } from './identities'
import { Members } from './members'
import { Messages } from './messages'
import { Lotteries } from './offers/lottery/lotteries'
import { MemberGifts } from './offers/memberGifts'
import { payBackIfDue } from './offers/orderGifts'
import { PopupAds } from './offers/popupAds'
import { Orders } from './orders'
import { Payments } from './payments'
import { PowerBanks } from './powerBanks'
import { largeMenu, type Menu, type Product, standardMenu } from './products'
import { Recharges } from './recharges'
import { withSpiceLevels } from './saleRules'
import { Scenes } from './scenes'
import { type Session, Sessions } from './sessions'
import { SmsCodes } from './smsCodes'
import { earnerOf } from './spending'
import { createStores, type Store } from './stores'
import { tableProducts, withTableDishes } from './tableDishes'
import { Tables } from './tables'
import { Visits } from './visits'

const menus = { standard: withSpiceLevels(standardMenu), large: withSpiceLevels(largeMenu) }
const tableMenu = withTableDishes(menus.standard)

/** The restaurant chain: the one set of things that every API tells of and changes. */
export class Chain {
  readonly cities = cities
  readonly stores = createStores()
  readonly members: Members
  readonly sessions: Sessions
  readonly smsCodes: SmsCodes
  readonly messages: Messages
  readonly identities: Identities
  readonly visits = new Visits()
  readonly scenes = new Scenes()
  readonly orders: Orders
  readonly payments: Payments
  readonly recharges: Recharges
  readonly companies: Companies
  readonly tables: Tables
  readonly lotteries: Lotteries
  readonly powerBanks = new PowerBanks(this)
  readonly popupAds = new PopupAds()
  readonly memberGifts: MemberGifts
  /** The activities whose coupons have all been claimed. */
  readonly couponsGone = new Set<string>()
  /** The activities whose coupons cannot be given out just now; asking again later may work. */
  readonly couponsBusy = new Set<string>()
  /** How many tracking records came in, by their code. */
  readonly trackingCounts: Record<number, number> = {}
  readonly openedAt: number
  private readonly products = new Map(
    [...menus.large.products, ...tableProducts].map((product) => [product.linkId, product]),
  )

  constructor(readonly now: () => number) {
    this.openedAt = now()
    this.members = new Members(now)
    this.memberGifts = new MemberGifts(now)
    this.sessions = new Sessions(now, (member) => {
      this.memberGifts.settle(member)
      for (const order of this.orders.all()) if (earnerOf(order) === member) payBackIfDue(this, order)
    })
    this.smsCodes = new SmsCodes(now)
    this.messages = new Messages(this.smsCodes)
    this.identities = new Identities(now, this.smsCodes)
    this.lotteries = new Lotteries(this)
    this.orders = new Orders(this)
    this.payments = new Payments(now, this.orders)
    this.tables = new Tables(this)
    this.recharges = new Recharges(now, this.payments)
    this.companies = new Companies(this.payments)
  }

  /**
   * Signs the owner of a phone in, who becomes a member with that. What was ordered as a guest on the device `thirdId`
   * is the member's from then on.
   */
  signIn(phone: string, thirdId?: string): { session: Session; isNew: boolean } {
    const known = this.members.find(phone)
    const member = known ?? this.members.join(phone)
    if (thirdId) this.tables.signIn({ thirdId, member })
    return { session: this.sessions.start(member), isNew: !known }
  }

  menu(store: Store): Menu {
    return store.atTable && store.menu === 'standard' ? tableMenu : menus[store.menu]
  }

  product(linkId: string): Product | undefined {
    return this.products.get(linkId)
  }
}
