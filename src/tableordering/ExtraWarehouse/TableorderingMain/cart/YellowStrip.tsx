import { parseTipTemplate } from '@table/state/offers/tipTemplate'
import { vGoldBar } from '@table/state/offers/vjinSlice'
import { askForOrder } from '@table/state/orders/askForOrder'
import { paidPart } from '@table/state/orders/promotions'
import { orderActions } from '@table/state/orders/slice'
import { isLevelTipUsable } from '@table/state/orders/tips'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { cartBarHeight, yellowStripHeight } from './cartGeometry'
import { isMoreAhead, orderOffersText } from './yellowStripText'

/** Numbers stand out from the words around them. */
const marked = (text: string) =>
  text.split(/(\d+(?:\.\d+)?)/).map((content, place) => ({ content, isNumber: place % 2 === 1 }))

interface YellowStripProps {
  /** The panel stands on it. */
  isJoined: boolean
  /** Another layer is about to open. */
  onLeave(): void
}

/** The band above the bar: what V-gold can take off, and from the first dish on what a little more would bring. */
export function YellowStrip({ isJoined, onLeave }: YellowStripProps) {
  const levelTip = useAppSelector(({ orders }) => orders.menuCartLevelTip)
  const offers = useAppSelector(() => orderOffersText())
  const isOfferAhead = useAppSelector(() => isMoreAhead())
  const vGold = useAppSelector(({ vjin }) => vGoldBar(vjin))
  const hasBubble = useAppSelector(({ coupon }) => Boolean(coupon.receiveCoupon.pendingCount))
  const hasDishes = useAppSelector(({ orders }) => Boolean(orders.order?.items.length))
  const isPaidInPart = useAppSelector(({ orders }) => paidPart(orders.order ?? {}) > 0)
  const isAboutLevel = isLevelTipUsable(levelTip)
  const band = [styles.band, !isJoined && styles.rounded, hasBubble && styles.besideBubble]
  // Then the bill stays as it is.
  if (isPaidInPart) return null
  if (vGold.length > 0)
    return (
      <View style={band}>
        <Told offers={[vGold.map((content, place) => ({ content, isNumber: place % 2 === 1 }))]} />
      </View>
    )
  if (!hasDishes || !(isAboutLevel || offers)) return null

  const told = isAboutLevel
    ? [
        parseTipTemplate(levelTip.tip || levelTip.tabTip, levelTip.labelList ?? levelTip.tabLabelList).map(
          ({ type, content }) => ({ content, isNumber: type === 'number' }),
        ),
      ]
    : offers.split('、').map((offer, place) => marked(place === 0 ? offer : `、${offer}`))
  function openSuggestions() {
    onLeave()
    // Mates may have chosen since: the total is to be that for which something is missing.
    askForOrder().catch((error) => console.warn('openSuggestions', error))
    store.dispatch(orderActions.showSelectOrder(true))
  }
  return (
    <ExView
      style={band}
      onExposure={() => newOnEvent('menu_yellowtips', { type: isAboutLevel ? 1 : 2 }, 'onExposeEvent')}
    >
      {isAboutLevel && levelTip.levelRemind && <Text style={styles.tag}>{levelTip.levelRemind}</Text>}
      <Told offers={told} />
      {(isAboutLevel || isOfferAhead) && (
        <Pressable accessibilityRole="button" style={styles.action} onPress={openSuggestions}>
          <Text style={styles.actionText}>去凑单</Text>
        </Pressable>
      )}
    </ExView>
  )
}

const Told = ({ offers }: { offers: { content: string; isNumber: boolean }[][] }) => (
  <View style={styles.line}>
    {offers.map((parts, offer) => (
      <Text key={offer} numberOfLines={1} style={styles.text}>
        {parts.map(({ content, isNumber }, place) => (
          <Text key={place} style={isNumber && styles.number}>
            {content}
          </Text>
        ))}
      </Text>
    ))}
  </View>
)

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: cartBarHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(6),
    height: yellowStripHeight,
    paddingHorizontal: ypx(12),
    backgroundColor: '#FDEDCF',
  },
  rounded: { borderTopLeftRadius: ypx(12), borderTopRightRadius: ypx(12) },
  besideBubble: { paddingLeft: ypx(86) },
  // An offer that has no room any more goes to the next line, which is not seen: none is cut within an amount.
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    flexShrink: 1,
    justifyContent: 'center',
    height: ypx(16),
    overflow: 'hidden',
  },
  text: { maxWidth: '100%', fontSize: ypx(12), lineHeight: ypx(16), color: '#333333' },
  number: { fontWeight: '600', color: colors.kitRed },
  tag: {
    paddingHorizontal: ypx(4),
    borderRadius: ypx(3),
    backgroundColor: '#462800',
    fontSize: ypx(10),
    lineHeight: ypx(15),
    color: '#FAD7A0',
  },
  action: {
    justifyContent: 'center',
    height: ypx(20),
    paddingHorizontal: ypx(8),
    borderWidth: 1,
    borderRadius: ypx(10),
    borderColor: colors.kitRed,
  },
  actionText: { fontSize: ypx(11), color: colors.kitRed },
})
