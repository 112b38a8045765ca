/*
 * Draws the checkout bar of the set meal page: the chosen count on the left, the offer on the
 * right. MealFooter passes on the footer state and keeps none of its own. The offer takes one of
 * two shapes: prices with one add button, or two halves when a card can be bought along. Taps go
 * to the page logic, where onConfirm learns from its options which way the customer chose.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import {
  SAFE_BOTTOM_HEIGHT,
  SET_MEAL_LAYER_FOOTER_INNER_HEIGHT,
} from '@/qv/common-components/common/commonComponentsConstants'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { countTextOf, type FooterState } from '@/qv/product-detail/meal/footer'
import { toast } from '@/qv/product-detail/meal/MealDraft'
import type { MealState } from '@/qv/product-detail/meal/mealState'
import type { SetMealPageLogic } from '@/qv/product-detail/meal/SetMealPageLogic'

interface Props {
  page: SetMealPageLogic
  footer: FooterState
}

export function MealFooter({ page, state }: { page: SetMealPageLogic; state: MealState }) {
  const { footer, superMealPriceStatus } = state
  // 'failed-stale' counts as unconfirmed just like 'pending', so the offer stays dimmed and the
  // bar busy after a failed price too. The dimming changes the look only; the buttons keep their
  // handlers.
  const isUnconfirmed = superMealPriceStatus !== 'confirmed'
  return (
    <View role="toolbar" aria-label="套餐结算" aria-busy={isUnconfirmed} style={styles.footer}>
      <ChosenBlock page={page} countText={countTextOf(state)} />
      <View style={[styles.offer, isUnconfirmed && styles.unconfirmed]}>
        {footer.cardOffer ? (
          <CardHalves page={page} footer={footer} />
        ) : (
          <>
            <Prices footer={footer} />
            <AddButton page={page} footer={footer} />
          </>
        )}
      </View>
    </View>
  )
}

/**
 * An empty countText decides everything here: grey icon, no count, the label 请选餐品, and a toast in
 * place of the review. A text such as "0/3" is not empty, so a plain set meal opens the review
 * even before the first choice.
 */
function ChosenBlock({ page, countText }: { page: SetMealPageLogic; countText: string }) {
  const color = ThemeColorManager.getPrimaryColor()
  return (
    <Pressable
      role="button"
      style={styles.chosen}
      onPress={() => (countText ? page.onReview() : toast('还未加购餐品，请您进行选择'))}
    >
      <Svg width={rpx(72)} height={rpx(72)} viewBox="0 0 36 36">
        <circle cx="18" cy="18" r="18" fill={countText ? color : '#BBBBBB'} />
        <path
          d="M9.5 22a8.5 8.5 0 0 1 17 0zM8 25.5h20M18 11v2"
          fill="none"
          stroke="#fff"
          strokeWidth="1.8"
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Svg>
      <View>
        {countText !== '' && <Text style={styles.count}>{countText}</Text>}
        <Text style={styles.label}>{countText ? '查看已选' : '请选餐品'}</Text>
      </View>
    </Pressable>
  )
}

/**
 * True from three digits before the point with exactly two after it: "128.50" is long, "99.50" and
 * "128" are not. A missing price becomes an empty string and is not long.
 */
const isLong = (yuan = '') => /^\d{3,}\.\d\d$/.test(yuan)

function Prices({ footer: { shownPrice, struckPrice, yellowTipText } }: Pick<Props, 'footer'>) {
  // Both prices have to be long before the type shrinks, so a price without a struck one beside it
  // keeps its full size.
  const scale = isLong(shownPrice) && isLong(struckPrice)
  return (
    <View style={styles.prices}>
      <View style={styles.priceRow}>
        <Text style={[styles.price, scale && styles.smallPrice]}>
          <Text style={styles.sign}>¥ </Text>
          {shownPrice}
        </Text>
        {struckPrice && <Text style={styles.struck}>¥{struckPrice}</Text>}
      </View>
      {yellowTipText !== '' && <Text style={styles.tip}>{yellowTipText}</Text>}
    </View>
  )
}

/**
 * A button with btnTitleTop is drawn as two lines, otherwise btnName stands alone. The two-line
 * form has no disabled property: button.disabled just greys it, and a tap still reaches onConfirm.
 * The exposure is reported from the ExView around both forms, so it does not depend on which is
 * drawn.
 */
function AddButton({ page, footer: { button } }: Props) {
  const add = () => page.onConfirm({ usePrimeCard: true })
  const color = { backgroundColor: button.disabled ? colors.disabled : ThemeColorManager.getPrimaryColor() }
  return (
    <ExView expInfo={page.track.addExposure()} threshold={0.5}>
      {button.btnTitleTop ? (
        <Pressable role="button" style={[styles.button, color]} onPress={add}>
          <Text style={styles.buttonTop}>{button.btnTitleTop}</Text>
          <Text style={styles.small}>{button.btnTitleBottom}</Text>
        </Pressable>
      ) : (
        <QVButton
          title={button.btnName}
          disabled={button.disabled}
          onDisabledClick
          style={[styles.button, color]}
          textStyle={styles.buttonText}
          onClick={add}
        />
      )}
    </ExView>
  )
}

/** At the plain price, or with the membership card bought along. */
function CardHalves({ page, footer: { button, shownPrice, struckPrice, cardOffer } }: Props) {
  // Both halves share this disabled flag, which changes their colours but not their handlers, so
  // onConfirm is called for an unfinished choice as well. The left half passes usePrimeCard false;
  // the right one adds needPushCard to it.
  const { disabled, btnName } = button
  // One element serves both halves, so the same struck price stands beside the plain and the card
  // price.
  const struck = struckPrice && <Text style={[styles.struck, styles.onDark]}> ¥{struckPrice}</Text>
  // False when disabled; React Native skips false entries in a style array, so the text falls back
  // to the surface colour.
  const gold = !disabled && styles.gold
  return (
    <View style={styles.halves}>
      <Pressable
        role="button"
        style={[
          styles.half,
          { backgroundColor: disabled ? colors.disabled : ThemeColorManager.getPrimaryColor() },
        ]}
        onPress={() => page.onConfirm({ usePrimeCard: false })}
      >
        <Text style={styles.buttonTop}>
          ¥{shownPrice}
          {struck}
        </Text>
        <Text style={styles.small}>{btnName}</Text>
      </Pressable>
      <Pressable
        role="button"
        style={[styles.half, { backgroundColor: disabled ? '#616161' : '#2B2622' }]}
        onPress={() => page.onConfirm({ needPushCard: true, usePrimeCard: false })}
      >
        <Text style={[styles.buttonTop, gold]}>
          ¥{cardOffer?.price}
          {struck}
        </Text>
        <Text style={[styles.small, gold]}>{cardOffer?.name}专享</Text>
      </Pressable>
    </View>
  )
}

/**
 * The footer's height includes SAFE_BOTTOM_HEIGHT because the padding of the same size takes it
 * away again; changing just one of the two would squeeze or stretch the row.
 */
const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row',
    height: rpx(SET_MEAL_LAYER_FOOTER_INNER_HEIGHT) + SAFE_BOTTOM_HEIGHT,
    paddingBottom: SAFE_BOTTOM_HEIGHT,
    paddingHorizontal: rpx(24),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
    backgroundColor: colors.surface,
  },
  chosen: { flexDirection: 'row', alignItems: 'center', gap: rpx(12), paddingRight: rpx(8) },
  count: { fontSize: rpx(28), lineHeight: rpx(36), fontWeight: '600', color: '#111111' },
  label: { fontSize: rpx(22), lineHeight: rpx(30), color: colors.textSoft },
  offer: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: rpx(16) },
  // Most live prices come before this is seen.
  unconfirmed: {
    opacity: 0.5,
    transitionProperty: 'opacity',
    transitionDuration: '150ms',
    transitionDelay: '200ms',
  },
  prices: { alignItems: 'flex-end' },
  priceRow: { flexDirection: 'row', alignItems: 'baseline', gap: rpx(6) },
  price: { fontSize: rpx(40), lineHeight: rpx(48), fontWeight: '600', color: '#111111' },
  smallPrice: { fontSize: rpx(28) },
  sign: { fontSize: rpx(24) },
  struck: { fontSize: rpx(22), fontWeight: '400', color: '#888888', textDecorationLine: 'line-through' },
  tip: { fontSize: rpx(20), lineHeight: rpx(28), color: colors.kitRed },
  button: {
    width: rpx(210),
    height: rpx(80),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(40),
  },
  buttonText: { fontSize: rpx(30) },
  buttonTop: { fontSize: rpx(28), lineHeight: rpx(36), fontWeight: '600', color: colors.surface },
  small: { fontSize: rpx(20), lineHeight: rpx(28), color: colors.surface },
  halves: { flexDirection: 'row', height: rpx(80), borderRadius: rpx(40), overflow: 'hidden' },
  half: { width: rpx(240), alignItems: 'center', justifyContent: 'center' },
  onDark: { color: 'rgba(255, 255, 255, 0.7)' },
  gold: { color: '#FAD7A0' },
})
