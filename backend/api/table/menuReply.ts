import {
  type MenuTag,
  TAG_TYPE,
  type TableMenuClass,
  type TableMenuReply,
  type TagFilter,
  type TagServer,
} from '@table/wire/menuItem'
import { classesOf, variantsOf } from '../../model/makeup'
import type { Member } from '../../model/members'
import type { Product } from '../../model/products'
import { isSpiceLevel, menuAt } from '../../model/saleRules'
import type { Store } from '../../model/stores'
import { isSauce } from '../../model/tableDishes'
import { classBanners } from '../ordering/banners'
import { crustsOf, labelPictureOf, partsOf } from '../ordering/menuRecords'
import { productRecords, type TableCounter } from './menuItems'
import { regularOrders } from './regularOrders'
import { shortMenu } from './shortMenu'

/** The menu that a table sees. */

/** The offer of the membership card behind its prices. */
export const CARD_PRICE_ACTIVITY = 'PRIME_PRICE'

const discountText = (price: number, formerPrice: number) =>
  `${Math.ceil((price / formerPrice) * 100) / 10}折`

/** The labels with prices hold for a variant too, at what its size costs more. */
function priceTagsOf(
  { price, formerPrice, memberPrice }: Product,
  surcharge = 0,
): (MenuTag | undefined | 0)[] {
  return [
    memberPrice && {
      tagType: TAG_TYPE.PRIME,
      tagText: '尊享卡',
      discountPrice: memberPrice + surcharge,
      activityIds: [CARD_PRICE_ACTIVITY],
    },
    formerPrice && {
      tagType: TAG_TYPE.DISCOUNT,
      tagText: discountText(price, formerPrice),
      discountPrice: price + surcharge,
      startPrice: formerPrice + surcharge,
    },
  ]
}

function tagsOf(product: Product): (MenuTag | undefined | false | 0 | '')[] {
  const { label, hotness } = product
  return [
    ...priceTagsOf(product),
    label === '热销' && { tagType: TAG_TYPE.HOT_SALE, tagText: '本店热销' },
    label === '人气' && { tagType: TAG_TYPE.DECORATION, position: '0,4', tagText: '回头客推荐' },
    label && { tagType: TAG_TYPE.STATUS, imageUrl: labelPictureOf(label) },
    label && { tagType: TAG_TYPE.HALVES, tagText: label },
    hotness > 0 && { tagType: TAG_TYPE.PEPPER, imageUrl: `/pictures/hot/${hotness}.svg` },
  ]
}

function tagServerOf(products: Product[]): TagServer {
  const tagServer: TagServer = {}
  const enter = (linkId: string, all: ReturnType<typeof tagsOf>) => {
    const tags = all.filter((tag) => typeof tag === 'object')
    if (tags.length > 0)
      tagServer[linkId] = { tags: Object.fromEntries(tags.map((tag) => [tag.tagType, [tag]])) }
  }
  for (const product of products) {
    enter(product.linkId, tagsOf(product))
    if (classesOf(product).length > 0)
      for (const { linkId, surcharge } of variantsOf(product)) enter(linkId, priceTagsOf(product, surcharge))
  }
  return tagServer
}

function tagListOf(products: Product[], tagServer: TagServer): TagFilter[] {
  const filter = (tagType: string, tagText: string): TagFilter => ({
    tagType,
    tagText,
    linkIdArr: products.flatMap(({ linkId }) => (tagServer[linkId]?.tags[tagType] ? linkId : [])),
  })
  return [
    { tagType: '0', tagText: '全部', linkIdArr: products.map(({ linkId }) => linkId) },
    filter(TAG_TYPE.HOT_SALE, '热销'),
    filter(TAG_TYPE.DISCOUNT, '特惠'),
    filter(TAG_TYPE.PRIME, '尊享卡'),
  ].filter(({ linkIdArr }) => linkIdArr.length > 0)
}

/** The same as the delivery's classes; where a class is divided, its first part holds all of it. */
function classRecord(classId: string, className: string, products: Product[]): TableMenuClass {
  const keysOf = (some: Product[]) => some.map(({ linkId }) => ({ linkId }))
  const banners = classBanners.flatMap(({ classId: place, imageUrl, titleText, relativeValue }) =>
    place === classId && imageUrl ? { pictureUrl: imageUrl, titleCn: titleText, classId: relativeValue } : [],
  )
  const head = { classId, className, imgUrl: products[0].picture, ...(banners.length > 0 && { banners }) }
  const division = partsOf(classId, products)
  if (!division) return { ...head, keys: keysOf(products) }
  const crusts = crustsOf(products[0])
  const all = { id: `${classId}-0`, name: '全部', products }
  return {
    ...head,
    children: [all, ...division.parts].map((part) => ({
      classId: part.id,
      className: part.name,
      parentClassId: classId,
      keys: keysOf(part.products),
    })),
    // The column shows two and folds the rest.
    classExtAttributeValues: division.inColumn
      ? { SecondaryPosition: '0', moreTypesOfNum: 2 }
      : { SecondaryPosition: '1' },
    filterCondition: crusts && {
      id: 'crust',
      extValue: 'base',
      conditions: [
        { code: '0', name: '全部', showName: '全部', order: 0 },
        ...crusts.map(({ id, name }, place) => ({ code: id, name, showName: name, order: place + 1 })),
      ],
    },
  }
}

/** A store's menu as it was made last. Many diners ask for the same one, and a large one takes its time. */
const made = new WeakMap<Store, { key: string; menu: TableMenuReply }>()

export function menuReply(counter: TableCounter, member?: Member): TableMenuReply {
  const { chain, store } = counter
  const { classes, products } = menuAt(chain, store, chain.now())
  const key = [...classes.map(({ id }) => id), ...store.soldOut, ...products.map(({ price }) => price)].join()
  const known = made.get(store)
  const menu = known?.key === key ? known.menu : makeMenu(counter)
  made.set(store, { key, menu })
  return { ...menu, menuRegularOrderInfo: { result: member ? regularOrders(chain, member) : [] } }
}

function makeMenu(counter: TableCounter): TableMenuReply {
  const { chain, store } = counter
  const { classes, products } = menuAt(chain, store, chain.now())
  const listed = products.filter((product) => !isSauce(product))
  const tagServer = tagServerOf(listed)
  const pairs = listed.flatMap(({ linkId, countsWith }) => (countsWith ? [[linkId, countsWith]] : []))
  return {
    ...shortMenu(productRecords(counter, products)),
    classes: classes.flatMap(({ id, name }) => {
      const own = listed.filter(({ classId }) => classId === id)
      return own.length > 0 ? [classRecord(id, name, own)] : []
    }),
    tagServer,
    tagList: tagListOf(listed, tagServer),
    hotLevelFoodList: products.filter(isSpiceLevel).map(({ linkId }) => linkId),
    pocP: Object.fromEntries(pairs),
    takeOneNum: 3,
  }
}
