import { getImageUrl } from '@table/menu/pictures'
import { reBuildFood } from '@table/menu/reBuildFood'
import { toRawProduct } from '@table/menu/toRawProduct'
import type { ServerAttachPromotion, ServerPromotionItem } from '@table/wire/mealPromotion'
import type { TableMenuItem } from '@table/wire/menuItem'
import { register } from '@/common/base-core/moduleRegistry'
import { sumOf } from '@/common/base-core/number'
import { formatMealDetailInfo } from '@/qv/product-detail/model/detail'
import { ROUND_TYPE } from '@/qv/product-detail/model/roundKinds'

/** Promotion set meals in the records that callers outside know; the app's own pages read others. */

/** Products by link id. */
type Products = Record<string, TableMenuItem | undefined>

/** The kind of a round on top of the set meal. */
interface Kind {
  id: string
  type: string
  name: string
}

const ATTACH: Kind = { id: ROUND_TYPE.ATTACH, type: 'M-A', name: '随心搭配' }
const GIFT: Kind = { id: ROUND_TYPE.GIFT, type: 'M-G', name: '额外可得' }
const PROMOTION_ROUND_IDS = [ATTACH.id, GIFT.id]
const ATTACH_FULL_GIFT_OPERATE_TYPE = '13'
const MOST = 9999
const UNLIMITED = 999

const numberOf = (value: unknown) => Number(value) || 0

function enrichPromotionItem(
  item?: (ServerPromotionItem & { products?: unknown[] }) | null,
  menus: Products = {},
) {
  if (!item) return null
  const { linkId, name = '' } = item
  const {
    cnName,
    imgUrl,
    operateType = 0,
    tdKeyExtAttributeValues: attributes = {},
  } = menus[linkId] ?? { linkId }
  const showName = attributes.showName || cnName || name
  const imageUrl = getImageUrl(imgUrl?.S || imgUrl?.M || imgUrl?.L)
  const available = Boolean(item.available) && !Number(operateType) && attributes.saleFlag !== 'N'
  const price = String(numberOf(item.price))
  const most = numberOf(item.max) || 1
  const least = numberOf(item.min)
  return {
    linkId,
    nameCn: showName,
    showNameCn: showName,
    menuCn: cnName || name,
    menuFlag: attributes.menuFlag || 'P',
    categoryType: attributes.basic_category ?? '',
    price,
    standardPrice: price,
    realPrice: String(numberOf(item.realPrice)),
    imageUrl,
    imgUrlS: imageUrl,
    imageUrlNew: { ...imgUrl },
    maxQty: most,
    maxCount: most,
    minQty: least,
    minCount: least,
    available,
    disabledStatus: available ? '0' : '1',
    saleFlag: available ? '1' : '0',
    memberProduct: attributes.Is_Member_Product === 'Member' ? 1 : 2,
    packageBoxNum: numberOf(attributes.packageBoxNum),
    attrValues: {
      categoryForPrinting: attributes.Category_For_Printing || '1',
      chooseSpiciness: attributes.Choose_Spiciness || '0',
    },
    products: item.products ?? [linkId],
  }
}

const itemsOf = ({ promotionItems }: ServerAttachPromotion) =>
  (promotionItems ?? []).flatMap(({ roundId, roundItems }) =>
    (roundItems ?? []).map((item) => ({ item, _origRoundId: roundId })),
  )

function attachPromo(promotion: ServerAttachPromotion, menus: Products, kind: Kind) {
  const { promotionCode, stepLevel, status, titleCn, cateAmount, operateType, attachImagePath } = promotion
  const items = itemsOf(promotion)
  const resultItems = items.flatMap(({ item, _origRoundId }) => {
    const product = enrichPromotionItem(item, menus)
    if (!product) return []
    const origin = { _promotionCode: promotionCode, _stepLevel: stepLevel, _origRoundId }
    return [{ ...product, ...origin, ...(kind === GIFT && { _giftNum_: product.maxQty }) }]
  })
  if (resultItems.length === 0) return []
  return [
    {
      attachName: titleCn || kind.name,
      promotionCode,
      stepLevel,
      status,
      conditionProductMoney: cateAmount,
      maxQty: sumOf(items, ({ item }) => numberOf(item.max)) || 1,
      operateType: operateType || ATTACH_FULL_GIFT_OPERATE_TYPE,
      pDiscountType: 'attachPromo_fix',
      promoValue: '0',
      attachImagePath: attachImagePath ?? '',
      resultItems,
    },
  ]
}

type AttachPromo = ReturnType<typeof attachPromo>[number]
type PromotionItem = AttachPromo['resultItems'][number] & { fullMoney?: number }
type Promotions = (ServerAttachPromotion | null)[] | null

interface PromotionSplit {
  attachPromotion: AttachPromo | null
  attachPromos: AttachPromo[]
  giftAttachPromos: AttachPromo[]
  /** How many of the add-ons may be taken. */
  maxValue?: number
}

const listed = (promotions?: Promotions) =>
  (Array.isArray(promotions) ? promotions : []).filter((each) => each !== null && each !== undefined)

function split(gifts: ServerAttachPromotion[], addOns: ServerAttachPromotion[], menus: Products) {
  const attachPromos = addOns.flatMap((promotion) => attachPromo(promotion, menus, ATTACH))
  const giftAttachPromos = gifts.flatMap((promotion) => attachPromo(promotion, menus, GIFT))
  if (attachPromos.length + giftAttachPromos.length === 0) return null
  return { attachPromotion: attachPromos[0] ?? null, attachPromos, giftAttachPromos }
}

function buildSuperComboPromotionFromSplit(
  gifts?: Promotions,
  addOns?: Promotions,
  menus: Products = {},
): PromotionSplit | null {
  const found = split(listed(gifts), listed(addOns), menus)
  const most = numberOf(listed(addOns)[0]?.maxUseTimes)
  return found && { ...found, maxValue: most === -1 ? UNLIMITED : most }
}

/** From one list: what costs nothing is a gift. */
function buildSuperComboPromotion(promotions?: Promotions, menus: Products = {}): PromotionSplit | null {
  const isGift = (promotion: ServerAttachPromotion) =>
    itemsOf(promotion).every(({ item }) => Number(item.realPrice) === 0)
  const all = listed(promotions)
  return split(
    all.filter(isGift),
    all.filter((promotion) => !isGift(promotion)),
    menus,
  )
}

const priceInfo = (fen: number | string) => ({
  originPrice: Number(fen),
  price: String(Number(fen) / 100),
  priceLeft: String(Number(fen) / 100),
  priceRight: '0',
})

const noPrice = { originPrice: 0, price: '0', priceLeft: '0' }

const detailOf = (product: TableMenuItem) =>
  formatMealDetailInfo(toRawProduct(product), { pictureUrl: getImageUrl })

function roundItem(item: PromotionItem, roundId: string, menus: Products) {
  const { linkId, menuFlag, nameCn, imageUrl, _promotionCode, _stepLevel, _origRoundId } = item
  const product = menus[linkId]
  const hasCondiments = Boolean(
    product?.tdProductDosingGroupInfos?.length || product?.tdToppingGroupInfos?.length,
  )
  const [first, ...others] = product
    ? detailOf(reBuildFood({ linkId }, { menus, productGroup: {} })).roundList
    : []
  const origin = { _promotionCode, promotionCode: _promotionCode, _stepLevel, _origRoundId }
  const withOrigin = first && {
    ...first,
    itemList: first.itemList.map((each) => ({ ...each, ...(_promotionCode && origin) })),
  }
  const isSoldOut = item.disabledStatus === '1'
  const single = hasCondiments && menuFlag === 'P' ? 'CONDIMENT' : 'SINGLE'
  return {
    ...item,
    promotionCode: _promotionCode,
    roundId,
    viewOptionValues: [{ optionClassId: roundId, optionId: String(linkId) }],
    showPriceInfo: priceInfo(item.realPrice),
    menuPriceInfo: priceInfo(item.realPrice),
    showOriginPriceInfo: priceInfo(item.price),
    diffPriceInfo: { ...noPrice, priceRight: '0' },
    priceHeadInfo: noPrice,
    showNameCnArr: [nameCn, ''],
    buttonInfo: { disable: isSoldOut, btnType: 'COUNTER_BOX' },
    isSoldOut,
    roundList: withOrigin ? [withOrigin, ...others] : [],
    productItemType: menuFlag === 'P1' ? 'MORE_SPECIFICATIONS' : single,
    carouselImgList: imageUrl ? [imageUrl] : [],
    formatDescCn: nameCn,
    primeLabelPrice: '0',
    isShowQi: false,
    partPromo: false,
    isPromoLocked: false,
    ban_merge_price: false,
    detailImg1List: [],
    rawMaterialList: [],
    defaultSelected: '',
    allowOrderAlone: '',
    uniqueId: '',
    primeBtnName: '',
    appPromoTips: '',
    productLabel: '',
    hotLevel: '',
    originateFromMF: '',
    legal: '',
    specsInfo: '',
    groupItemDetailList: null,
    aiRecommendedNum: 0,
  }
}

interface RoundFacts {
  promotion: Omit<AttachPromo, 'resultItems'>
  items: PromotionItem[]
  itemCount: number
  giftStepMode?: boolean
  giftMultiStep?: boolean
}

function promotionRound(
  { id, type, name }: Kind,
  { promotion, items, itemCount, giftStepMode = false, giftMultiStep = false }: RoundFacts,
  menus: Products,
) {
  const { attachName = name, conditionProductMoney, promotionCode, pDiscountType } = promotion
  const { operateType, promoValue, maxQty = MOST } = promotion
  const itemList = items
    .filter(({ disabledStatus }) => disabledStatus !== '1')
    .map((item) => roundItem(item, id, menus))
  const options = itemList.map(({ linkId, showNameCn, imageUrl }) => ({
    id: String(linkId),
    name: showNameCn,
    imgUrl: imageUrl,
  }))
  return {
    type,
    roundType: id,
    roundId: id,
    id,
    name: attachName,
    roundName: attachName,
    attachName,
    conditionProductMoney,
    promotionCode,
    pDiscountType,
    operateType,
    promoValue,
    maxQty,
    constrainByCiMaxQty: 'N',
    minItemCount: 0,
    itemCount,
    giftStepMode,
    giftMultiStep,
    viewOptionList: [{ id, name: attachName, options }],
    itemList,
    isModify: false,
    roundChoiceLabelList: [],
  }
}

/** The add-ons as one round and the gifts as another. */
function buildFormattedPromotionRounds(promotions?: PromotionSplit | null, menus: Products = {}) {
  const { attachPromos = [], giftAttachPromos = [], maxValue = 0 } = promotions ?? {}
  const addOns = attachPromos.flatMap(({ resultItems }) => resultItems)
  const gifts = giftAttachPromos.flatMap(({ resultItems, conditionProductMoney: fullMoney }) =>
    resultItems.map((item) => ({ ...item, fullMoney })),
  )
  const rounds = []
  if (addOns.length > 0) {
    const promotion = { ...attachPromos[0], maxQty: maxValue || attachPromos[0].maxQty }
    rounds.push(
      promotionRound(ATTACH, { promotion, items: addOns, itemCount: maxValue || addOns.length }, menus),
    )
  }
  if (gifts.length > 0) {
    const amounts = giftAttachPromos.map(({ conditionProductMoney }) => numberOf(conditionProductMoney))
    const facts = {
      promotion: { ...giftAttachPromos[0], conditionProductMoney: Math.min(...amounts) },
      items: gifts,
      itemCount: sumOf(giftAttachPromos, ({ maxQty }) => numberOf(maxQty)) || gifts.length,
      giftStepMode: giftAttachPromos.some(({ resultItems }) => resultItems.length > 1),
      giftMultiStep: giftAttachPromos.length > 1,
    }
    rounds.push(promotionRound(GIFT, facts, menus))
  }
  return rounds
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsSuperComboPromotion', {
  ATTACH_ROUND_ID: ATTACH.id,
  GIFT_ROUND_ID: GIFT.id,
  ATTACH_ROUND_TYPE: ATTACH.type,
  GIFT_ROUND_TYPE: GIFT.type,
  PROMOTION_ROUND_IDS,
  ATTACH_FULL_GIFT_OPERATE_TYPE,
  ATTACH_FULL_GIFT_EXECUTE_PROMO: 'ATTACH_FULL_GIFT',
  isPromotionRoundId: (roundId?: number | string | null) => PROMOTION_ROUND_IDS.includes(String(roundId)),
  enrichPromotionItem,
  buildSuperComboPromotionFromSplit,
  buildSuperComboPromotion,
  buildFormattedPromotionRounds,
})

/** A dish within a set meal, with what the service says of it there. */
interface ContentItem extends TableMenuItem {
  comboContentName?: string
  comboContentEnName?: string
  menuCn?: string
  menuEn?: string
  enName?: string
  amount?: number
  selectMaxCount?: number
  defaultSelect?: unknown
  defaultCount?: number
  aiDefault?: unknown
  aiDefaultNum?: number
}

const condiments = ['tdProductDosingGroupInfos', 'tdToppingGroupInfos', 'tdKeyModifyGroupinfo'] as const

/** What the item leaves open is as the menu's product has it. */
function filled(item: ContentItem, source?: TableMenuItem): ContentItem {
  if (!source) return { ...item }
  const missing = condiments.filter((name) => !item[name]?.length && source[name]?.length)
  return {
    ...source,
    ...item,
    ...Object.fromEntries(missing.map((name) => [name, source[name]])),
    tdProductQvDiyInfos: item.tdProductQvDiyInfos ?? source.tdProductQvDiyInfos,
  }
}

function enrichSuperComboItem(
  item?: ContentItem | null,
  defaultAmount?: number,
  menus: Products = {},
  productGroup: Products = {},
) {
  if (typeof item !== 'object' || !item?.linkId) return null
  const { linkId } = item
  const isSingle = item.tdKeyExtAttributeValues?.menuFlag === 'P'
  const source: ContentItem | undefined = isSingle ? menus[linkId] : (productGroup[linkId] ?? menus[linkId])
  const result = filled(item, source)
  const { keys } = result
  return {
    ...result,
    cnName: result.cnName || item.comboContentName || item.menuCn || source?.cnName || '',
    enName: result.enName || item.comboContentEnName || item.menuEn || source?.enName || '',
    amount: result.amount ?? item.selectMaxCount ?? defaultAmount,
    aiDefault: result.aiDefault ?? item.defaultSelect,
    aiDefaultNum: result.aiDefaultNum ?? item.defaultCount,
    ...(Array.isArray(keys) && {
      keys: keys
        .filter((key) => key?.linkId)
        .map((key) => filled(key, menus[key.linkId] ?? productGroup[key.linkId])),
    }),
  }
}

register(
  'tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsConverSuperComboMenuDataToComponentData',
  {
    /** A set meal of the menu, and one of its dishes, as the set meal's page reads them. */
    default: (meal: TableMenuItem) => detailOf(reBuildFood(meal)),
    converSuperRoundListItem: detailOf,
    enrichSuperComboItem,
  },
)
