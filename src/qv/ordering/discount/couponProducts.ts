/** The dishes of a product coupon: chosen, made the customer's way, or replaced when they have run out. */

import { eventCenter } from '@/platform/events'
import type { CouponProductRequest } from '@/qv/common-components/business/coupon-product/CouponProductSelectPanel'
import {
  COUPON_HANDLE_PRODUCT,
  type CouponLayerProduct,
} from '@/qv/common-components/business/coupon-product/selection'
import { tdEvent } from '@/qv/ordering/core/BaseSdk'
import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { Layer } from '@/qv/ordering/core/flowValues'
import type { BogoOffer } from '@/qv/ordering/order-offers/BogoMealLayer'
import type { ChosenFood } from '@/qv/ordering/services/foodRecords'
import { pressFood } from '@/qv/ordering/services/foodService'
import type { ItemChange } from '@/qv/ordering/wire/cart'
import type { CouponChoice, CouponProduct } from '@/qv/ordering/wire/offers'
import { COUPON_OPERATION, couponPrice } from '@/qv/ordering-shared/couponPrice'
import type { Preferential } from '@/qv/ordering-shared/priceArithmetic'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { getProductItemType } from '@/qv/product-detail/model/productType'
import { type CouponAction, handleCouponResult, sendCouponUse } from './couponUse'

declare module '@/qv/ordering/core/flowValues' {
  interface NamedLayers {
    couponListCouponProductLayer: Layer<CouponProductRequest<Product>>
    bannerListCouponProductLayer: Layer<CouponProductRequest<Product>>
    bogoMealLayer: Layer<BogoOffer>
  }
}

type Product = CouponProduct & CouponLayerProduct & { item?: ItemChange }

const isSoldOut = (product: CouponProduct) => product.disabledStatus === '1'

function layerProductOf(product: CouponProduct): Product {
  const price = couponPrice(product, product.price)
  return {
    ...product,
    imgUrlS: DataControl.combineImageUrl(product.imageUrlNew.S),
    hotLevel: DataControl.combineImageUrl(product.attrTag),
    productLabel: DataControl.combineImageUrl(product.productLabel),
    productItemType: getProductItemType(product),
    priceStartFlag: product.isStartPrice ? '1' : '0',
    isSoldOut: isSoldOut(product),
    showRealPriceInfo: separatePrice(price),
    showOriginPriceInfo: separatePrice(product.price),
  }
}

function convertCouponResultItems(resultItems: CouponProduct[]) {
  const keyOf = ({ multiResRound = 'custom' }: CouponProduct) => multiResRound
  return [...new Set(resultItems.map(keyOf))].map((roundKey) => ({
    roundKey,
    list: resultItems.filter((product) => keyOf(product) === roundKey).map(layerProductOf),
  }))
}

/** The coupon's terms as the product's popup reckons with them. */
function preferentialOf({
  price,
  itemOperateType,
  itemPromotionValue: value = 0,
}: CouponProduct): Preferential | undefined {
  // The fixed price is for the usual size; whoever wants more pays the difference.
  if (itemOperateType === COUPON_OPERATION.ADD_FOR)
    return { promotionClass: '2', promotionValue: Math.max(0, price - value) }
  if (itemOperateType === COUPON_OPERATION.PERCENT)
    return { promotionClass: '3', promotionPercent: value / 100 }
  if (itemOperateType === COUPON_OPERATION.REDUCE) return { promotionClass: '2', promotionValue: value }
}

/** Lets the customer make one piece of the product, where there is something to choose. */
function makeProduct(
  product: Product,
  couponName: string,
  onMade: (made: Product) => unknown,
  preferential = preferentialOf(product),
) {
  function onChosen({ item, specsInfo, showPriceInfo }: ChosenFood) {
    const price = showPriceInfo?.originPrice ?? product.price
    const displayed_prices = couponPrice(product, price, product.price) / 100
    return onMade({ ...product, item, specsInfo, displayed_prices, displayed_org_prices: price / 100 })
  }
  const couponParams = { couponName, preferential }
  const mark = { linkId: product.linkId, productDType: product.mainProduct ? 1 : 2 }
  return pressFood(product, onChosen, {
    onSoldOut: () => eventCenter.trigger(COUPON_HANDLE_PRODUCT, mark),
    couponParams,
    maximumQuantity: 1,
    multipleCopiesAreNotSupported: true,
  })
}

async function addCouponProduct(action: CouponAction, selectedList: Product[]) {
  const data = await sendCouponUse(action, { items: selectedList.flatMap(({ item }) => item ?? []) })
  return handleCouponResult({ ...action, result: Boolean(data?.cart) })
}

const addOnly = (action: CouponAction, { activityName }: CouponChoice, product: CouponProduct) =>
  makeProduct(layerProductOf(product), activityName, (made) => addCouponProduct(action, [made]))

function confirmSoldOutReplacement(action: CouponAction, choice: CouponChoice, bakProduct: CouponProduct) {
  function thinkAgain() {
    tdEvent('foodsoldout_thinkagain_click')
    void handleCouponResult({ ...action, result: false })
  }
  function replace() {
    tdEvent('foodsoldout_confirmreplacement_click')
    void addOnly(action, choice, bakProduct)
  }
  tdEvent('foodsoldout_page_load', {})
  DataControl.getLayer(
    action.screen === SCREEN.FIND ? 'findCouponSoldOutRef' : 'couponSoldOutRef',
  )?.openAction({
    mainProduct: choice.resultItems[0],
    bakProduct,
    titleArr: ['餐品已售完是否更换'],
    btnArr: [
      { text: '再想想', handler: thinkAgain },
      { text: '确认更换', handler: replace },
    ],
  })
}

function selectCouponProducts(action: CouponAction, choice: CouponChoice) {
  const { couponFlag, activityName, conditionItems, aNum, resultItems, resultItemCount } = choice
  const name = action.screen ? 'couponListCouponProductLayer' : 'bannerListCouponProductLayer'
  DataControl.getLayer(name)?.openAction({
    couponInfo: {
      couponFlag,
      couponName: activityName,
      isConditionItemsEmpty: conditionItems.length === 0,
      groupAList: conditionItems.map(layerProductOf),
      resultItemsRounds: convertCouponResultItems(resultItems),
      aNum,
      maxQuantity: resultItemCount,
    },
    onSelect: (list, next) =>
      makeProduct(list[list.length - 1], activityName, (made) => next([...list.slice(0, -1), made])),
    onConfirm: (list) => addCouponProduct(action, list),
  })
}

function selectBogoProduct(action: CouponAction, { activityName, conditionItems }: CouponChoice) {
  const choose = (product: Product) =>
    makeProduct(product, activityName, (made) => addCouponProduct(action, [made, made]), {
      twinFreeUpTo: product.price,
    })
  DataControl.getLayer('bogoMealLayer')?.openAction({
    title: activityName,
    dishes: conditionItems.map(layerProductOf).map((product) => ({
      name: product.showNameCn,
      picture: product.imgUrlS ?? '',
      isSoldOut: isSoldOut(product),
      onChoose: () => choose(product),
    })),
  })
}

/** Asks the customer only for what the coupon leaves open. */
export async function chooseCouponProducts(
  action: CouponAction,
  { conditionItems = [], resultItems = [], ...sent }: CouponChoice,
) {
  const choice = { ...sent, conditionItems, resultItems }
  const { backupItem } = choice
  const hasOneDish = conditionItems.length === 0 && resultItems.length === 1
  if (choice.isBoGoCoupon) selectBogoProduct(action, choice)
  else if (!hasOneDish) selectCouponProducts(action, choice)
  else if (!isSoldOut(resultItems[0])) await addOnly(action, choice, resultItems[0])
  else if (backupItem && !isSoldOut(backupItem)) confirmSoldOutReplacement(action, choice, backupItem)
  else toastInMiddle('餐品已售完，暂时无法使用该券')
}
