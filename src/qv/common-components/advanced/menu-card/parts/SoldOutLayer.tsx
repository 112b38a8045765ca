/*
 * Draws a pale veil with a label over a product card and, when the card's state asks for it, a
 * button. Nothing is kept here: getMenuCardState derives the texts and the choice from the card at
 * each render, and a press goes to the handler in the card's taps. The button is a sibling of the
 * veil and not its child, because the veil lets touches through and would make the button deaf
 * with it.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { getMenuCardState } from '@/qv/common-components/advanced/menu-card/menuCardState'
import {
  getInStockStoreTracking,
  getMenuExposureProps,
} from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { TouchArea } from '@/qv/common-components/common/TouchArea'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { type CardLook, pictureInset } from './cardLook'

/**
 * In design units: it still has to go through rpx, as the button's own style does.
 */
export const STORE_BUTTON_WIDTH = 144

/** Pales a sold-out product, and offers the stores that have it. */
export function SoldOutLayer({ card }: { card: CardLook }) {
  const { overlayText, showButton, buttonText } = getMenuCardState(card)
  const color = card.primaryColor
  // Stands last in the style array, so it overrides the vertical centring. The margin has to be
  // reset too, or the pill would sit 20 units above the 82. Without a reminder the value is falsy
  // and the array ignores it.
  const aboveReminder = card.item.arrivalReminder?.show && { top: rpx(82), marginTop: 0 }
  return (
    <>
      <View style={[StyleSheet.absoluteFill, styles.veil]}>
        <Text style={[styles.pill, { left: rpx(pictureInset(card) + 85) }, aboveReminder]}>
          {overlayText}
        </Text>
      </View>
      {showButton && (
        <ExView {...getMenuExposureProps(card, getInStockStoreTracking(card))} style={styles.corner}>
          <Pressable
            role="button"
            style={[styles.button, { borderColor: color }]}
            onPress={card.taps.onCardActionButton}
          >
            <TouchArea top={12} right={12} bottom={12} />
            <Text numberOfLines={1} style={[styles.buttonText, { color }]}>
              {buttonText}
            </Text>
          </Pressable>
        </ExView>
      )}
    </>
  )
}

/**
 * The pill's numbers hang together: the margin of -20 is half its line height, and the 85 added to
 * its left is (318 - 148) / 2, which centres it on the picture. In search that gives 24 + 85 =
 * 109.
 */
const styles = StyleSheet.create({
  veil: {
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
    pointerEvents: 'none',
  },
  pill: {
    position: 'absolute',
    top: '50%',
    marginTop: rpx(-20),
    width: rpx(148),
    borderRadius: rpx(28),
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    fontSize: rpx(22),
    lineHeight: rpx(40),
    textAlign: 'center',
    color: colors.surface,
  },
  corner: { position: 'absolute', right: rpx(24), bottom: rpx(24) },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: rpx(STORE_BUTTON_WIDTH),
    height: rpx(40),
    borderWidth: rpx(2),
    borderRadius: rpx(28),
    backgroundColor: colors.surface,
  },
  buttonText: { fontSize: rpx(20), fontWeight: '600' },
})
