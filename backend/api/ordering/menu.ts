/*
 * Answers the app's calls about the menu: the list and its labels, search, suggestions, notices
 * and the products that close a gap in the cart. Handlers that depend on a store first turn the
 * call into a view of store, time, way of sale and customer, pick products from the menu of that
 * view, and let productRecord put them into the form of the wire. The chain passed to menuApi is
 * the shared state behind them, with its orders, products and clock. Nothing here changes a cart
 * or an order.
 */
import { yuan } from '@/common/base-core/number'
import type { MenuParams } from '@/qv/ordering/wire/calls'
import { COLLECT_TYPE, REFUSAL, SALE_MODE } from '@/qv/ordering/wire/codes'
import type { WireProduct } from '@/qv/ordering/wire/menu'
import type { Chain } from '../../model/chain'
import type { DishKind } from '../../model/dishes'
import { holdsCard, type Member } from '../../model/members'
import { reductionName, terms } from '../../model/pricing'
import type { Product } from '../../model/products'
import { Refusal } from '../../model/Refusal'
import { isSpiceLevel, quantityLimits } from '../../model/saleRules'
import { findStore } from '../../model/storeRules'
import { classBanners } from './banners'
import { type OrderingCall, orderingFamily } from './family'
import { labelRecord, type MenuView, menuRecord, productRecord, productsIn } from './menuRecords'

/** The menu that a call asks about: that of the session's cart, unless it names a store. */
export function menuViewOf(chain: Chain, { params, visit, customer }: OrderingCall<MenuParams>): MenuView {
  const { cart } = visit
  // The store code is read in either of two spellings. If it is missing or findStore has nothing
  // for it, the cart's store is used, and without a cart the call is refused.
  const store = findStore(chain, params.store?.storecode ?? params.store?.storeCode) ?? cart?.store
  if (!store) throw new Refusal(REFUSAL.STORE_UNAVAILABLE, '请先选择餐厅')
  // A time that is missing, zero or not a number falls through to the cart's booking, and a
  // booking of 0 falls through to the present.
  const time = Number(params.timeA) || cart?.bookingDate || chain.now()
  return { chain, store, time, takeout: cart?.saleMode === SALE_MODE.TAKEOUT, customer, cart }
}

/**
 * What can be suggested: listed at the view's time, not sold out in its store, and not a spice
 * level, which is a product here but no dish to offer by itself.
 */
const inStock = (view: MenuView) =>
  productsIn(view).filter((product) => !view.store.soldOut.has(product.linkId) && !isSpiceLevel(product))

/** Link ids, the latest first. */
function boughtBy(chain: Chain, member?: Member): Set<string> {
  // Orders that were not paid or were cancelled do not count as bought. A guest has bought
  // nothing.
  const paid = member ? chain.orders.of(member).filter((order) => order.paidAt && !order.cancelled) : []
  // A Set keeps the place where an id first came in, so a dish bought repeatedly stands where its
  // first mention in the list of orders puts it.
  return new Set(paid.flatMap(({ bill }) => bill.lines.map(({ made }) => made.product.linkId)))
}

/**
 * Products hit by name come before those hit by contents, and the second list leaves out the
 * first, so none appears twice. Sold-out products are found too; their record says that they are
 * disabled. The word must not be empty, since every text includes the empty string.
 */
function search(view: MenuView, word: string): WireProduct[] {
  const bought = boughtBy(view.chain, view.customer)
  // The replacement is a function because a "$" in a replacement string has a special meaning to
  // replaceAll. A text without the word gives undefined, which leaves the mark out.
  const marked = (text: string) =>
    text.includes(word) ? text.replaceAll(word, () => `<em>${word}</em>`) : undefined
  const products = productsIn(view).filter((product) => !isSpiceLevel(product))
  const byName = products.filter(({ name }) => name.includes(word))
  const byContents = products.filter(({ name, contents }) => !name.includes(word) && contents.includes(word))
  return [...byName, ...byContents].map((product) => ({
    ...productRecord(product, view),
    searchExtraParam: {
      boughtFlag: bought.has(product.linkId),
      hitShowNameCn: marked(product.name),
      hitDescCn: marked(product.contents),
    },
  }))
}

/** The kinds of dishes that go well with a main one. */
export const companions: Partial<Record<DishKind, DishKind[]>> = {
  pizza: ['snack', 'drink', 'salad'],
  halves: ['snack', 'drink', 'salad'],
  pasta: ['soup', 'drink', 'dessert'],
  rice: ['soup', 'snack', 'drink'],
  steak: ['salad', 'soup', 'dessert'],
  salad: ['soup', 'drink'],
}

/**
 * True for what can go into the cart with one tap: nothing to choose, and one piece is enough.
 */
export const isPlain = (product: Product) =>
  product.choices.length + product.extras.length + product.rounds.length === 0 &&
  quantityLimits(product).minQty === 1

export function menuApi(chain: Chain) {
  const viewOf = (call: OrderingCall<MenuParams>) => menuViewOf(chain, call)

  return orderingFamily(chain, {
    '/api/v2/menu/list': (call) => menuRecord(viewOf(call)),
    '/api/v2/menu/labelFilter': (call) => labelRecord(viewOf(call)),
    '/api/v2/menu/specialBanner': () => classBanners,
    '/api/v2/menu/guessYouLike': (call) => {
      const view = viewOf(call)
      // Keyed by link id, so that the order of purchase decides the order of the list, not the
      // order of the menu. Purchases that are not on sale now find no entry and drop out.
      const onSale = new Map(inStock(view).map((product) => [product.linkId, product]))
      const again = [...boughtBy(chain, call.customer)].flatMap((linkId) => onSale.get(linkId) ?? [])
      const menuList = again.slice(0, 6).map((product) => productRecord(product, view))
      // Without such products the list of classes is empty, rather than holding an empty class.
      return { menuData: again.length > 0 ? [{ classId: '100', nameCn: '我常买', menuList }] : [] }
    },
    '/api/v2/menu/notice': ({ knownVisit, customer }) => {
      const freeDelivery = {
        title: '免运',
        desc: `满${yuan(terms.freeDeliveryFrom)}元免外送费`,
        collectType: COLLECT_TYPE.FREE_SHIPPING,
      }
      // Free delivery is left out for a takeout cart; a caller without a cart is still told of it.
      return {
        noticeList: [
          {
            title: '满减',
            desc: terms.thresholds.map(reductionName).join('，'),
            collectType: COLLECT_TYPE.MENU_FULL_REDUCE,
          },
          ...(knownVisit?.cart?.saleMode === SALE_MODE.TAKEOUT ? [] : [freeDelivery]),
        ],
        userPrimeInfoList: holdsCard(customer, chain.now())
          ? [{ primeCardName: '尊享卡', validUntil: customer?.cardUntil ?? 0 }]
          : [],
      }
    },
    '/api/v2/menu/wordLinks': () => ({
      placeholder: '榴莲比萨',
      words: ['榴莲', '双拼', '牛排', '烤翅', '意面', '芝士', '拿铁', '提拉米苏'],
    }),
    '/api/v2/menu/search': (call) => {
      const view = viewOf(call)
      const word = String(call.params.keyWord ?? '').trim()
      // An empty or blank word searches nothing and goes on to the popular products.
      const hits = word ? search(view, word) : []
      if (hits.length > 0) return { menuList: hits, resourceType: 'search' }
      // Without a hit the reply holds up to six popular products, and the resource type tells the
      // app that these are not results.
      const popular = inStock(view).filter(({ label }) => label === '热销')
      return {
        menuList: popular.slice(0, 6).map((each) => productRecord(each, view)),
        resourceType: 'recommend',
      }
    },
    '/api/v2/menu/recommend': (call) => {
      const { linkId } = call.params
      const products = inStock(viewOf(call))
      // An unknown product counts as a meal, a kind without companions, so the list is empty.
      const kinds = companions[chain.product(linkId)?.kind ?? 'meal'] ?? []
      // Two products at most of each kind, in the order of the kinds: three kinds give up to six,
      // which fits the limit in the reply.
      const offered = kinds.flatMap((kind) => products.filter((product) => product.kind === kind).slice(0, 2))
      const list = offered.map((product, rank) => ({ linkId: product.linkId, rank }))
      return [{ limit: 6, list }]
    },
    '/api/v2/cart/collectProducts': (call) => {
      const view = viewOf(call)
      const { collectItems = [], promotionItems = [] } = call.params
      // Of the promotions in the call, the first one sets prices.
      const [offer] = promotionItems
      const small = inStock(view)
        .filter(isPlain)
        .map((product) => {
          // The promotional price replaces the ordinary one before sorting, because both the order
          // and the test against the gap must go by what the customer would pay.
          const record = productRecord(product, view)
          const offered = offer?.resultItems.find(({ linkId }) => linkId === product.linkId)
          return offered
            ? { ...record, price: offered.realPrice, promotionCode: offer.promotionCode }
            : record
        })
        .sort((one, other) => one.price - other.price)
      // The cheapest that close a gap alone; where none does, the dearest.
      const filling = collectItems.map(({ collectType, price: gap }) => {
        // With a gap of 1000 and prices of 600, 900, 1200, 1500, 1800 and 2100, four products
        // reach it and are offered. If three or fewer did, the eight dearest would be offered
        // instead, or as many as there are.
        const enough = small.filter(({ price }) => price >= gap)
        return { collectType, products: enough.length > 3 ? enough.slice(0, 8) : small.slice(-8) }
      })
      // Each product goes out once, from cheap to dear, with the types of all the gaps it was
      // picked for. The lists hold the same objects as small, so includes can compare by identity.
      return small.flatMap((product) => {
        const fills = filling.filter(({ products }) => products.includes(product))
        return fills.length > 0
          ? [{ ...product, collectType: fills.map(({ collectType }) => collectType) }]
          : []
      })
    },
  })
}
