import { useEffect, useRef, useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { CashierVisit } from '@/common/cashier/CashierVisit'
import { shared } from '@/common/cashier/parts/look'
import { QuestionMark } from '@/common/cashier/parts/marks'
import { type CashierState, donationOf, isDonationFixed } from '@/common/cashier/state'
import { cashierTdsdk } from '@/common/cashier/tracking'
import { Svg } from '@/platform/components/Svg'
import { Unfolding } from '@/platform/components/Unfolding'
import { playSteps, transition } from '@/platform/motion'
import { donationChanged } from './choice'
import { DonationItem } from './DonationItem'
import type { DonationItems, DonationTile } from './donationService'

/** One wiggle: how far aside the card is after so many more milliseconds. */
const wiggle = [
  [-12, 45],
  [-16, 30],
  [-12, 30],
  [0, 45],
  [12, 45],
  [16, 30],
  [12, 45],
  [0, 30],
].map(([aside, duration]) => ({
  look: { transform: `translateX(${rpx(aside)}px)` },
  duration,
  easing: 'linear',
}))

interface DonationPanelProps {
  visit: CashierVisit
  state: CashierState
}

/** Asks for a small donation. There is no card for one in the order that none of the tiles stands for. */
export function DonationPanel({ visit, state }: DonationPanelProps) {
  const { donationShow, donationItems: offer, donationInfo } = state
  const { originalValue } = donationInfo
  const isComing = !offer && !originalValue && !state.hasOrnaments
  const hasTile = offer?.items.some(({ price }) => !originalValue || price === originalValue)
  if (!donationShow || !(isComing || hasTile)) return null
  return (
    <Unfolding>
      {offer ? <Card visit={visit} state={state} offer={offer} /> : <View style={styles.card} />}
    </Unfolding>
  )
}

/** Shows its banner, wiggles twice and turns over to the amounts. */
function Card({ visit, state, offer }: DonationPanelProps & { offer: DonationItems }) {
  const disabled = isDonationFixed(state)
  const donation = donationOf(state)
  const card = useRef<View>(null)
  const [isTurned, setTurned] = useState(disabled || !offer.banner)
  useEffect(() => {
    if (!isTurned)
      return playSteps(card.current, [...wiggle, ...wiggle], { delay: 300, onEnd: () => setTurned(true) })
  }, [isTurned])

  function choose({ path, price }: DonationTile) {
    cashierTdsdk.onEvent('cashier_mealtype_click', { icon: path })
    donationChanged(visit, price === donation ? 0 : price)
  }
  function openDonationPrivacy() {
    cashierTdsdk.onEvent('cashier_questionmark_click')
    if (!state.payLock) visit.set({ popup: { type: 'donation' } })
  }

  return (
    <View ref={card} style={styles.card}>
      {!disabled && (
        <View aria-hidden style={[styles.side, styles.front, isTurned && styles.frontTurned]}>
          <Image source={{ uri: offer.banner }} style={StyleSheet.absoluteFill} />
        </View>
      )}
      <View style={[styles.side, styles.back, !(isTurned || disabled) && styles.backAway]}>
        <View style={[shared.row, styles.head]}>
          <Svg width={ypx(15)} height={ypx(15)} viewBox="0 0 16 16" fill={colors.kitRed}>
            <path d="M8 14.5C3 11 1 8.3 1 5.5A3.7 3.7 0 0 1 8 3.9a3.7 3.7 0 0 1 7 1.6c0 2.8-2 5.5-7 9z" />
          </Svg>
          <Text numberOfLines={1} style={styles.title}>
            {offer.title}
          </Text>
          <Pressable role="link" style={[shared.row, styles.link]} onPress={openDonationPrivacy}>
            <QuestionMark size={12} />
            <Text style={styles.linkText}>捐一元用户协议</Text>
          </Pressable>
        </View>
        <View style={[shared.row, styles.tiles]}>
          {offer.items.map((item, place) => (
            <DonationItem
              key={place}
              item={item}
              showNum={offer.showNum}
              checked={item.price === donation}
              disabled={disabled}
              onPress={() => choose(item)}
            />
          ))}
        </View>
      </View>
    </View>
  )
}

const turned = (degrees: number) => ({ transform: `perspective(800px) rotateX(${degrees}deg)` })

const styles = StyleSheet.create({
  card: { alignSelf: 'center', width: ypx(352), height: ypx(116), marginBottom: ypx(12) },
  side: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    borderRadius: ypx(8),
    backgroundColor: colors.surface,
    overflow: 'hidden',
    backfaceVisibility: 'hidden',
    ...turned(0),
    ...transition('transform', 500),
  },
  front: { left: ypx(4), right: ypx(4), pointerEvents: 'none' },
  frontTurned: turned(180),
  back: { left: 0, right: 0, paddingHorizontal: ypx(12) },
  backAway: turned(-180),
  head: { height: ypx(36), paddingTop: ypx(4), gap: ypx(5) },
  title: { flex: 1, color: colors.text, fontSize: ypx(14), fontWeight: '500' },
  link: { alignSelf: 'stretch', gap: ypx(3) },
  linkText: { color: colors.textFaint, fontSize: ypx(11) },
  tiles: { height: ypx(80), paddingBottom: ypx(6), justifyContent: 'space-between' },
})
