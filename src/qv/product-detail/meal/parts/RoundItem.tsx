/*
 * Draws one dish of a round as a card with picture, name, tag, price, a control for the count and,
 * where it can be customised, a strip that shows how it is made. The parent supplies count, limits
 * and display mode. Presses go to the page logic and are tracked, and the new count returns
 * through the props. The control takes one of several forms depending on the dish's state: a plain
 * note, a single-choice circle or a stepper.
 */
import { memo, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { measureNode } from '@/platform/measure'
import { CardBgAnimate } from '@/qv/common-components/common/animation/CardBgAnimate'
import { MEAL_CONST } from '@/qv/common-components/common/commonComponentsConstants'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import { dishPriceOf } from '@/qv/product-detail/meal/dishPrice'
import type { SetMealPageLogic } from '@/qv/product-detail/meal/SetMealPageLogic'
import type { DisplayMode } from '@/qv/product-detail/model/displayMode'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { DishPriceText } from './DishPriceText'
import { DishStepper } from './DishStepper'

export interface RoundItemProps {
  page: SetMealPageLogic
  item: ProductDetail
  /** What is chosen of it, when all its copies are made alike: their extras are in its price. */
  entry?: ProductDetail
  mode: DisplayMode
  count: number
  /** How the chosen copies are made; absent when there is nothing to choose about them. */
  specs?: string
  /** The round takes one dish. */
  isOneOf: boolean
  /** The most that its count can be now; known only once it is chosen. */
  most?: number
  /**
   * Kept apart from the most allowed for this dish, because it is known even before the dish is
   * chosen.
   */
  isFull: boolean
  isHighlighted: boolean
}

/**
 * The purchase limit comes first, then the recommendation, then the dish's own label. An included
 * dish isn't shown as recommended, and a recommended number of 0 also falls through to the label.
 */
const tagOf = ({ isPresence, aiRecommendedNum, mergeSource, productLabel }: ProductDetail) =>
  mergeSource?.isFlexA ? '限购' : aiRecommendedNum && !isPresence ? '为你推荐' : productLabel

/**
 * Splits the tracking by dish type: SINGLE and MEAL_FIXED share one event, and all other types,
 * including a missing one, use the other.
 */
const plusEventOf = ({ productItemType }: ProductDetail) =>
  productItemType === 'SINGLE' || productItemType === 'MEAL_FIXED'
    ? 'setmeal_plus'
    : 'setmeal_variousnormsplus'

/** The card of one dish in a round. */
export const RoundItem = memo(function RoundItem(props: RoundItemProps) {
  // Specs has three cases: undefined hides the customise strip, an empty string shows it with the
  // standard wording, and other text is shown as it is.
  const { page, item, entry, mode, count, specs, isHighlighted } = props
  const tag = tagOf(item)
  // Fades the picture and the name only, so the note that gives the reason stays fully readable.
  const isDimmed = item.isSoldOut || item.isPromoLocked
  return (
    <CardBgAnimate isNeedAnimation={isHighlighted}>
      <View
        role="group"
        aria-label={item.nameCn}
        style={[styles.card, count > 0 && !item.isPresence && styles.chosen]}
      >
        <Pressable role="button" aria-label={`查看${item.nameCn}`} onPress={() => page.onShowDish(item)}>
          <QVNetImage
            src={item.imgUrlS}
            mode="aspectFit"
            style={[styles.picture, isDimmed && styles.dimmed]}
          />
          {Boolean(tag) && <Text style={styles.tag}>{tag}</Text>}
          <Text numberOfLines={2} style={[styles.name, isDimmed && styles.dimmed]}>
            {item.nameCn}
          </Text>
        </Pressable>
        <View style={styles.price}>
          <DishPriceText {...dishPriceOf(entry ?? item, mode)} />
        </View>
        <View style={styles.control}>
          <Control {...props} />
        </View>
        {specs !== undefined && (
          <Pressable
            role="button"
            aria-label={`定制${item.nameCn}`}
            style={styles.customise}
            onPress={() => {
              // Passes the dish without a copy, since the card stands for all copies at once,
              // unlike a single plate in the strip.
              page.onCustomise(item)
              page.track.dish('setmeal_customizemeal', item)
            }}
          >
            <Text numberOfLines={1} style={styles.specs}>
              {specs || '标准做法'}
            </Text>
            <Text style={styles.customiseText}>定制</Text>
          </Pressable>
        )}
      </View>
    </CardBgAnimate>
  )
})

/**
 * The early returns are ordered by priority: a dish that is both sold out and locked shows only
 * that it is sold out. Those four notes take no press, so the count can be changed only in the two
 * forms after them.
 */
function Control({ page, item, mode, count, isOneOf, most, isFull }: RoundItemProps) {
  // Declared before the early returns because hooks have to run in the same order on every render.
  const circle = useRef<View>(null)
  if (item.isSoldOut) return <Text style={styles.note}>已售罄</Text>
  if (item.isPromoLocked)
    return (
      <Text style={styles.note}>
        满{separateLightPrice(item.fullMoney)}元{mode === 'GIFT' ? '可得' : '可换购'}
      </Text>
    )
  if (item._isExtraGift_) return <Text style={[styles.note, styles.earned]}>已获赠</Text>
  if (item.isPresence) return <Text style={styles.note}>×{count}</Text>

  // Shared by the circle and the stepper, so lowering the count is tracked the same way in both.
  function reduce() {
    page.onMinus(item)
    page.track.dish('setmeal_reduce', item)
  }
  function pick() {
    // Measures the inner circle and not the pressable around it, whose area is much larger than
    // the visible mark.
    page.onPick(item, measureNode(circle.current))
    page.track.dish(plusEventOf(item), item)
  }
  // A second press on a chosen dish takes it away again, so unlike an ordinary radio button this
  // one can be cleared.
  if (isOneOf)
    return (
      <Pressable
        role="radio"
        aria-checked={count > 0}
        aria-label={item.nameCn}
        style={styles.circle}
        onPress={count > 0 ? reduce : pick}
      >
        <View ref={circle}>
          <QVRadio isSelected={count > 0} size={40} iconSize={32} colorStyle={circleColors} />
        </View>
      </Pressable>
    )
  // A typed count is passed on as a difference: going from 2 to 5 sends 3, and from 5 to 2 sends
  // -3. Typing is turned off for dishes that need a specification, since their copies have to go
  // through that choice.
  return (
    <DishStepper
      count={count}
      maxLimit={most}
      isFull={isFull}
      opensChoices={Boolean(item.isNeedDoSpecSelect)}
      textCanClick={!item.isNeedDoSpecSelect}
      onPlus={(from) => {
        // Hands on the origin that the stepper reports, in the same place where the circle passes
        // its own measurement.
        page.onPlus(item, { from })
        page.track.dish(plusEventOf(item), item)
      }}
      onMinus={reduce}
      onPressNum={({ currentCount, preCount }) => page.onPressNum(item, currentCount - preCount)}
    />
  )
}

/**
 * Kept outside the component so that the radio gets the same object on every render.
 */
const circleColors = { normalBorderColor: '#C4C4C4' }

/**
 * In the circle style the negative margins equal the paddings, -36 against 36 at the top and -12
 * against 12 elsewhere. The touch area grows while the mark stays in place, so each pair has to
 * change together.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: rpx(MEAL_CONST.MEAL_ITEM_HEIGHT),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
    overflow: 'hidden',
  },
  chosen: { borderColor: colors.kitRed },
  picture: { width: '100%', height: rpx(154), marginTop: rpx(6) },
  dimmed: { opacity: 0.4 },
  tag: {
    position: 'absolute',
    paddingHorizontal: rpx(10),
    borderBottomRightRadius: rpx(12),
    fontSize: rpx(20),
    lineHeight: rpx(32),
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
  name: {
    height: rpx(64),
    marginTop: rpx(8),
    marginHorizontal: rpx(12),
    fontSize: rpx(24),
    lineHeight: rpx(32),
    fontWeight: '500',
    color: '#111111',
  },
  price: { height: rpx(34), marginHorizontal: rpx(12) },
  control: { height: rpx(44), marginHorizontal: rpx(12), alignItems: 'flex-end', justifyContent: 'center' },
  // The whole foot of the card takes the tap.
  circle: {
    alignSelf: 'stretch',
    alignItems: 'flex-end',
    margin: rpx(-12),
    marginTop: rpx(-36),
    padding: rpx(12),
    paddingTop: rpx(36),
  },
  note: { fontSize: rpx(22), color: '#888888' },
  earned: { color: colors.kitRed },
  customise: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(6),
    height: rpx(MEAL_CONST.MEAL_ITEM_CUS),
    marginTop: rpx(12),
    paddingHorizontal: rpx(12),
    backgroundColor: '#FFF5F4',
  },
  specs: { flex: 1, fontSize: rpx(20), color: colors.textSoft },
  customiseText: { fontSize: rpx(22), fontWeight: '500', color: colors.kitRed },
})
