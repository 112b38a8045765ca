/*
 * Stacks what lies over the end of the meal list: a fade, the recommendation picture, the bubble
 * for add-ons, the panel with formula and plate, and the discount prompt. MealState supplies the
 * contents, while the scroll object decides what is hidden at the moment. The prompt is for plain
 * set meals; promotions speak through the formula bar instead.
 */
import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'
import { AI, type MealState } from '@/qv/product-detail/meal/mealState'
import type { SetMealPageLogic } from '@/qv/product-detail/meal/SetMealPageLogic'
import type { MealScroll } from '@/qv/product-detail/meal/useMealScroll'
import {
  getRoundBubbleHighlightText,
  getRoundBubbleImageUrl,
  isPromoRoundMaxed,
} from '@/qv/product-detail/model/meal/promotion'
import { isAttachRound, isSuperMeal } from '@/qv/product-detail/model/roundKinds'
import type { MealParams } from '@/qv/product-detail/state/openParams'
import { FormulaBar } from './FormulaBar'
import { MealPrompt } from './MealPrompt'
import { PlatePreview } from './PlatePreview'
import { RoundBubble } from './RoundBubble'
import { useAiPicture } from './useAiPicture'

interface MealTrayProps {
  page: SetMealPageLogic
  params: MealParams
  state: MealState
  scroll: MealScroll
  /**
   * Also picks the picture: mealAIGif.h with the plate, mealAIGif.l without it.
   */
  plateShow: boolean
}

/** What floats over the foot of the list. It makes way while the customer scrolls. */
export function MealTray({ page, params, state, scroll, plateShow }: MealTrayProps) {
  const { detailInfo, selectedRoundList, superPromotion, selectedMeals, footer } = state
  // This asks about the draft's start rather than state.isHasAI, so later changes to the
  // selection's state do not switch the picture.
  const { mealAIGif, yellowPriceAnimating } = useAiPicture(params, page.draft.start.isHasAI === AI.PRESENT)
  // The first add-on round alone gets a bubble, and only while that round is out of view, not yet
  // maxed and has a picture.
  const addOns = selectedRoundList.find(isAttachRound)
  const bubblePicture = getRoundBubbleImageUrl(superPromotion, detailInfo)
  return (
    <View style={styles.tray}>
      <View style={styles.fade} />
      {mealAIGif && (
        <NetworkImage
          src={plateShow ? mealAIGif.h : mealAIGif.l}
          mode="widthFix"
          needDefaultImage={false}
          style={styles.aiPicture}
        />
      )}
      {scroll.isAddOnAway && addOns && !isPromoRoundMaxed(addOns) && bubblePicture && (
        <RoundBubble
          imageUrl={bubblePicture}
          textHighlight={getRoundBubbleHighlightText(addOns)}
          onPress={() => page.pointAt(addOns.id)}
        />
      )}
      <View style={[styles.panel, scroll.hidesPlate && styles.away]}>
        <FormulaBar formula={footer.plateFormula} isAnimating={yellowPriceAnimating} />
        {plateShow && <PlatePreview page={page} selectedMeals={selectedMeals} brand={params.brand} />}
      </View>
      {!isSuperMeal(detailInfo) && !scroll.hidesPrompt && <MealPrompt state={state} />}
    </View>
  )
}

/**
 * The tray covers part of the list, so box-none lets touches between its children through, and the
 * fade and picture take none themselves. The hidden panel keeps its space and, through visibility,
 * takes no taps; as visibility is in the transition too, the panel stays visible until its fade
 * has ended.
 */
const styles = StyleSheet.create({
  tray: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  fade: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: rpx(146),
    pointerEvents: 'none',
    backgroundImage: 'linear-gradient(rgba(255, 255, 255, 0), #FFFFFF)',
  },
  aiPicture: { position: 'absolute', bottom: 0, width: '100%', zIndex: 1, pointerEvents: 'none' },
  panel: {
    overflow: 'hidden',
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
    boxShadow: '0 -2px 10px rgba(0, 0, 0, 0.08)',
    ...transition('opacity, visibility', 200),
  },
  away: { opacity: 0, visibility: 'hidden' },
})
