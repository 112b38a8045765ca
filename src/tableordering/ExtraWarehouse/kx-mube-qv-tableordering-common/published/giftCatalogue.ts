/*
 * Builds the catalogue of gifts in SharedData.chooseGiftData from two halves, the menu and the
 * store's offers, which may come in either order. A refresh of the promotion data leads to
 * reshaped offers, and these go with the menu, if it is loaded, to the function that joins the
 * halves. A half that comes alone is parked in the shared record until the other arrives. The join
 * then cuts the menu down to the products that the offers and their classes reach. The same pass
 * writes filter rules and tags into the store.
 */
import { giftOfferFor } from '@table/menu/giftOffers'
import { menuData, type ProductSource } from '@table/menu/menuData'
import { menuActions, menuState } from '@table/state/menu/slice'
import { queryPromoData } from '@table/state/misc/queries'
import { miscState } from '@table/state/misc/slice'
import { couponActions } from '@table/state/offers/couponSlice'
import { TAG_TYPE, type TableMenuClass, type TableMenuItem } from '@table/wire/menuItem'
import type { StorePromotion } from '@table/wire/miscCalls'
import { store } from '@/common/base-core/store/store'
import { SharedData } from './globalData'
import { dealPromotionItems } from './offerFoods'

/** The offers from which a diner picks a gift, with all products that they need. Callers outside choose from it. */

interface GiftMenu extends ProductSource {
  classes?: TableMenuClass[]
}

/** Its dishes stand in lists of their own, without rounds. */
interface GiftPromotion extends Omit<StorePromotion, 'conditionItems' | 'items'> {
  conditionItems?: Linked[]
  items?: Linked[]
}

interface GiftPromotions {
  promotions?: GiftPromotion[]
  classes?: TableMenuClass[]
  menuMap?: ProductSource['menus']
}

interface Catalogue {
  menuData?: GiftMenu
  promotions?: GiftPromotion[]
  /** What has come while the other half is missing. */
  _tempMenuData?: GiftMenu
  _tempPromotionData?: GiftPromotions
}

type Linked = Pick<TableMenuItem, 'linkId'>

/** What a product consists of. */
const partsOf = (product: TableMenuItem): Linked[] => [
  ...(product.keys ?? []),
  ...(product.tdComboContentInfos ?? []).flatMap((round) => [
    ...(round.tdComboContentInfo ?? []),
    ...(round.tdFavorableInfo ?? []),
  ]),
  ...(product.tdProductDosingGroupInfos ?? []).flatMap((group) => group.productDosingDetails ?? []),
]

/** The records of these products and of all that belongs to them. */
function collect(wanted: Linked[], { menus, productGroup }: ProductSource): ProductSource {
  const found: ProductSource = { menus: {}, productGroup: {} }
  function add({ linkId }: Linked) {
    // An id known in both places counts as a group.
    const home = productGroup[linkId] ? 'productGroup' : 'menus'
    const product = productGroup[linkId] ?? menus[linkId]
    // Recorded products are skipped, and each is recorded before its parts are visited, so
    // products that contain one another cannot loop. Ids that the menu lacks are passed over.
    if (!product || found[home][linkId]) return
    found[home][linkId] = product
    partsOf(product).forEach(add)
  }
  wanted.forEach(add)
  return found
}

function catalogueOf(menu: GiftMenu, { promotions = [], classes = [], menuMap }: GiftPromotions): Catalogue {
  // A promotion without the field counts as available. Number makes the text '0' drop out just as
  // 0 does.
  const held = promotions.filter(({ available = 1 }) => Number(available) !== 0)
  const wanted = [
    ...classes.flatMap(({ keys = [], children = [] }) => [
      ...keys,
      ...children.flatMap((child) => child.keys),
    ]),
    ...held.flatMap(({ items = [] }) => items),
  ]
  const { menus, productGroup } = collect(wanted, menu)
  // Records that came with the offers win over the menu's own for the same id.
  return { menuData: { menus: { ...menus, ...menuMap }, productGroup, classes }, promotions: held }
}

/** Takes either half; the catalogue stands once both are there. */
export function perfectChooseGiftData({
  menuData: menu,
  promotionData: offers,
}: {
  menuData?: GiftMenu
  promotionData?: GiftPromotions
}) {
  const known = SharedData.chooseGiftData as Catalogue | null
  // New offers start afresh if some are already held, whether parked or in a finished catalogue. A
  // menu that comes alone joins parked offers, but a finished catalogue ignores it.
  const kept = known && !(known.promotions && offers) ? known : {}
  if (kept.menuData) return
  // A parked half wins over a newly given one.
  const _tempMenuData = kept._tempMenuData ?? menu
  const _tempPromotionData = kept._tempPromotionData ?? offers
  SharedData.chooseGiftData =
    _tempMenuData && _tempPromotionData
      ? catalogueOf(_tempMenuData, _tempPromotionData)
      : {
          _tempMenuData,
          _tempPromotionData,
          ...(_tempPromotionData && { promotions: _tempPromotionData.promotions ?? [] }),
        }
}

/** Where the offers' dishes show. A dish that brings another one is no reduced dish. */
function takeFilterRules(promotions: StorePromotion[]) {
  // One rule per promotion, with the link ids of all its rounds in one flat list: rounds of [A, B]
  // and [C] give [A, B, C].
  const rules = promotions.map(({ conditionItems, displayFilterRule }) => ({
    cond: (conditionItems ?? []).flatMap(({ roundItems }) => roundItems.map(({ linkId }) => linkId)),
    displayFilterRule: displayFilterRule ? [displayFilterRule] : [],
  }))
  store.dispatch(couponActions.updateDisplayFilterRule(rules))
  const tags = menuState().tagList.map((tag) =>
    tag.tagType === TAG_TYPE.DISCOUNT
      ? { ...tag, linkIdArr: tag.linkIdArr.filter((linkId) => !giftOfferFor({ linkId })) }
      : tag,
  )
  store.dispatch(menuActions.updateTagList(tags))
}

/** From the store's offers as they are known. */
export function getChooseGiftDataCopy() {
  const { promotionInfo } = miscState().promoData ?? {}
  if (!promotionInfo?.promotions) return
  takeFilterRules(promotionInfo.promotions)
  const promotions = promotionInfo.promotions.map((promotion) => {
    const { code, conditionItems, promotionItems, useLimits = [] } = promotion
    // This limit is passed on for both the conditions and the gifts. Each gift also gets its
    // promotion's code, so that it can be traced back once it stands outside the promotion.
    const isForCheap = useLimits.includes('LOWPRICELIMIT')
    return {
      ...promotion,
      conditionItems: dealPromotionItems(conditionItems, isForCheap),
      items: dealPromotionItems(promotionItems, isForCheap).map((item) => ({ ...item, code })),
    }
  })
  // An empty menu is not handed over, since it would complete the catalogue without products. The
  // offers are parked instead.
  const { menus, productGroup, simpleClasses: classes } = menuData
  perfectChooseGiftData({
    promotionData: { ...promotionInfo, promotions },
    ...(classes.length > 0 && { menuData: { menus, productGroup, classes } }),
  })
}

export async function getChooseGiftData() {
  // The object itself is compared: after a failed query the state still holds the same one, and
  // the catalogue is left alone.
  const known = miscState().promoData
  await queryPromoData().catch((error) => console.warn('getChooseGiftData', error))
  if (miscState().promoData !== known) getChooseGiftDataCopy()
}
