import { toFen } from '@/common/base-core/number'
import { BRAND, BRAND_TAKEOUT } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { isSignedIn, signInToOrder } from '@/qv/ordering/core/orderingLogin'
import { getComboViewRef } from '@/qv/ordering/core/productLayers'
import { areChangesPending } from '@/qv/ordering/state/cart/pendingChanges'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { menuState } from '@/qv/ordering/state/menu/slice'
import type { Preferential } from '@/qv/ordering-shared/priceArithmetic'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { entryOf, hasLostChoices, linesOfChoices } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import {
  type ComboViewHandle,
  jumpComboView,
  jumpDoublePizzaView,
  jumpMealView,
} from '@/qv/product-detail/state/jumps'
import type { ItemChoices } from '@/qv/product-detail/wire'
import { realTimeCalculate } from './foodDetail'
import { type ChosenFood, type Food, onMealConfirm, onSizeSelectionConfirm } from './foodRecords'
import { isTradeUpLine } from './foodRelations'

export interface ChoiceOptions {
  /** The product has run out since it was listed; the customer is told so anyway. */
  onSoldOut?(): void
  /** The first time, the product's minimum quantity is added. */
  isMinPlus?: boolean
  maximumQuantity?: number
  multipleCopiesAreNotSupported?: boolean
  /** The coupon that the product is chosen under. */
  couponParams?: { preferential?: Preferential; couponName?: string }
  /** Without it, the popup of the page on top opens. */
  combo_view_ref?: ComboViewHandle | null
  /** The cart line whose choices are opened again. */
  edited?: ItemChoices & { id: string; linkId: string }
}

interface Choice extends ChoiceOptions {
  food: Food
  detailInfo: ProductDetail
  onChosen(chosen: ChosenFood): unknown
}

export const isInCart = (linkId: string) =>
  (cartState().foodInfo?.foodList ?? []).some(
    (line) => !isTradeUpLine(line) && [line.linkId, line.productGroupId].includes(linkId),
  )

/** How many a tap adds: the first tap on a product with a minimum adds that many. */
export function quantityToAdd({ linkId, minQty = 1 }: Food, quantity: number, isMinPlus?: boolean) {
  // The counts know already what is on its way to the cart, and out of it.
  const isThere = areChangesPending()
    ? (menuState().productCountMap[linkId] ?? 0) >= minQty
    : isInCart(linkId)
  return isMinPlus && quantity > 0 && !isThere ? Math.max(quantity, minQty) : quantity
}

export const brandOfFlow = () => (DataControl.isDeliveryBrand() ? BRAND : BRAND_TAKEOUT)

function openingOf({ food, detailInfo, couponParams }: Choice) {
  const { cakeBaseSizeOrder, combo_ingredient_tips } = initialData().cmsData
  return {
    detailInfo,
    cakeBaseSizeOrder,
    combo_ingredient_tips,
    brand: brandOfFlow(),
    orderId: cartState().cartInfo?.id,
    preDetailInfo: { linkId: detailInfo.linkId, nameCn: detailInfo.nameCn },
    noLogin: !isSignedIn(),
    preferential: couponParams?.preferential,
    arrivalReminderAdapter: food.arrivalReminderAdapter,
  }
}

/** The crust that the customer has filtered the product's class by. */
const filteredBy = ({ classId = '' }: Food) => menuState().filterSelectInfoMap[classId] ?? {}

function addMealFood(choice: Choice) {
  const { food, detailInfo, edited, isMinPlus, couponParams, onChosen } = choice
  return jumpMealView({
    ...openingOf(choice),
    ...(edited && {
      defaultSelectMeals: edited.mealItems ?? edited.superComboItems,
      isModify: true,
      sourcetype: 'shoppingbox',
      cartName: '选好了',
    }),
    couponName: couponParams?.couponName,
    uniqueid: food.uniqueId,
    memberProduct: detailInfo.memberProduct,
    token: initialData().userInfo?.token,
    login: async () => ((await signInToOrder()) ? initialData().userInfo : undefined),
    realTimeCalculate,
    onConfirm: (meal) => onChosen(onMealConfirm(meal, quantityToAdd(food, 1, isMinPlus))),
  })
}

/** The cart line that is edited, without what has sold out since. */
function editedLines({ detailInfo, edited }: Choice) {
  if (!edited) return
  const lines = linesOfChoices(detailInfo, edited)
  if (hasLostChoices(lines, edited)) toastInMiddle('部分选项已售罄，请重新确认')
  return lines
}

function addDoublePizzaProduct(choice: Choice) {
  const { food, detailInfo, edited, isMinPlus, onChosen } = choice
  return jumpDoublePizzaView({
    ...openingOf(choice),
    isSingleProduct: detailInfo.productItemType !== 'MORE_SPECIFICATIONS',
    defaultSelectInfo: edited ? {} : filteredBy(food),
    selectedLines: editedLines(choice),
    onConfirm: (lines) => onChosen(onSizeSelectionConfirm(lines, quantityToAdd(food, 1, isMinPlus))),
  })
}

/** The popup reckons with the card for the first of several copies only, but an edited line may be that one. */
function atCardPrice(detail: ProductDetail): ProductDetail {
  const priced = (variant: ProductDetail): ProductDetail => {
    const { primeLabelType, showPrimePrice, showPriceInfo, showOriginPriceInfo } = variant
    if (primeLabelType !== 0 || !showPrimePrice) return variant
    return {
      ...variant,
      showPriceInfo: separatePrice(toFen(showPrimePrice)),
      showOriginPriceInfo: showOriginPriceInfo ?? showPriceInfo,
    }
  }
  const [variants, ...rounds] = detail.roundList
  return { ...detail, roundList: [{ ...variants, itemList: variants.itemList.map(priced) }, ...rounds] }
}

/** Groups, and products with condiments or wishes, all open the popup. */
function addSpecificationsFood(choice: Choice) {
  const { food, detailInfo, edited, isMinPlus, maximumQuantity, multipleCopiesAreNotSupported, onChosen } =
    choice
  const lines = editedLines(choice) ?? []
  jumpComboView({
    ...openingOf(choice),
    combo_view_ref: getComboViewRef<ComboViewHandle>(choice),
    ...(edited
      ? {
          updateInfo: { data: lines.length > 0 ? [entryOf(lines)] : null, type: '2' },
          multipleCopiesAreNotSupported: true,
        }
      : {
          defaultSelectInfo: filteredBy(food),
          maximumQuantity: maximumQuantity ?? detailInfo.maxQty,
          selectedQuantity: menuState().productCountMap[food.linkId] ?? 0,
          multipleCopiesAreNotSupported,
          isMinPlus,
          isNotAdd: () => !isInCart(food.linkId),
        }),
    onConfirm: ({ selectProductItemArr, comboCount, isZun, needPushCard, usePrimeCard }) =>
      onChosen({
        ...onSizeSelectionConfirm(selectProductItemArr, comboCount),
        isZun,
        needPushCard,
        usePrimeCard,
      }),
  })
}

/** Opens the page or popup for this kind of product. */
export function openChoice(choice: Choice) {
  const { isDoublePizza, productItemType } = choice.detailInfo
  if (isDoublePizza) return addDoublePizzaProduct(choice)
  if (productItemType?.startsWith('MEAL')) return addMealFood(choice)
  return addSpecificationsFood(
    choice.edited ? { ...choice, detailInfo: atCardPrice(choice.detailInfo) } : choice,
  )
}
