/*
 * Shows the list of chosen dishes as a sheet that slides up over a mask, grouped by round. The
 * page state says whether the sheet should be open, while local state keeps it mounted until its
 * closing motion has ended. Opening therefore takes effect at once, but unmounting waits for the
 * callback from the transition. Everything pressed inside goes back to the page logic, which
 * closes the sheet by changing the state.
 */
import { useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useTransition } from '@/platform/motion'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { AI, type MealState } from '@/qv/product-detail/meal/mealState'
import type { SetMealPageLogic } from '@/qv/product-detail/meal/SetMealPageLogic'
import { countIn, isShort } from '@/qv/product-detail/model/meal/limits'
import { FormulaBar } from './FormulaBar'
import { MissingRow, ReviewRow } from './ReviewRow'

interface ReviewLayerProps {
  page: SetMealPageLogic
  state: MealState
}

/** The chosen dishes, over the page but not over its footer: the set meal can be added from here. */
export function ReviewLayer(props: ReviewLayerProps) {
  const { isReviewOpen } = props.state
  // Lags behind isReviewOpen when closing: the flag turns false first, and this one follows after
  // the motion.
  const [isDrawn, setDrawn] = useState(false)
  // Counts finished closings and serves as the sheet's key, so each opening after a closing mounts
  // a fresh sheet.
  const [goings, setGoings] = useState(0)
  // Setting state during render makes React render again before it goes on to the children. The
  // check on isDrawn ends this after one extra pass.
  if (isReviewOpen && !isDrawn) setDrawn(true)
  // If the review was reopened during the way out, isReviewOpen is already true here. The next
  // render then sets isDrawn again, and the raised count, say from 0 to 1, forces a new sheet
  // instead of reusing the one that has slid away.
  function onGone() {
    setDrawn(false)
    setGoings(goings + 1)
  }
  // A sheet that is opened again on its way out comes back once it has gone.
  return isDrawn && <Sheet key={goings} {...props} onGone={onGone} />
}

/**
 * Rounds below their minimum get an extra row after their dishes. The empty text needs both a
 * total count of zero and no such round, because those rows already say what to choose.
 */
function Sheet({ page, state, onGone }: ReviewLayerProps & { onGone(): void }) {
  const { selectedRoundList, isHasAI, footer, isReviewOpen } = state
  const mask = useRef<View>(null)
  const sheet = useRef<View>(null)
  // Shared by both transitions, so the mask fades in the same 250 ms that the sheet slides.
  const motion = { duration: 250, closed: !isReviewOpen }
  useTransition(mask, { ...motion, away: { opacity: 0 } })
  // Only this transition carries onGone, so the layer is unmounted once and not once for each of
  // the two nodes.
  useTransition(sheet, { ...motion, away: { transform: 'translateY(100%)' }, onGone })
  // Decides between restoring and clearing the recommendation. The button below also relies on the
  // order of the AI values: states lower than CLEARED show no button.
  const isCleared = isHasAI === AI.CLEARED
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <Pressable
        ref={mask}
        aria-hidden
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, styles.mask]}
        onPress={page.closeReview}
      />
      <View ref={sheet} role="dialog" aria-label="已选餐品" style={styles.sheet}>
        <FormulaBar formula={footer.layerFormula} />
        <View style={styles.head}>
          <Text style={styles.title}>已选餐品</Text>
          {isHasAI >= AI.CLEARED && (
            <Pressable
              role="button"
              style={styles.button}
              onPress={() => page.onAiDelReset(isCleared ? 'reset' : 'delete')}
            >
              <Text style={styles.action}>{isCleared ? '恢复推荐' : '清空推荐'}</Text>
            </Pressable>
          )}
          <Pressable role="button" aria-label="关闭" style={styles.button} onPress={page.closeReview}>
            <QVIcon type="close" size={48} color="#888888" />
          </Pressable>
        </View>
        <ScrollView showsVerticalScrollIndicator={false}>
          {selectedRoundList.map((round) => (
            <View key={round.id}>
              {round.itemList.map((entry, index) => (
                <ReviewRow key={`${entry.linkId}-${index}`} page={page} entry={entry} roundId={round.id} />
              ))}
              {isShort(round) && <MissingRow page={page} round={round} />}
            </View>
          ))}
          {countIn(selectedRoundList) === 0 && !selectedRoundList.some(isShort) && (
            <Text style={styles.empty}>还未加购餐品，请您进行选择</Text>
          )}
        </ScrollView>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { justifyContent: 'flex-end', overflow: 'hidden', zIndex: 20 },
  mask: { backgroundColor: colors.mask },
  sheet: {
    maxHeight: '76%',
    overflow: 'hidden',
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(96),
    paddingLeft: rpx(32),
    paddingRight: rpx(8),
  },
  title: { flex: 1, fontSize: rpx(32), fontWeight: '600', color: '#111111' },
  button: { padding: rpx(16) },
  action: { fontSize: rpx(24), color: colors.kitRed },
  empty: { padding: rpx(96), fontSize: rpx(26), textAlign: 'center', color: colors.textFaint },
})
