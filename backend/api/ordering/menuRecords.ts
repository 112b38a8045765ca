/*
 * Turns the products of a store's menu into the records that the app reads. A MenuView says whose
 * menu it is, and the functions here derive from it the products on sale, their prices and their
 * labels. menuRecord groups the products by class, classRecord divides long classes into parts,
 * and productRecord describes a single product; labelRecord gathers the labels apart, keyed by
 * link id. Nothing is stored between calls, so the same product can come out with other prices for
 * another view.
 */
import { MENU_FILTER_ID } from '@/qv/ordering/wire/codes'
import type {
  MenuLabelReply,
  MenuReply,
  ProductLabels,
  WireMenuClass,
  WireProduct,
} from '@/qv/ordering/wire/menu'
import { SPECIAL_PRODUCT_FLAG } from '@/qv/ordering-shared/productCodes'
import type { Cart } from '../../model/carts'
import type { Chain } from '../../model/chain'
import { isFixed, kindOf } from '../../model/makeup'
import { holdsCard, type Member } from '../../model/members'
import { enjoys, priceCard } from '../../model/offers/membershipCards'
import type { Product } from '../../model/products'
import { icedDishes, isDeliveredAlone, isSpiceLevel, menuAt, quantityLimits } from '../../model/saleRules'
import type { Store } from '../../model/stores'
import { labels } from '../../pictures/badges'
import { menuBanners } from './banners'

/** Whose menu is asked for: the store's, at a time, for a member or a guest. */
export interface MenuView {
  chain: Chain
  store: Store
  /**
   * In milliseconds, and possibly in the future for a booked order; it decides which products are
   * listed.
   */
  time: number
  takeout: boolean
  customer?: Member
  /** The customer can leave their card out of it. */
  cart?: Cart
}

/**
 * With a cart, the cart has a say in whether the card is used; without one, holding a card is
 * enough. The card is judged by the present time and not by the view's, so a booking for later
 * does not change the answer.
 */
const hasCardPrices = ({ chain, customer, cart }: MenuView) =>
  cart ? enjoys(priceCard, cart, customer, chain.now()) : holdsCard(customer, chain.now())

/** Its card is a picture from edge to edge. */
const dishOfTheSeason = '黑松露野菌比萨'

/**
 * Looks the label up by its text, from which the id for the picture's path follows. No label, or a
 * text that is not among the badges, gives undefined.
 */
export function labelPictureOf(label?: string): string | undefined {
  const id = Object.entries(labels).find(([, { text }]) => text === label)?.[0]
  return id && `/pictures/label/${id}.svg`
}

export const productsIn = ({ chain, store, time }: MenuView) => menuAt(chain, store, time).products

/**
 * Describes one product at the price this view's customer sees. A sold-out product still gets a
 * record, marked as disabled, so leaving it out is up to the caller.
 */
export function productRecord(product: Product, view: MenuView): WireProduct {
  const { store, takeout } = view
  const { linkId, classId, name, contents, formerPrice, picture, hotness } = product
  // A product without a member price falls back to its ordinary price, even for a card holder.
  const price = (hasCardPrices(view) && product.memberPrice) || product.price
  // The price struck through is the former one if there is one, else the ordinary price when the
  // card's is lower. If neither holds, nothing is struck.
  const orgPrice = formerPrice ?? (price < product.price ? product.price : undefined)
  // In tenths of the former price with one decimal, rounded up so that the label never promises
  // too much: 3900 of 5900 is 66.1 percent, which becomes 67 and then 6.7折.
  const discount = formerPrice && Math.ceil((price / formerPrice) * 100) / 10
  const spice = isSpiceLevel(product)
  // The price counts as a starting price as soon as one round is not fixed or one option has a
  // surcharge. A spice level shows no hotness picture, carries its own flag and is not marked as
  // undeliverable alone.
  return {
    linkId,
    classId,
    nameCn: name,
    showNameCn: name,
    descCn: contents,
    ...kindOf(product),
    ...quantityLimits(product),
    price,
    orgPrice,
    isStartPrice: !product.rounds.every(isFixed) || product.choices.some(costsMore),
    imageUrlNew: {
      N: `${picture}?served`,
      S: picture,
      R: name === dishOfTheSeason ? `${picture}?ground` : undefined,
    },
    productLabel: labelPictureOf(product.label),
    attrTag: hotness > 0 && !spice ? `/pictures/hot/${hotness}.svg` : undefined,
    discountLabel: discount ? `${discount}折` : undefined,
    discountFinal: discount,
    disabledStatus: store.soldOut.has(linkId) ? '1' : '0',
    allowOrderAlone: takeout || spice || isDeliveredAlone(product) ? '1' : '0',
    specialProductFlag: spice ? SPECIAL_PRODUCT_FLAG.PEPPERY : undefined,
    baseIds: crustsOf(product)?.map(({ id }) => id),
  }
}

const costsMore = ({ options }: Product['choices'][number]) => options.some(({ surcharge }) => surcharge > 0)
/**
 * Undefined for a product without a choice of crust; callers use that to leave the crust fields
 * out.
 */
export const crustsOf = (product: Product) => product.choices.find(({ id }) => id === 'crust')?.options

/** How long classes are divided; a dish goes to the first part that one of its words names, else to the last. */
const divisions: Record<string, { inColumn?: boolean; parts: [name: string, words?: RegExp][] } | undefined> =
  {
    104: {
      parts: [['海鲜风味', /虾|海|鱼/], ['肉食主义', /鸡|牛|肠|培根|肉|鸭|火腿/], ['芝士田园']],
    },
    105: { parts: [['海鲜意面', /虾|海鲜|鱼|明太子/], ['经典意面']] },
    112: { inColumn: true, parts: [['茶饮', /茶/], ['果饮', /果|橙|瓜|柠|莓/], ['其他饮品']] },
  }
/**
 * By class id. It is read for classes that are not divided; a class without an entry gets no
 * number to fold after.
 */
const foldedAfter: Record<string, number> = { 106: 8, 108: 10 }

/** The parts of a class that is divided, each with its products. */
export function partsOf(classId: string, products: Product[]) {
  // Undefined means that the class is not divided and its products stay in one list.
  const division = divisions[classId]
  if (!division) return
  // The first match wins, so a pizza named with both 虾 and 培根 goes to the seafood part. The last
  // part has no words and matches whatever is left, so each product finds exactly one place.
  const placeOf = ({ name }: Product) => division.parts.findIndex(([, words]) => words?.test(name) ?? true)
  const parts = division.parts.map(([name], place) => ({
    id: `${classId}-${place + 1}`,
    name,
    products: products.filter((product) => placeOf(product) === place),
  }))
  return { inColumn: division.inColumn, parts }
}

/**
 * The list must not be empty, as the class takes its picture from the first product; menuRecord
 * sees to that.
 */
function classRecord(id: string, name: string, products: Product[], view: MenuView): WireMenuClass {
  const records = (some: Product[]) => some.map((product) => productRecord(product, view))
  const head = { classId: id, nameCn: name, imageCnUrl: products[0].picture }
  const division = partsOf(id, products)
  // A class either lists its products itself or, when divided, leaves its own list empty and puts
  // them into child classes.
  if (!division) return { ...head, menuList: records(products), menuCollapseCount: foldedAfter[id] }
  // The crust filter of a divided class is taken from its first product; if that has no crusts,
  // the class has no filter.
  const crusts = crustsOf(products[0])
  return {
    ...head,
    menuList: [],
    isLeftSecondary: division.inColumn,
    childClassList: division.parts.map((part) => ({
      classId: part.id,
      nameCn: part.name,
      menuList: records(part.products),
    })),
    filter: crusts && {
      id: 'crust',
      options: crusts.map((crust) => ({
        id: crust.id,
        name: crust.name,
        imgUrl: `/pictures/crust/${crust.id}.svg`,
        label: crust.surcharge > 0 ? '推荐' : undefined,
      })),
    },
  }
}

/**
 * Fields that do not apply stay undefined, which is how labelRecord recognises a product without
 * labels. A limit is announced just for reduced products with fewer than ten allowed, such as
 * 特惠#限4份 for a limit of four.
 */
function labelsOf(product: Product, view: MenuView): ProductLabels {
  const { label, formerPrice, memberPrice, kind } = product
  const { maxQty } = quantityLimits(product)
  // A product without a label looks up the key "undefined", finds nothing and so has no rank.
  return {
    rankLabel: { 热销: '本店热销', 人气: '回头客推荐' }[String(label)],
    tipTitle: formerPrice && maxQty < 10 ? `特惠#限${maxQty}份` : undefined,
    discountProduct: formerPrice ? '1' : undefined,
    newProduct: label === '新品' ? '1' : undefined,
    lightningTake: view.takeout && (kind === 'coffee' || kind === 'dessert') ? '1' : undefined,
    ...(memberPrice && {
      primeLabel: hasCardPrices(view) ? '首份卡价' : '尊享卡价',
      primePrice: memberPrice,
    }),
  }
}

export function labelRecord(view: MenuView): MenuLabelReply {
  // Products without a single label are dropped, so the app must expect link ids that are missing
  // from the map.
  const labelled = productsIn(view)
    .map((product) => [product.linkId, labelsOf(product, view)] as const)
    .filter(([, each]) => Object.values(each).some(Boolean))
  // The last filter is offered for takeout alone, in step with the labels, which set lightningTake
  // under the same condition.
  return {
    menuFilterLabelVoMap: Object.fromEntries(labelled),
    menuFilterVos: [
      { id: MENU_FILTER_ID.ALL, filterName: '全部' },
      { id: MENU_FILTER_ID.HOT, filterName: '热销' },
      { id: MENU_FILTER_ID.DISCOUNT, filterName: '特惠', bubble: '低至5折' },
      { id: MENU_FILTER_ID.PRIME, filterName: '尊享卡' },
      { id: MENU_FILTER_ID.NEW, filterName: '新品' },
      ...(view.takeout ? [{ id: MENU_FILTER_ID.LIGHTNING, filterName: '闪电取' }] : []),
    ],
    fVersion: '1',
  }
}

export function menuRecord(view: MenuView): MenuReply {
  const { classes, products } = menuAt(view.chain, view.store, view.time)
  // Classes keep the order of the menu, and one without products at this time is left out;
  // classRecord relies on that.
  const menuData = classes.flatMap(({ id, name }) => {
    const own = products.filter(({ classId }) => classId === id)
    return own.length > 0 ? [classRecord(id, name, own, view)] : []
  })
  return {
    menuData,
    menuLabel: labelRecord(view),
    bannerList: menuBanners,
    newRetailTipList: [{ linkedUrl: icedDishes, iconText: '冷藏', textCn: '冰品易融化，送达后请尽快享用' }],
  }
}
