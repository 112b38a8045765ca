/*
 * Draws a card with a title, a three-part subtitle, a row of dots for the points collected and,
 * unless switched off, a button. The texts and counts come ready-made in the shape that
 * parseOrderPointProgressResponse returns; here the counts are just bounded again so that the dots
 * fit. Seeing the card and pressing its button are tracked with the same params, built once per
 * render. The card keeps no state, and what a press leads to is up to onButtonClick.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { env } from '@/common/base-core/env'
import { isIOS, rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { exposureOf } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import {
  buildPointsTrackParams,
  countOf,
  OPA_DEFAULT_BUTTON_TEXT,
  type OrderPointsActivity,
} from './orderPointsActivityUtils'

/**
 * Limits the row of dots, not the points themselves: a total of 12 draws 10 dots.
 */
const OPA_MAX_TOTAL_POINTS = 10
/**
 * Half of this is the button's corner radius, which keeps its ends round at either height.
 */
const OPA_BUTTON_HEIGHT = isIOS ? 44 : 48
const OPA_COLOR = { accent: colors.kitRed, title: '#333333', subtitle: '#999999', dotBorder: '#D8D8D8' }

/**
 * Partial, so a caller may spread a parsed reply or give just a few fields; missing counts are
 * read as 0.
 */
interface QVOrderPointsActivityProps extends Partial<OrderPointsActivity> {
  showButton?: boolean
  onButtonClick?(): void
  containerStyle?: StyleProp<ViewStyle>
  trackOptions?: { bl?: string }
}

/** The points that an order has earned, and how many the gift still needs. */
export function QVOrderPointsActivity(props: QVOrderPointsActivityProps) {
  const { title, subtitleBefore, subtitleHighlight, subtitleAfter, trackOptions } = props
  // Defaults stand in for undefined alone, so an empty buttonText stays empty.
  const { buttonText = OPA_DEFAULT_BUTTON_TEXT, showButton = true } = props
  // countOf also turns missing, unreadable and negative totals into 0, so what follows can rely on
  // a number from 0 to 10.
  const total = countOf(props.totalPoints, OPA_MAX_TOTAL_POINTS)
  // The empty activity, with its blank title and no points, ends here and draws nothing. A title
  // alone or points alone are enough for a card.
  if (!title && total === 0) return null

  const params = buildPointsTrackParams(props)
  // The rule code falls back on an empty string too, which is what the parser gives when the reply
  // has none; bl falls back just on null or undefined.
  const options = {
    id: props.campaignRuleCode || 'order_points_activity',
    bl: trackOptions?.bl ?? env.configs.bl,
  }
  function redeem() {
    // The click is reported before the caller's handler runs, so it is counted even if that
    // handler leaves the page or throws.
    const event = { eventType: 'onClickEvent', params, options: trackOptions } as const
    commonComponentsTracker.onEvent('orderdetails_exchangegifts', event)
    props.onButtonClick?.()
  }
  // The double negations matter: a bare empty string would otherwise be rendered as a child of a
  // View, where React Native demands a Text. The completed count is capped by the already limited
  // total, so 12 of 12 points fill 10 of 10 dots.
  return (
    <ExView
      expInfo={exposureOf({ eventId: 'orderdetails_accumulatepoints', params, options })}
      style={[styles.card, props.containerStyle]}
    >
      <View style={styles.words}>
        {!!title && (
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        )}
        {!!(subtitleBefore || subtitleHighlight || subtitleAfter) && (
          <Text numberOfLines={1} style={styles.subtitle}>
            {subtitleBefore}
            <Text style={styles.highlight}>{subtitleHighlight}</Text>
            {subtitleAfter}
          </Text>
        )}
      </View>
      <OrderPointsDots totalPoints={total} completedPoints={countOf(props.completedPoints, total)} />
      {showButton && (
        <QVButton
          title={buttonText}
          style={[styles.button, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}
          textStyle={styles.buttonText}
          onClick={redeem}
        />
      )}
    </ExView>
  )
}

/**
 * Expects counts already bounded by the caller, with completedPoints no greater than totalPoints.
 */
function OrderPointsDots({ totalPoints, completedPoints }: { totalPoints: number; completedPoints: number }) {
  if (totalPoints === 0) return null
  // The accent colour steps in when the theme gives no primary colour.
  const color = ThemeColorManager.getPrimaryColor() || OPA_COLOR.accent
  const colorStyle = {
    selectedColor: color,
    selectedBorderColor: color,
    normalBorderColor: OPA_COLOR.dotBorder,
  }
  // One label speaks for the whole row. Dots fill from the left: with 3 completed, those at 0, 1
  // and 2 are selected. They have no identity beyond their place, so the index serves as key.
  return (
    <View role="img" aria-label={`已集${completedPoints}个积点，共需${totalPoints}个`} style={styles.dots}>
      {Array.from({ length: totalPoints }, (_, dot) => (
        <QVRadio key={dot} size={32} isSelected={dot < completedPoints} colorStyle={colorStyle} />
      ))}
    </View>
  )
}

/**
 * A minWidth of 0 lets the words shrink below their natural width, so a long title is cut short
 * instead of pushing the dots and button out.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(16),
    paddingVertical: rpx(24),
    paddingHorizontal: rpx(32),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  words: { flex: 1, minWidth: 0, gap: rpx(12) },
  title: { fontSize: rpx(28), lineHeight: rpx(34), fontWeight: '500', color: OPA_COLOR.title },
  subtitle: { fontSize: rpx(24), lineHeight: rpx(32), color: OPA_COLOR.subtitle },
  highlight: { fontWeight: '500', color: OPA_COLOR.accent },
  dots: { flexDirection: 'row', gap: rpx(8) },
  button: {
    width: 'auto',
    minWidth: rpx(128),
    height: rpx(OPA_BUTTON_HEIGHT),
    paddingHorizontal: rpx(24),
    borderRadius: rpx(OPA_BUTTON_HEIGHT / 2),
  },
  buttonText: { fontSize: rpx(26), fontWeight: '500', color: colors.surface },
})
