import { register } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { oneAtATime } from '@/platform/oneAtATime'
import { SCREEN, type Screen } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { getSingleDetailRef } from '@/qv/ordering/core/productLayers'
import { needsAnotherTime } from '@/qv/ordering/core/replyCodes'
import { changeDishes } from '@/qv/ordering/state/cart/actions'
import { renewMenu } from '@/qv/ordering/state/cart/laterSteps'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { doUpdateAiRecommendData } from '@/qv/ordering/state/menu/actions'
import { doUpdateMenuData, menuState } from '@/qv/ordering/state/menu/slice'
import type { ItemChange, WireCartLine } from '@/qv/ordering/wire/cart'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { SPECIAL_PRODUCT_FLAG } from '@/qv/ordering-shared/productCodes'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { jumpSinglePop, type SingleLayerHandle } from '@/qv/product-detail/state/jumps'
import { getProductDetailInfo } from './foodDetail'
import { brandOfFlow, type ChoiceOptions, isInCart, openChoice, quantityToAdd } from './foodPages'
import { type ChosenFood, canDirectAdd, type Food, formatUpdateCartData, plainFood } from './foodRecords'

/** Where a tap was, for the dot that flies to the cart. */
interface TapLayout {
  pageX: number
  pageY: number
}

export interface AddFoodOptions extends ChoiceOptions {
  food: Food
  screen: Screen
  /** Of a product without choices; a negative one takes away. */
  quantity?: number
  layout?: TapLayout
  flyPoint?(layout: TapLayout): void
  needPushCard?: boolean
  /** Asks what goes well with the product once it is in the cart, to be shown below its card. */
  isAiRecommend?: boolean
  isAiMenu?: boolean
  /** "running" when a link added the product: the customer is then shown what went into the cart. */
  animation_play_state?: string
  /** `addRewardProductNext` and `addGatherProductNext` take the item in place of the cart. */
  addRewardProductNext?(item: ItemChange, quantity: number): unknown
  addGatherProductNext?(item: ItemChange, quantity: number): unknown
}

async function recommendWith({ linkId, classId, secondClassId }: Food) {
  const { data } = await orderingApi.getRecommend({ linkId })
  const classes = menuState().showMenuClassList
  const classIndex = classes.findIndex((menuClass) => menuClass.classId === classId)
  const itemIndex = classes[classIndex]?.data.findIndex((item) => item.linkId === linkId) ?? -1
  if (classId && itemIndex >= 0)
    store.dispatch(doUpdateAiRecommendData({ classId, classIndex, itemIndex, secondClassId, linkId }, data))
}

/** Answers with the reply's code: 0 when the cart was changed. */
async function updateOrderByAiRecommend(
  items: ItemChange[],
  options: AddFoodOptions,
  { showLoading = true } = {},
) {
  const { food, screen, isAiRecommend, isAiMenu, animation_play_state } = options
  const { code } = await changeDishes({ screen, items, showLoading })
  const updated = code === 0
  if (updated && isAiRecommend && items[0].quantity > 0) recommendWith(food)
  if (isAiMenu || (updated && animation_play_state === 'running'))
    DataControl.getLayer('shoppingCartSelectedLayer')?.openAction({ linkIds: [food.linkId] })
  return code
}

function takerOf({ screen, addRewardProductNext, addGatherProductNext }: AddFoodOptions) {
  if (screen === SCREEN.REWARD) return addRewardProductNext
  if (screen === SCREEN.MENU_GATHERED || screen === SCREEN.SETTLEMENT_GATHERED) return addGatherProductNext
}

const isSpice = ({ menuFlag, specialProductFlag }: Food) =>
  menuFlag === 'P' && specialProductFlag === SPECIAL_PRODUCT_FLAG.PEPPERY

/** A cart holds one level of spiciness; another one takes its place. */
function replacedSpice(food: Food, quantity: number): string | undefined {
  const { pepperyId } = menuState().totalPriceInfo
  return isSpice(food) && quantity > 0 && pepperyId !== food.linkId ? pepperyId : undefined
}

/** Shows the new count before the cart has answered. The next tap reckons with it. */
function countAhead(food: Food, quantity: number, replaced?: string) {
  const { productCountMap: counts, totalPriceInfo } = menuState()
  const productCountMap = {
    ...counts,
    [food.linkId]: Math.max(0, (counts[food.linkId] ?? 0) + quantity),
    ...(replaced && { [replaced]: 0 }),
  }
  const pepperyId = isSpice(food) && quantity > 0 ? food.linkId : totalPriceInfo.pepperyId
  store.dispatch(doUpdateMenuData({ productCountMap, totalPriceInfo: { ...totalPriceInfo, pepperyId } }))
}

/** The server no longer asks the price that the card names: neither the full one nor the reduced. */
function isPricedAnew({ linkId, showPriceInfo }: Food): boolean {
  const line = cartState().cartInfo?.items.find((each) => each.linkId === linkId)
  return Boolean(line && showPriceInfo && ![line.price, line.realPrice].includes(showPriceInfo.originPrice))
}

async function directAdd(options: AddFoodOptions) {
  const { food, screen, isMinPlus, needPushCard, flyPoint, layout } = options
  const quantity = quantityToAdd(food, options.quantity || 1, isMinPlus)
  const items = formatUpdateCartData({
    screen,
    food,
    productInfo: { ...plainFood(food, quantity), needPushCard },
  })
  const take = takerOf(options)
  if (take) return take(items[0], quantity)
  if (screen === SCREEN.SHOPPING_CART_CHANGE) return updateOrderByAiRecommend(items, options)

  const replaced = replacedSpice(food, quantity)
  if (replaced) items.push({ linkId: replaced, quantity: -1 })
  if (flyPoint && layout) flyPoint(layout)
  countAhead(food, quantity, replaced)
  await updateOrderByAiRecommend(items, options, { showLoading: false })
  if (isPricedAnew(food)) renewMenu()
}

/** One product's detail is fetched at a time, so that a double tap opens one page. */
const choose = oneAtATime(
  async (
    food: Food,
    options: ChoiceOptions & { detailInfo?: ProductDetail },
    onChosen: (chosen: ChosenFood) => unknown,
  ) => {
    const detailInfo = options.detailInfo ?? (await getProductDetailInfo(food.linkId, options))
    if (!detailInfo) return
    if (detailInfo.isCanDirectAdd) await onChosen(plainFood(food, quantityToAdd(food, 1, options.isMinPlus)))
    else await openChoice({ ...options, food, detailInfo, onChosen })
  },
)

/** The page on which much was chosen may close: the cart has it, or the menu asks for another time first. */
const isDealtWith = (code: number) => code === 0 || needsAnotherTime(code)

/** False when the cart has not taken it; the page then stays open. */
async function addSelectionToCart(productInfo: ChosenFood, options: AddFoodOptions): Promise<boolean> {
  const items = formatUpdateCartData({ ...options, productInfo })
  const take = takerOf(options)
  if (!take) return isDealtWith(await updateOrderByAiRecommend(items, options))
  take(items[0], items[0].quantity)
  return true
}

/** Opens the page or popup in which the product is made, whatever its kind. */
const chooseAndAdd = (options: AddFoodOptions) =>
  choose(options.food, options, (chosen) => addSelectionToCart(chosen, options))

/** Adds a product to the cart, after letting the customer choose where there is something to choose. */
export async function addFood(options: AddFoodOptions): Promise<void> {
  const { food, quantity = 1 } = options
  if (canDirectAdd(food) || food.id || quantity < 0) await directAdd(options)
  else await chooseAndAdd(options)
}

/** Lets the customer make the product, and hands the result to the caller instead of the cart. */
export async function pressFood(
  food: Food,
  onChosen: (chosen: ChosenFood) => unknown,
  options: ChoiceOptions = {},
): Promise<void> {
  if (canDirectAdd(food)) await onChosen(plainFood(food, quantityToAdd(food, 1, options.isMinPlus)))
  else await choose(food, options, onChosen)
}

/** The details know only the menu's price; an offer's own, in fen, takes its place and that of the card. */
function atOfferPrice(detail: ProductDetail, offerPrice?: number): ProductDetail {
  if (offerPrice === undefined) return detail
  return {
    ...detail,
    showPriceInfo: separatePrice(offerPrice),
    showOriginPriceInfo: detail.showOriginPriceInfo ?? detail.showPriceInfo,
    primeLabelPrice: undefined,
  }
}

/** A tap on a product's card: one without choices is shown in the layer, from which it can be added. */
export async function showFood({
  offerPrice,
  ...options
}: AddFoodOptions & { offerPrice?: number }): Promise<void> {
  const { food, screen } = options
  if (!canDirectAdd(food)) return addFood(options)
  jumpSinglePop({
    single_ref: getSingleDetailRef<SingleLayerHandle>(),
    _pageFrom: screen === SCREEN.TRADEUP ? 'TRADEUP' : undefined,
    brand: brandOfFlow(),
    btnTitle: '加入购物车',
    plusDisabled: options.maximumQuantity !== undefined && options.maximumQuantity <= 0,
    preDetailInfo: { name: food.nameCn, selectedQty: menuState().productCountMap[food.linkId] },
    getDetail: async () => {
      const detail = await getProductDetailInfo(food.linkId, { evenSoldOut: true })
      return detail && { ...atOfferPrice(detail, offerPrice), isNotAdd: !isInCart(food.linkId) }
    },
    onConfirm: ({ detailInfo, buyWithCard, quantity }) =>
      directAdd({
        ...options,
        food: { ...food, primeCardId: detailInfo.primeCardId },
        quantity,
        needPushCard: buyWithCard,
      }),
  })
}

/** Opens a cart line with its choices; what the customer confirms takes its place, as many times as it was there. */
export async function editCartLine(line: WireCartLine, options: ChoiceOptions = {}): Promise<void> {
  const { id } = line
  const food = { linkId: line.productGroupId ?? line.linkId }
  const screen = SCREEN.SHOPPING_CART_CHANGE
  await choose(food, { ...options, edited: line }, async (productInfo) => {
    // A plus that was tapped just before has been answered meanwhile.
    const { quantity } = cartState().cartInfo?.items.find((each) => each.id === id) ?? line
    const added = formatUpdateCartData({ screen, food, productInfo, changeCount: quantity })
    const items = [
      { id, linkId: line.linkId, quantity: -quantity },
      ...added.map((item) => ({ ...item, replaces: id })),
    ]
    return isDealtWith(await updateOrderByAiRecommend(items, { food, screen }))
  })
}

register('qvOrderingCommonServiceFoodAuxiliary', {
  directAdd,
  addDoublePizzaProduct: chooseAndAdd,
  addSuperGroupFood: chooseAndAdd,
  addSpecificationsFood: chooseAndAdd,
  addMealFood: chooseAndAdd,
  addCondimentProduct: chooseAndAdd,
  addSelectionToCart,
  addFood,
  pressFood,
})
