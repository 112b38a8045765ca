import { layoutService } from '@/common/base-core/layoutService'
import { store } from '@/common/base-core/store/store'
import { newestOnly } from '@/platform/newestOnly'
import { whenOnline } from '@/platform/system'
import { headInfoOf } from '@/qv/product-detail/model/displayMode'
import type { MealRound } from '@/qv/product-detail/model/meal/layout'
import { calculateSuperEnough, countIn, handleSuperMealInit } from '@/qv/product-detail/model/meal/limits'
import { formattingMealData, type MealData } from '@/qv/product-detail/model/meal/mealData'
import {
  buildSuperPromotionMealData,
  handleSuperMealPrice,
  type PricedPromotion,
} from '@/qv/product-detail/model/meal/promotion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import type { MealParams } from '@/qv/product-detail/state/openParams'
import { DEFAULT_SUPER_MEAL_STATE, updateSuperMealState } from '@/qv/product-detail/state/slice'
import { footerOf } from './footer'
import { mcDiscountToast } from './levels'
import { AI, hasRecommended, type MealRounds, type MealState, plateOf } from './mealState'
import { isLivePriced } from './price'

export const toast = (message: string) => layoutService.toast({ message, position: 'middle' })

function startingRounds(detailInfo: ProductDetail, data: MealData): MealRounds {
  const { selectedRoundList } = data
  const superPromotion = (detailInfo.superComboPromotionFlag && detailInfo.superComboPromotion) || null
  const promoted =
    superPromotion && buildSuperPromotionMealData({ detailInfo, selectedRoundList, superPromotion })
  return { detailInfo, ...data, ...promoted, superPromotion }
}

/** A set meal while it is put together: what is chosen, and the plate and the price that follow from it. */
export class MealDraft {
  state: MealState
  /** As it was opened. */
  readonly start: MealData
  /** The customer has changed something. */
  isTouched = false
  private readonly params: MealParams
  private readonly listeners = new Set<() => void>()
  private readonly livePrices = newestOnly()
  private isTierTold = false
  private stopWaiting?: () => void

  constructor(params: MealParams, detailInfo: ProductDetail) {
    this.params = params
    this.start = formattingMealData({ detailInfo, defaultSelectMeals: params.defaultSelectMeals })
    const rounds = startingRounds(detailInfo, this.start)
    // The promotion that comes with the detail is the price of no dishes at all.
    const isPriced = rounds.superPromotion && countIn(rounds.selectedRoundList) === 0
    this.state = {
      ...rounds,
      selectedMeals: plateOf(rounds),
      footer: footerOf({ ...rounds, params, superPromotion: isPriced ? rounds.superPromotion : null }),
      superMealPriceStatus: isLivePriced(detailInfo) && !isPriced ? 'pending' : 'confirmed',
      isHasAI: this.start.isHasAI,
      isReviewOpen: Boolean(params.defaultSelectMeals?.length),
    }
  }

  readonly getState = () => this.state

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  set(fields: Partial<MealState>) {
    this.state = { ...this.state, ...fields }
    for (const listener of this.listeners) listener()
  }

  open() {
    this.sharePromotion()
    if (this.state.superMealPriceStatus === 'pending') this.askLivePrice()
  }

  close() {
    this.stopWaiting?.()
    this.livePrices.forget()
    store.dispatch(updateSuperMealState(DEFAULT_SUPER_MEAL_STATE))
  }

  /** Takes a new selection. `removedIndex` is the place on the plate that the customer emptied. */
  choose(selectedRoundList: MealRound[], { removedIndex = -1, isClearing = false } = {}) {
    const { detailInfo, selectedMeals, isHasAI } = this.state
    const rounds = { ...this.state, selectedRoundList }
    this.isTouched = true
    const without = isClearing ? AI.CLEARED : isHasAI === AI.NONE ? AI.NONE : AI.GONE
    this.set({
      selectedRoundList,
      selectedMeals: plateOf(rounds, selectedMeals, removedIndex),
      isHasAI: hasRecommended(selectedRoundList) ? AI.PRESENT : without,
      ...(!isLivePriced(detailInfo) && { footer: footerOf({ ...rounds, params: this.params }) }),
    })
    this.sharePromotion()
    if (detailInfo.superComboPromotionFlag) this.askLivePrice()
    else this.tellTier(mcDiscountToast(rounds))
  }

  async askLivePrice() {
    const { detailInfo, selectedRoundList, superPromotion } = this.state
    const isNewest = this.livePrices.ask()
    this.stopWaiting?.()
    if (isLivePriced(detailInfo)) this.set({ superMealPriceStatus: 'pending' })
    const priced = await handleSuperMealPrice({
      detailInfo,
      selectedRoundList,
      heldPromotion: superPromotion,
      config: handleSuperMealInit(detailInfo).config,
      callApi: this.params.realTimeCalculate,
    }).catch((error) => console.warn('[meal] super meal enough failed', error))
    if (!isNewest()) return
    if (priced) return this.applySuperPromotionPageState(priced)
    if (!isLivePriced(detailInfo)) return
    this.set({ superMealPriceStatus: 'failed-stale' })
    this.stopWaiting = whenOnline(() => this.askLivePrice())
    toast('价格获取失败，请稍后重试')
  }

  private applySuperPromotionPageState({ promotionPageState, superPromotion, ...priced }: PricedPromotion) {
    const { detailInfo, mealList, selectedRoundList, fixedRoundList } = promotionPageState
    const rounds = { detailInfo, mealList, selectedRoundList, fixedRoundList, superPromotion }
    this.set({
      ...rounds,
      selectedMeals: plateOf(rounds, this.state.selectedMeals),
      footer: footerOf({ ...rounds, params: this.params }),
      superMealPriceStatus: 'confirmed',
    })
    this.sharePromotion()
    this.tellTier(priced.maxTierToastText)
  }

  /** Once each time that it is reached; whoever edits a cart line knows already. */
  private tellTier(text: string) {
    if (text && !this.isTierTold && !this.params.isModify) toast(text)
    this.isTierTold = Boolean(text)
  }

  /** The popup and the layer above the page price its dishes by the promotion. */
  private sharePromotion() {
    const { detailInfo, selectedRoundList, superPromotion, footer } = this.state
    if (!isSuperMeal(detailInfo)) return
    const { config } = handleSuperMealInit(detailInfo)
    store.dispatch(
      updateSuperMealState({
        superPromotion,
        superComboHeadInfo: headInfoOf(detailInfo),
        superEnough: calculateSuperEnough({ selectedRoundList, config, totalPrice: footer.price.sale }),
        superYellowBarTitle: footer.yellowBarTitle,
      }),
    )
  }
}
