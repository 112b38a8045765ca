/*
 * Draws the toggle for a section's restocking products and tracks both its appearance and its
 * taps. The parent owns the state, so a tap just asks for the opposite value.
 */
import { useEffect } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { ELEMENT_HEIGHTS } from '@/qv/common-components/menu-list/constants'

interface MenuSoldOutMoreProps {
  isShowAll?: boolean
  onShowMoreSoldOut(show: boolean): void
}

/** Shows and hides the products of a section that are being restocked. */
export function MenuSoldOutMore({ isShowAll = false, onShowMoreSoldOut }: MenuSoldOutMoreProps) {
  // One name serves the exposure and the tap, and it follows the state now shown: folded gives
  // menu_restockedproducts, unfolded the one ending in retract.
  const event = isShowAll ? 'menu_restockedproductsretract' : 'menu_restockedproducts'
  // Runs on mounting and again when the name changes, so folding or unfolding counts as a new
  // exposure while other renders do not.
  useEffect(() => commonComponentsTracker.onEvent(event, { eventType: 'onExposeEvent' }), [event])
  return (
    <Pressable
      role="button"
      aria-expanded={isShowAll}
      style={styles.button}
      onPress={() => {
        // Sent before the parent is told, with the name that belongs to the button as the customer
        // saw it.
        commonComponentsTracker.onEvent(event, { eventType: 'onClickEvent' })
        onShowMoreSoldOut(!isShowAll)
      }}
    >
      <Text style={styles.text}>{`${isShowAll ? '收起' : '查看'}补货中产品`}</Text>
      <QVIcon type={isShowAll ? 'arrow-up' : 'arrow-down'} size={24} color="#888" />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(4),
    height: rpx(ELEMENT_HEIGHTS.SOLD_OUT_MORE),
  },
  text: { fontSize: rpx(22), fontWeight: '500', color: '#888' },
})
