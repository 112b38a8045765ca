import {
  type ReactNode,
  useCallback,
  useEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react'
import { StyleSheet, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { rpx } from '@/common/base-core/metrics'
import { useLatest } from '@/platform/useLatest'
import {
  HEIGHT,
  MEAL_CONST,
  PRIME_CARDS,
  SAFE_BOTTOM_HEIGHT,
  SET_MEAL_LAYER_FOOTER_INNER_HEIGHT,
} from '@/qv/common-components/common/commonComponentsConstants'
import { type FlyPointHandle, QVFlyPoint } from '@/qv/common-components/common/fly-point/QVFlyPoint'
import { ModalTip, type ModalTipHandle } from '@/qv/common-components/common/modal-layer/ModalTip'
import { ComboViewHost } from '@/qv/product-detail/customise/ComboViewHost'
import { countIn } from '@/qv/product-detail/model/meal/limits'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import { SingleProductLayer } from '@/qv/product-detail/single-layer/SingleProductLayer'
import type { ComboViewHandle, SingleLayerHandle } from '@/qv/product-detail/state/jumps'
import type { MealParams } from '@/qv/product-detail/state/openParams'
import { getDiscountLevelData } from './levels'
import type { MealState } from './mealState'
import { MealFooter } from './parts/MealFooter'
import { MealSectionList } from './parts/MealSectionList'
import { MealTray } from './parts/MealTray'
import { ReviewLayer } from './parts/ReviewLayer'
import { RoundBar } from './parts/RoundBar'
import { type MealScreen, SetMealPageLogic } from './SetMealPageLogic'
import { sectionsOf } from './sections'
import { isPricedByCount } from './selection'
import { useMealScroll } from './useMealScroll'

interface MealComposerProps {
  params: MealParams
  detailInfo: ProductDetail
  header: ReactNode
  /** The customer's way back. */
  onClose(): void
  /** Tells whether there is something to lose. */
  onChoice(has: boolean): void
  /** The set meal has been handed to the opener. */
  onDone(): void
}

const footerCart = {
  x: rpx(60),
  y: HEIGHT - SAFE_BOTTOM_HEIGHT - rpx(SET_MEAL_LAYER_FOOTER_INNER_HEIGHT) / 2,
}

function memberTipOf(
  { brand, isShowTips, noLogin }: MealParams,
  { primeLabelPrice, primeBtnName }: ProductDetail,
) {
  const isShown = Number(primeLabelPrice) > 0 && (brand === 'qvpto' ? isShowTips : noLogin)
  return isShown ? `登录后可享${primeBtnName || PRIME_CARDS.OLD}价¥${primeLabelPrice}起` : undefined
}

function showsPlate(state: MealState): boolean {
  if (isPricedByCount(state.detailInfo)) return false
  return isSuperMeal(state.detailInfo)
    ? state.selectedMeals.length > 0
    : getDiscountLevelData(state).levelProducts > 1
}

const askToSignIn = (tip: ModalTipHandle | null) =>
  new Promise<boolean>((answer) =>
    tip?.openAction({
      titleArr: ['注册/登录提醒'],
      descArr: ['注册/登录会员，参加活动优惠'],
      btnArr: [
        { text: '再想想', handler: () => answer(false) },
        { text: '注册/登录', handler: () => answer(true) },
      ],
    }),
  )

/** The page of a set meal whose detail is there. */
export function MealComposer(props: MealComposerProps) {
  const { params, detailInfo, header, onClose, onChoice, onDone } = props
  const [page] = useState(() => new SetMealPageLogic(params, detailInfo))
  const state = useSyncExternalStore(page.draft.subscribe, page.draft.getState)
  const { mealList, selectedRoundList } = state
  const sections = useMemo(() => sectionsOf(mealList, selectedRoundList), [mealList, selectedRoundList])
  const tip = memberTipOf(params, detailInfo)
  const scroll = useMealScroll(sections, tip ? rpx(MEAL_CONST.MEAL_NO_LOGIN_HEIGHT) : 0)
  const plateShow = showsPlate(state)

  const flyPoint = useRef<FlyPointHandle>(null)
  const comboView = useRef<ComboViewHandle>(null)
  const singleLayer = useRef<SingleLayerHandle>(null)
  const modalTip = useRef<ModalTipHandle>(null)
  const latest = useLatest({ scroll, onDone })
  const hasChosen = page.draft.isTouched && countIn(selectedRoundList) > 0
  useEffect(() => onChoice(hasChosen), [onChoice, hasChosen])
  const jump = useCallback<MealScreen['scrollToRoundChoice']>(
    (target) => latest.current.scroll.scrollToRoundChoice(target),
    [],
  )
  useEffect(
    () =>
      page.init({
        scrollToRoundChoice: jump,
        animationPlayRunning: (roundId) => latest.current.scroll.animationPlayRunning(roundId),
        triggerMergeGroupFlash: (groupId) => latest.current.scroll.triggerMergeGroupFlash(groupId),
        fly: ({ pageX: x, pageY: y }, image) => flyPoint.current?.start({ x, y, image }, footerCart),
        comboView: () => comboView.current,
        singleLayer: () => singleLayer.current,
        askToSignIn: () => askToSignIn(modalTip.current),
        leave: () => latest.current.onDone(),
      }),
    [page, jump],
  )
  // Most dishes go through the popup's rules without it being seen; the first tap must not wait for them.
  useEffect(() => void import('@/qv/product-detail/customise/openCombo').catch(console.warn), [])
  useBackAction(true, state.isReviewOpen ? page.closeReview : onClose)

  return (
    <>
      <View style={styles.fill}>
        {header}
        {mealList.length > 1 && (
          <RoundBar
            selectedRoundList={selectedRoundList}
            currentRoundIndex={scroll.roundIndex}
            flashRoundId={scroll.flashRoundId}
            track={page.track}
            onJump={jump}
          />
        )}
        <View style={styles.fill} onLayout={scroll.onSectionListLayout}>
          <MealSectionList
            page={page}
            state={state}
            sections={sections}
            scroll={scroll}
            tip={tip}
            hasCartPlate={plateShow}
          />
        </View>
        <MealTray page={page} params={params} state={state} scroll={scroll} plateShow={plateShow} />
        <ReviewLayer page={page} state={state} />
      </View>
      <MealFooter page={page} state={state} />
      <ComboViewHost ref={comboView} />
      <SingleProductLayer ref={singleLayer} />
      <QVFlyPoint ref={flyPoint} />
      <ModalTip ref={modalTip} />
    </>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
