/*
 * Shows the offers' lines in turn in a pill above the cart and opens the rules page on a tap. A
 * place in the list moves on by timer; once it has passed the end there is no line, and with it
 * neither a timer nor a pill. Lines and rules come from the store, the place is kept here.
 */
import { tablePages } from '@table/config/pages'
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { updateEventRuleContent } from '@/qv/product-detail/state/slice'
import { tipPicture } from './pictures'

/** In ms, for each line. */
const shownFor = 4000

/** The restaurant's offers, one after the other, once the menu stands; they lead to their rules. */
export default function PromotionTip({ isHidden }: { isHidden: boolean }) {
  const lines = useAppSelector(({ vjin }) => vjin.mmTips.messages)
  const rules = useAppSelector(({ misc }) => misc.menuContent?.eventDetails ?? '')
  const [place, setPlace] = useState(0)
  // Undefined both before the lines have loaded and after the last one: with three lines, place 3
  // is the end.
  const line = lines[place]
  // Runs whether or not the pill is hidden, so the turns go on behind isHidden and the diner may
  // come back to a later line.
  useEffect(() => {
    if (!line) return
    const timer = setTimeout(() => setPlace((current) => current + 1), shownFor)
    return () => clearTimeout(timer)
  }, [line])
  if (!line || isHidden) return null

  // '满减|||满50减5' gives the label '满减' and the text '满50减5'. Without the separator the whole line
  // is the label.
  const [label, text] = line.split('|||')
  function openRules() {
    // Jumps past the last line, so a tap ends the round and the pill is gone on return.
    setPlace(lines.length)
    // Put into the store before navigating, so the rules are there when the page opens.
    store.dispatch(updateEventRuleContent(rules))
    void nav.navigateTo(tablePages.activityRules)
  }
  return (
    <View style={styles.bar}>
      <Pressable accessibilityRole="button" style={styles.pill} onPress={openRules}>
        <CachedImage source={tipPicture} resizeMode="contain" style={styles.icon} />
        <Text style={styles.label}>{label}</Text>
        <Text numberOfLines={1} style={styles.text}>
          {text}
        </Text>
        <QVIcon type="arrow-right" size={24} color={colors.surface} />
      </Pressable>
    </View>
  )
}

/**
 * The bar spans the full width to centre the pill; 'box-none' lets taps beside the pill through to
 * the menu.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: ypx(135),
    left: 0,
    right: 0,
    zIndex: 10,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(6),
    minWidth: ypx(165),
    maxWidth: ypx(340),
    height: ypx(40),
    paddingLeft: ypx(8),
    paddingRight: ypx(12),
    borderRadius: ypx(21),
    backgroundColor: '#1e1e1e',
  },
  icon: { width: ypx(36.5), height: ypx(26) },
  label: { fontSize: ypx(13), color: colors.surface },
  text: { flexShrink: 1, fontSize: ypx(13), fontWeight: '600', color: '#fad7a0' },
})
