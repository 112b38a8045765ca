import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import { getSelectCount, type ProductDetail, type Round } from '@/qv/product-detail/model/records'
import { isCounted, isFixedRound, isOnTop } from '@/qv/product-detail/model/roundKinds'

/** The limits of a promotion set meal as a whole: so many dishes, for at least so much. */
export interface SuperMealConfig {
  menuFlagType?: string
  ciMinCount: number
  ciMaxCount: number
  /** Fen. */
  minAmount: number
  hasMinAmountField: boolean
  hasCiMinCountField: boolean
  priceDifferenceFlag: string
  superComboPromotionFlag: boolean
}

/** "A" asks for an amount, "B" for an amount and certain rounds, "C" for a number of dishes. */
export type ConfigType = 'A' | 'B' | 'C'

export interface SuperEnough {
  selectCount: number
  isSuperMin: boolean
  isSuperAmount: boolean
  isSuperMax: boolean
  allMeet: boolean
}

export const countIn = (rounds: Round[]) => getSelectCount(rounds.flatMap(({ itemList }) => itemList))
export const isShort = (round: Round) => getSelectCount(round.itemList) < (round.minItemCount ?? 0)

export function handleSuperMealInit(detail: ProductDetail): {
  config: SuperMealConfig
  configType: ConfigType
} {
  const {
    menuFlagType,
    ciMinCount = 0,
    ciMaxCount = 999,
    minAmount = 0,
    priceDifferenceFlag = 'N',
    superComboPromotionFlag = false,
  } = detail
  const config = {
    menuFlagType,
    ciMinCount,
    ciMaxCount,
    minAmount,
    priceDifferenceFlag,
    superComboPromotionFlag,
    hasMinAmountField: detail.minAmount !== undefined,
    hasCiMinCountField: detail.ciMinCount !== undefined,
  }
  const asksForRounds = detail.roundList.some((round) => round.minItemCount)
  return { config, configType: minAmount <= 0 ? 'C' : asksForRounds ? 'B' : 'A' }
}

interface Standing {
  selectedRoundList: Round[]
  config: SuperMealConfig
  /** Fen. */
  totalPrice: number
}

export function calculateSuperEnough({ selectedRoundList, config, totalPrice }: Standing): SuperEnough {
  const selectCount = countIn(selectedRoundList.filter(isCounted))
  const isSuperMin = selectCount >= config.ciMinCount
  const isSuperAmount = totalPrice >= config.minAmount
  return {
    selectCount,
    isSuperMin,
    isSuperAmount,
    isSuperMax: selectCount >= config.ciMaxCount,
    allMeet: selectCount > 0 && isSuperMin && isSuperAmount,
  }
}

/** The footer's "X/Y": how many are chosen, of how many. */
export function calcSuperEntryCount({
  selectedRoundList,
  config,
  configType,
}: Omit<Standing, 'totalPrice'> & { configType: ConfigType }) {
  const counted = selectedRoundList.filter(isCounted)
  const onTop = countIn(selectedRoundList.filter(isOnTop))
  const core = countIn(counted)
  const asked = {
    A: core,
    B: counted.reduce(
      (sum, round) => sum + ((!isFixedRound(round) && round.minItemCount) || countIn([round])),
      0,
    ),
    C: Math.max(core, config.ciMinCount),
  }
  return { X: core + onTop, Y: asked[configType] + onTop }
}

export function validateSuperMeal({
  selectedRoundList,
  superEnough,
  config,
}: Omit<Standing, 'totalPrice'> & { superEnough: SuperEnough | null }) {
  const refused = (errorMessage: string) => ({ valid: false, errorMessage })
  const short = selectedRoundList.find(isShort)
  if (!superEnough?.selectCount) return refused('请选择餐品')
  if (short) return refused(`请在「${short.name}」中至少选择 ${short.minItemCount} 件`)
  if (!superEnough.isSuperMin) return refused(`点满 ${config.ciMinCount} 件，才可以加入购物车哦~`)
  if (!superEnough.isSuperAmount)
    return refused(`点满 ¥${(config.minAmount / 100).toFixed(2)}，才可以加入购物车哦~`)
  return { valid: true, errorMessage: '' }
}

export interface FooterButtonState {
  btnName: string
  disabled: boolean
  blockReason: 'countShort' | 'amountShort' | 'fixedRoundShort' | null
  shortAmountYuan?: string
  firstUnsatisfiedRoundId?: string
  btnTitleTop?: string
  btnTitleBottom?: string
}

export function getSuperFooterButtonState(standing: Standing & { cartName?: string }): FooterButtonState {
  const { selectedRoundList, config, totalPrice } = standing
  const cartName = standing.cartName || '加入购物车'
  const { selectCount, isSuperMin, isSuperAmount } = calculateSuperEnough(standing)
  const short = selectedRoundList.find(isShort)
  const withRoom = selectedRoundList.find(
    (round) => isCounted(round) && countIn([round]) < (round.itemCount ?? Infinity),
  )
  const blocked = { disabled: true, firstUnsatisfiedRoundId: (short ?? withRoom)?.id }
  if (!isSuperMin)
    return {
      ...blocked,
      blockReason: 'countShort',
      btnName: `${selectCount > 0 ? '再选' : '选择'}${config.ciMinCount - selectCount}件`,
    }
  if (short) return { ...blocked, blockReason: 'fixedRoundShort', btnName: cartName }
  if (!isSuperAmount) {
    const shortAmountYuan = separateLightPrice(config.minAmount - totalPrice)
    return {
      ...blocked,
      blockReason: 'amountShort',
      btnName: cartName,
      shortAmountYuan,
      btnTitleTop: `差￥${shortAmountYuan}`,
      btnTitleBottom: cartName,
    }
  }
  if (selectCount === 0) return { ...blocked, blockReason: 'countShort', btnName: cartName }
  return { btnName: cartName, disabled: false, blockReason: null }
}

/** Tells the customer what keeps the button grey. */
export function handleSuperFooterBlockedClick(
  { firstUnsatisfiedRoundId, blockReason, shortAmountYuan }: FooterButtonState,
  page: { pointAt(roundId: string): void; toast(text: string): void },
) {
  if (firstUnsatisfiedRoundId) page.pointAt(firstUnsatisfiedRoundId)
  if (blockReason === 'amountShort') page.toast(`还差 ￥${shortAmountYuan}，才可加入购物车`)
  if (blockReason === 'countShort') page.toast('请选择餐品')
}
