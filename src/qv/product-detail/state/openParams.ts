import type { ArrivalReminderAdapter } from '@/qv/ordering-shared/arrival-reminder/reminders'
import type { Preferential } from '@/qv/ordering-shared/priceArithmetic'
import type { PriceInfo } from '@/qv/ordering-shared/priceCalculation'
import type { Portion } from '@/qv/product-detail/customise/buildPortion'
import type { RealTimeCalculate } from '@/qv/product-detail/model/meal/promotion'
import type { Lines } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import type { ChosenItem } from '@/qv/product-detail/wire'

/** What the product pages are opened with, and what they hand back. They know no more of whoever opens them. */

interface Opening {
  /** The channel: "qvpd" delivery, "qvpco" carry-out, "qvpto" at the table. */
  brand?: string
  orderId?: string
  detailInfo?: ProductDetail
  /** What the opener knew of the product before its detail came. */
  preDetailInfo?: {
    linkId?: string
    name?: string
    nameCn?: string
    nameCN?: string
    remarkNN?: string
    selectedQty?: number
  }
}

interface Choosing extends Opening {
  cakeBaseSizeOrder?: boolean
  combo_ingredient_tips?: string
  noLogin?: boolean
  arrivalReminderAdapter?: ArrivalReminderAdapter
  /** The price rule of the coupon that the product is chosen under. */
  preferential?: Preferential
  onNavigateBack?(): void
}

/** An option to start from, by the id of its class. */
export type DefaultSelectInfo = Record<string, { id: string | number; name?: string }>

/** Which of the footer's buttons was pressed. */
export interface CardChoice {
  isZun?: boolean
  /** The membership card is bought along. */
  needPushCard?: boolean
  usePrimeCard?: boolean
}

export interface ComboConfirmPayload extends CardChoice {
  /** The lines of each portion, and those of the first. */
  selectProductItemArrayList: Lines[]
  selectProductItemArr: Lines
  specsArr: string
  comboCount: number
  productDetail: ProductDetail
  stopAddToCart: boolean
}

export interface ComboParams extends Choosing {
  getDetail?(): Promise<ProductDetail | undefined>
  isSetMeal?: boolean
  /** Portions that were chosen before, as entries. */
  updateInfo?: { data?: ProductDetail[] | null; curIndex?: number; type?: string }
  defaultSelectInfo?: DefaultSelectInfo
  maximumQuantity?: number | string
  selectedQuantity?: number | string
  multipleCopiesAreNotSupported?: boolean
  isMinPlus?: boolean
  isNotAdd?(linkId: string): boolean
  isBuyTicket?: boolean
  /** What was confirmed, to start from when the popup is opened again as it was; `saveCombo` off leaves it out. */
  comboState?: { portions: Portion[] }
  saveCombo?: boolean
  onConfirm?(result: ComboConfirmPayload): unknown
}

/** The set meal with the chosen entries in its rounds. */
export interface MealConfirmPayload
  extends Omit<ProductDetail, 'showPriceInfo' | 'showOriginPriceInfo' | `displayed_${string}`>,
    CardChoice {
  showPriceInfo: PriceInfo | null
  showOriginPriceInfo: PriceInfo | null
  displayedPrice: number | string | null
  displayed_prices: number | string | null
  displayed_org_prices: string | null
  isModified: true
}

export interface MealParams extends Choosing {
  getDetail?(): Promise<ProductDetail | undefined>
  /** The dishes of the cart line that is edited. */
  defaultSelectMeals?: ChosenItem[]
  isModify?: boolean
  sourcetype?: string
  uniqueid?: string
  portalSource?: string
  isShowTips?: boolean
  cartName?: string
  couponName?: string
  mealAIGif?: { h?: string; l?: string }
  skin_plus?: string | null
  realTimeCalculate?: RealTimeCalculate
  deferSuperYellowBarToRealtime?: boolean
  token?: string
  login?(): Promise<{ token?: string } | undefined>
  memberProduct?: number
  /** The page stays open when this answers false. */
  onConfirm?(result: MealConfirmPayload): unknown
}

export interface DoublePizzaParams extends Choosing {
  isSingleProduct?: boolean
  getDetail?(): Promise<{ detailInfo: ProductDetail; isSingleProduct: boolean } | undefined>
  defaultSelectInfo?: DefaultSelectInfo
  /** The lines of the cart line that is edited: the page starts from them. */
  selectedLines?: Lines
  /** The page stays open when this answers false. */
  onConfirm?(lines: Lines, detail: ProductDetail): unknown
}

export interface SingleParams extends Opening {
  getDetail?(): Promise<ProductDetail | undefined>
  btnTitle?: string
  plusDisabled?: boolean
  addHotLevelDisableToast?: string
  onConfirm?(result: { detailInfo: ProductDetail; buyWithCard: boolean; quantity: number }): unknown
}
