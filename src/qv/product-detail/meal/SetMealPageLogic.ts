import { store } from '@/common/base-core/store/store'
import { oneAtATime } from '@/platform/oneAtATime'
import { displayModeOf, headInfoOf } from '@/qv/product-detail/model/displayMode'
import type { MealRound } from '@/qv/product-detail/model/meal/layout'
import {
  countIn,
  handleSuperFooterBlockedClick,
  handleSuperMealInit,
  isShort,
  validateSuperMeal,
} from '@/qv/product-detail/model/meal/limits'
import { hasLostDishes, mealEntryOf } from '@/qv/product-detail/model/meal/mealData'
import type { PlateSlot } from '@/qv/product-detail/model/meal/plate'
import { usualLines } from '@/qv/product-detail/model/portion'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { isFixedRound, isOnTop, isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import { getMealPizzaOpenAB, getMealSubButtonAB } from '@/qv/product-detail/state/experiments'
import {
  type ComboViewHandle,
  jumpComboView,
  jumpSinglePop,
  type SingleLayerHandle,
} from '@/qv/product-detail/state/jumps'
import type { CardChoice, ComboConfirmPayload, MealParams } from '@/qv/product-detail/state/openParams'
import { componentsData, updateAiMealMap } from '@/qv/product-detail/state/slice'
import { MealDraft, toast } from './MealDraft'
import { AI } from './mealState'
import { isSummed } from './price'
import { hasMemberOnlyDish, mealResultOf } from './result'
import {
  entriesOf,
  findSelectItem,
  isSoldOutRound,
  limitOf,
  minimumOf,
  refusalToRemove,
  withCopies,
  withEntry,
} from './selection'
import { type MealTracking, mealTracking } from './tracking'

export interface TapPoint {
  pageX: number
  pageY: number
}

/** What the operations need of the screen. */
export interface MealScreen {
  scrollToRoundChoice(target: { roundId: string; itemIndex?: number }): void
  /** Flashes a round once the list has come to it. */
  animationPlayRunning(roundId: string): void
  triggerMergeGroupFlash(groupId: string): void
  fly(from: TapPoint, image?: string): void
  comboView(): ComboViewHandle | null
  singleLayer(): SingleLayerHandle | null
  /** Whether the customer wants to sign in. */
  askToSignIn(): Promise<boolean>
  leave(): void
}

/** As the popup knows them: copies are added, take the place of the round's choice, or are the chosen ones made anew. */
const UPDATE = { ADD: '', REPLACE: '1', EDIT: '2' } as const
type UpdateType = (typeof UPDATE)[keyof typeof UPDATE]

interface Adding {
  updateType?: UpdateType
  from?: TapPoint | null
}

/** What the taps on the set-meal page do. Wherever a dish is asked for, an item and any of its entries are alike. */
export class SetMealPageLogic {
  readonly draft: MealDraft
  readonly track: MealTracking
  private readonly params: MealParams
  private screen?: MealScreen
  private followUp?: ReturnType<typeof setTimeout>
  private deleteBeforeData: MealRound[] = []
  private isHandedBack = false
  private isSignedIn: boolean

  constructor(params: MealParams, detailInfo: ProductDetail) {
    this.params = params
    this.isSignedIn = Boolean(params.token)
    this.draft = new MealDraft(params, detailInfo)
    this.track = mealTracking(params, detailInfo)
  }

  private get state() {
    return this.draft.state
  }

  /** Answers the function that ends it all. */
  init(screen: MealScreen) {
    const { linkId, nameCn } = this.state.detailInfo
    const recommendation = { linkId, nameCn, uniqueId: this.track.uniqueId }
    this.screen = screen
    store.dispatch(updateAiMealMap({ ...componentsData().aiMealMap, [linkId]: recommendation }))
    this.draft.open()
    this.track.loaded()
    if (this.state.isReviewOpen) this.track.review()
    if (hasLostDishes(this.draft.start.mealRoundList, this.params.defaultSelectMeals))
      toast('部分选项已售罄，请重新确认')
    getMealPizzaOpenAB()
    getMealSubButtonAB().then(this.track.shown)
    this.followUp = setTimeout(() => this.openFirstChoice(), 100)
    return () => {
      clearTimeout(this.followUp)
      this.screen = undefined
      this.draft.close()
    }
  }

  /** A default dish that needs a word from the customer opens by itself, else the recommended pizza. */
  private openFirstChoice() {
    const { defaultInvalidSpecTargetList, mealRoundList, firstAiPizza } = this.draft.start
    const [target] = defaultInvalidSpecTargetList
    const unfinished = target && mealRoundList[target.mealRoundIndex].itemList[target.itemIndex]
    if (unfinished && this.locate(unfinished).limit.room > 0) return this.onPlus(unfinished)
    if (!firstAiPizza?.roundId) return
    this.onCustomise(firstAiPizza)
    this.screen?.scrollToRoundChoice({ roundId: firstAiPizza.roundId, itemIndex: firstAiPizza._itemIndex_ })
  }

  /** A dish's round as offered and as chosen, and its item there. A dish that is to be replaced takes no room. */
  locate({ roundId, _itemIndex_ = 0, isPresence }: ProductDetail, updateType: UpdateType = UPDATE.ADD) {
    const { mealList, detailInfo } = this.state
    const index = isPresence ? 0 : mealList.findIndex(({ id }) => id === roundId)
    const selectedRoundList = this.state.selectedRoundList.map((round, place) =>
      place === index && updateType === UPDATE.REPLACE ? { ...round, itemList: [] } : round,
    )
    const chosen = selectedRoundList[index]
    const item = mealList[index].itemList[_itemIndex_]
    const limit = limitOf(item, chosen, { detailInfo, selectedRoundList })
    return { offered: mealList[index], chosen, item, limit }
  }

  displayModeOf = ({ roundType }: ProductDetail) =>
    displayModeOf(this.state.detailInfo, this.state.superPromotion, roundType)

  /** Takes a round's new entries, unless they are more than it holds. */
  private onItemSelect(chosen: MealRound, itemList: ProductDetail[], removedIndex?: number): boolean {
    const changed = { ...chosen, itemList }
    if (countIn([changed]) > (chosen.itemCount ?? Infinity)) return false
    const rounds = this.state.selectedRoundList.map((round) => (round.id === chosen.id ? changed : round))
    this.draft.choose(rounds, { removedIndex })
    return true
  }

  onPlus(dish: ProductDetail, { count = 1, ...adding }: Adding & { count?: number } = {}) {
    const { item, limit } = this.locate(dish, adding.updateType)
    if (item.isPromoLocked || item._isExtraGift_ || item.isSoldOut) return
    if (limit.room <= 0) {
      if (limit.mergeGroupId) this.screen?.triggerMergeGroupFlash(limit.mergeGroupId)
      if (limit.refusal) toast(limit.refusal)
    } else if (item.isNeedDoSpecSelect) this.doSpecSelect(item, adding, { maximumQuantity: limit.room })
    else
      this.doSpecSelectNext(item, [mealEntryOf(item, usualLines(item), Math.min(count, limit.room))], adding)
  }

  /** The circle of a round that takes one dish. */
  onPick = (item: ProductDetail, from?: TapPoint) => this.onPlus(item, { from, updateType: UPDATE.REPLACE })

  /** Of an item, the first entry loses the copy. */
  onMinus(dish: ProductDetail, { slotIndex }: { slotIndex?: number } = {}) {
    const { detailInfo } = this.state
    const { offered, chosen, item } = this.locate(dish)
    const entry = chosen.itemList.includes(dish) ? dish : entriesOf(item, chosen)[0]
    if (!entry || entry._isExtraGift_) return
    const refusal = refusalToRemove(offered, chosen, detailInfo)
    if (refusal) return toast(refusal)
    const copies = entry.count ?? 0
    const taken = copies - 1 < minimumOf(item, detailInfo) ? copies : 1
    this.onItemSelect(chosen, withCopies(chosen.itemList, entry, -taken), slotIndex)
  }

  onPressNum(item: ProductDetail, change: number) {
    if (change > 0) this.onPlus(item, { count: change })
    // A recommended line and the customer's own are one count.
    for (let left = -change; left > 0; left--) this.onMinus(item)
  }

  /** Opens the popup on all chosen copies of a dish; it shows the given one first. */
  onCustomise(dish: ProductDetail, copy = 0) {
    const { chosen, item } = this.locate(dish)
    const copies = entriesOf(item, chosen).flatMap((entry) =>
      Array<ProductDetail>(entry.count ?? 0).fill(entry),
    )
    if (copies.length === 0 || !item.isNeedDoSpecSelect) return
    const curIndex = Math.max(0, copies.indexOf(dish)) + copy
    const data = copies.map((entry) => ({ ...entry, count: 1 }))
    this.doSpecSelect(item, { updateType: UPDATE.EDIT }, { maximumQuantity: 1, data, curIndex })
  }

  /** A dish as the popup and the layer above the page take it. */
  private withHead(item: ProductDetail): ProductDetail {
    const { detailInfo, superPromotion } = this.state
    return {
      ...item,
      priceMethod: detailInfo.priceMethod,
      discountDetails: { use: isSummed(detailInfo) },
      _superComboHeadInfo: headInfoOf(detailInfo),
      _superPromotion: superPromotion,
    }
  }

  private doSpecSelect(
    item: ProductDetail,
    adding: Adding,
    opening: { maximumQuantity: number; data?: ProductDetail[]; curIndex?: number },
  ) {
    const { maximumQuantity, data = null, curIndex = 0 } = opening
    const { detailInfo } = this.state
    const { brand, orderId, cakeBaseSizeOrder, combo_ingredient_tips, arrivalReminderAdapter } = this.params
    // Dishes are tapped one after another, and most are taken without the popup being seen.
    jumpComboView.cancel()
    jumpComboView({
      combo_view_ref: this.screen?.comboView(),
      isSetMeal: true,
      brand: brand ?? detailInfo.brand,
      orderId: orderId ?? detailInfo.orderId,
      cakeBaseSizeOrder,
      combo_ingredient_tips,
      arrivalReminderAdapter: arrivalReminderAdapter?.withContext({
        mealLinkId: detailInfo.linkId,
        groupLinkId: item.linkId,
      }),
      detailInfo: this.withHead(item),
      updateInfo: { data, curIndex, type: adding.updateType ?? UPDATE.ADD },
      maximumQuantity: Number.isFinite(maximumQuantity) ? maximumQuantity : undefined,
      onConfirm: (answer) => this.onJumpComboConfirm(item, answer, adding),
    })
  }

  private onJumpComboConfirm(item: ProductDetail, answer: ComboConfirmPayload, adding: Adding) {
    const isEdit = adding.updateType === UPDATE.EDIT
    const { productLabel, productLabel2 } = answer.productDetail
    const count = isEdit ? 1 : Math.min(answer.comboCount, this.locate(item, adding.updateType).limit.room)
    if (count <= 0) return
    const entries = answer.selectProductItemArrayList.map((lines) => ({
      ...mealEntryOf(item, lines, count),
      productLabel,
      productLabel2,
      _isExtraGift_: item._isExtraGift_,
    }))
    this.doSpecSelectNext(item, entries, adding)

    const isPizza = item.categoryType === 'jcbisa' && item.menuFlag === 'G'
    if (isPizza && !isEdit && !answer.stopAddToCart && componentsData().mealPizzaOpenFlag === '1')
      this.followUp = setTimeout(() => this.customiseAdded(item, entries[0]))
  }

  /** The copy that was just put in is the last of those that are made alike. */
  private customiseAdded(item: ProductDetail, added: ProductDetail) {
    const entry = findSelectItem(this.locate(item).chosen.itemList, added)
    if (entry) this.onCustomise(entry, (entry.count ?? 1) - 1)
  }

  private doSpecSelectNext(item: ProductDetail, entries: ProductDetail[], { updateType, from }: Adding) {
    const { chosen } = this.locate(item, updateType)
    const isEdit = updateType === UPDATE.EDIT
    const replaced = isEdit ? entriesOf(item, chosen) : []
    const minimum = isEdit ? 0 : minimumOf(item, this.state.detailInfo)
    const itemList = entries.reduce(
      (list, entry) => withEntry(list, entry, minimum),
      chosen.itemList.filter((entry) => !replaced.includes(entry)),
    )
    if (this.onItemSelect(chosen, itemList) && from)
      this.screen?.fly(from, this.params.skin_plus || item.imgUrlS)
  }

  /** A tap on a dish's picture: its choices if any are to be had, else its description. */
  onShowDish(dish: ProductDetail) {
    const updateType = this.locate(dish).offered.itemCount === 1 ? UPDATE.REPLACE : UPDATE.ADD
    const { item, limit } = this.locate(dish, updateType)
    const isChosen = entriesOf(item, this.locate(dish).chosen).length > 0
    if (item.isPromoLocked) return
    if (item.isNeedDoSpecSelect && !item.isPresence) {
      if (!item.isSoldOut) return isChosen ? this.onCustomise(item) : this.onPlus(item, { updateType })
      // The popup offers to tell when it is back.
      if (this.params.arrivalReminderAdapter?.enabled)
        return this.doSpecSelect(item, { updateType }, { maximumQuantity: 1 })
    }
    jumpSinglePop({
      single_ref: this.screen?.singleLayer(),
      _pageFrom: 'meal',
      brand: this.params.brand,
      btnTitle: '选好了',
      plusDisabled: limit.room <= 0 || item.isPresence || item._isExtraGift_ || item.isSoldOut,
      detailInfo: {
        ...this.withHead(item),
        isFromMealDetail: true,
        priceDifferenceFlag: this.state.detailInfo.priceDifferenceFlag,
        primeLabelPrice: undefined,
        primeLabelName: undefined,
        discountLabel: undefined,
      },
      onConfirm: () => this.onPlus(item, { updateType }),
    })
  }

  /** A place on the plate leads to its dish; an empty one to the round that fills it. */
  onSelectedMealChange({ roundId, entry, lockedGift }: PlateSlot) {
    const hasRoom = (round: MealRound) =>
      !isFixedRound(round) && !isOnTop(round) && countIn([round]) < (round.itemCount ?? Infinity)
    const target = roundId ?? this.state.selectedRoundList.find(hasRoom)?.id
    this.track.dish('setmeal_bottompitposition', entry, roundId)
    if (!target) return
    if (!entry && !lockedGift) return this.pointAt(target)
    this.closeReview()
    this.screen?.scrollToRoundChoice({ roundId: target, itemIndex: (entry ?? lockedGift)?._itemIndex_ })
  }

  pointAt(roundId: string) {
    this.closeReview()
    this.screen?.scrollToRoundChoice({ roundId })
    this.screen?.animationPlayRunning(roundId)
  }

  closeReview = () => this.draft.set({ isReviewOpen: false })

  onReview() {
    if (!this.state.isReviewOpen) this.track.review()
    this.draft.set({ isReviewOpen: !this.state.isReviewOpen })
  }

  onAiDelReset(action: 'delete' | 'reset') {
    const { isHasAI, selectedRoundList } = this.state
    if (action === 'reset' && isHasAI === AI.CLEARED) this.draft.choose(this.deleteBeforeData)
    if (action !== 'delete' || isHasAI !== AI.PRESENT) return
    this.deleteBeforeData = selectedRoundList
    const own = selectedRoundList.map((round) => ({
      ...round,
      itemList: round.itemList.filter((entry) => !entry.aiRecommendedNum),
    }))
    this.draft.choose(own, { isClearing: true })
  }

  private refusalOfPromotion(): string {
    const { detailInfo, selectedRoundList } = this.state
    const { superEnough } = componentsData().superMeal
    const { config } = handleSuperMealInit(detailInfo)
    return validateSuperMeal({ selectedRoundList, superEnough, config }).errorMessage
  }

  /** Shows the customer what keeps the set meal from the cart, if anything does. */
  private isHeldBack(): boolean {
    const { detailInfo, mealList, selectedRoundList, footer } = this.state
    const short = selectedRoundList.find(isShort)
    const soldOut = mealList.find(
      (round, index) => isShort(selectedRoundList[index]) && isSoldOutRound(round),
    )
    const refusal = isSuperMeal(detailInfo) && this.refusalOfPromotion()
    if (soldOut) {
      this.pointAt(soldOut.id)
      toast(`「${soldOut.name}」已售罄，暂时无法购买该套餐`)
    } else if (isSuperMeal(detailInfo) && footer.button.disabled)
      handleSuperFooterBlockedClick(footer.button, { pointAt: (id) => this.pointAt(id), toast })
    else if (refusal) toast(refusal)
    else if (short) this.pointAt(short.id)
    else if (footer.price.canConfirm === 'level_incomplete') {
      this.closeReview()
      toast('需选购指定件数才可加入购物车')
    } else return false
    return true
  }

  readonly onConfirm = oneAtATime(async (card: CardChoice) => {
    const { login, memberProduct, onConfirm } = this.params
    const { detailInfo, superMealPriceStatus, footer } = this.state
    if (this.isHandedBack) return
    if (superMealPriceStatus !== 'confirmed') {
      if (superMealPriceStatus === 'failed-stale') this.draft.askLivePrice()
      return toast('价格计算中，请稍候')
    }
    if (!isSuperMeal(detailInfo) || !footer.button.disabled) this.track.add()
    if (this.isHeldBack()) return

    const result = mealResultOf(this.state, footer.price, card)
    if (!this.isSignedIn && login && (memberProduct === 1 || hasMemberOnlyDish(result))) {
      this.isSignedIn = Boolean((await this.screen?.askToSignIn()) && (await login())?.token)
      if (!this.isSignedIn) return
    }
    this.closeReview()
    if ((await onConfirm?.(result)) === false) return
    this.isHandedBack = true
    this.screen?.leave()
  })
}
