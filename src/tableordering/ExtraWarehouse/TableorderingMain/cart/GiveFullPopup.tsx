/*
 * Lets the diner pick one of the gifts the order has earned, in a sheet that slides over the page.
 * The popup keeps the pick to itself and sends it on confirming; then it reports through one of
 * two callbacks whether the order has a gift. The layer turns both into one way out: slide away,
 * hide, and go on to the next page unless the popup was opened just for choosing. Dropping a gift
 * the order already has is the exception, as that is sent at the tap.
 */
import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import { dealPrice } from '@table/menu/prices'
import { discountsState, type OfferedFood } from '@table/state/offers/discountsSlice'
import { selectGiveFullGift } from '@table/state/offers/promotions'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { sleep } from '@/common/base-core/utilities/async'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { chosenGift, discountCheck, hideGiveFull } from './giveFull'
import { declineGift, openNextPage } from './goToPay'
import { SlideUpLayer, slideTime } from './SlideUpLayer'

/** The choice over the page; from there the diner goes on, or stays. */
export default function GiveFullLayer() {
  // Filled through onRef by the sheet; the optional call in leave covers the time before that.
  const layer = useRef<{ close(): void }>(null)
  const { canUserPromition: earned, givefullPopupNojump: isAsked } = useAppSelector(
    ({ discounts }) => discounts,
  )
  // The lowest threshold is the one named in the title: with 5000 and 8000 it is 5000.
  const from = Math.min(...(earned?.items ?? []).map(({ satisfactionAmount = 0 }) => satisfactionAmount))
  const leave = useOneAtATime(async (isChosen: boolean) => {
    // Read from the state at the tap and before hideGiveFull, so nothing that happens during the
    // slide can change where this tap leads.
    const { givefullPopupNojump: stays } = discountsState()
    layer.current?.close()
    // Hiding at once would take the sheet off the page in the middle of its slide.
    await sleep(slideTime)
    hideGiveFull()
    if (stays) return
    // Noted before going on, so that the next page's opening finds the gift declined. The sheet's
    // onBack skips all this: it hides the sheet, declines nothing and goes nowhere.
    if (!isChosen) declineGift()
    await openNextPage()
  })
  return (
    <SlideUpLayer
      onRef={(handle) => {
        layer.current = handle
      }}
      onBack={hideGiveFull}
    >
      <GiveFullPopup
        title={`已满¥${yuan(from)}，选一份赠品`}
        buttonTextCancel={isAsked ? undefined : '不要赠品'}
        closeGiveFull={() => leave(false)}
        okGiveFull={() => leave(true)}
      />
    </SlideUpLayer>
  )
}

/**
 * An undefined text takes the default, which the layer relies on: it passes undefined while
 * givefullPopupNojump is set, and the button then reads '取消' instead of '不要赠品'.
 */
interface GiveFullPopupProps {
  title?: string
  buttonTextCancel?: string
  buttonTextOk?: string
  closeGiveFull?(): void
  /** The order has the gift. */
  okGiveFull?(): void
}

export function GiveFullPopup({
  title = '请选择优惠商品',
  buttonTextCancel = '取消',
  buttonTextOk = '确认',
  closeGiveFull = () => {},
  okGiveFull = () => {},
}: GiveFullPopupProps) {
  const gifts = useAppSelector(({ discounts }) => discounts.canUserPromition?.allGiveFull) ?? []
  // Follows the order, while chosen below takes it only as its starting value. The two differ as
  // soon as the diner picks something else.
  const inOrder = useAppSelector(({ orders }) => chosenGift(orders.order?.items)?.linkId)
  const [chosen, setChosen] = useState(inOrder)
  useEffect(() => Tdsdk.onEvent('window_page_load'), [])

  /** What the order has already is dropped by a tap on it. */
  const press = useOneAtATime(async (gift: OfferedFood, event: { stopPropagation(): void }) => {
    // Picking another gift changes only the mark; the order learns of it on confirm.
    if (gift.linkId !== chosen) return setChosen(gift.linkId)
    // A second tap on the marked gift clears it. If it isn't in the order yet, that is all; if it
    // is, discountCheck must succeed first, otherwise the mark stays.
    if (gift.linkId !== inOrder || (await discountCheck(gift, undefined, event))) setChosen(undefined)
  })
  const confirm = useOneAtATime(async () => {
    const gift = gifts.find(({ linkId }) => linkId === chosen)
    // Confirming with nothing marked, or with a gift no longer offered, counts as closing without
    // one.
    if (!gift) return closeGiveFull()
    // A gift already in the order isn't sent again. Another one must be accepted first; if it
    // isn't, the popup stays open with the mark in place.
    if (chosen === inOrder || (await selectGiveFullGift(gift))) okGiveFull()
  })

  // The cancel button calls closeGiveFull directly and so drops an unsent pick.
  return (
    <View style={styles.box}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <ScrollView style={styles.list} role="radiogroup" showsVerticalScrollIndicator={false}>
        {gifts.map((gift) => {
          const name = getSingleShowName(gift)
          return (
            <Pressable
              key={`${gift.code}_${gift.linkId}`}
              accessibilityRole="radio"
              accessibilityLabel={name}
              accessibilityState={{ checked: gift.linkId === chosen }}
              style={styles.gift}
              onPress={(event) => press(gift, event)}
            >
              <QVNetImage src={getMenuItemImageS(gift)} mode="aspectFill" style={styles.picture} />
              <View style={styles.texts}>
                <Text numberOfLines={2} style={styles.name}>
                  {name}
                </Text>
                <Text style={styles.price}>
                  ¥{dealPrice(gift.realPrice)}
                  {(gift.price ?? 0) > (gift.realPrice ?? 0) && (
                    <Text style={styles.former}> ¥{yuan(gift.price)}</Text>
                  )}
                </Text>
              </View>
              <QVRadio isSelected={gift.linkId === chosen} size={36} />
            </Pressable>
          )
        })}
      </ScrollView>
      <View style={styles.buttons}>
        <Pressable accessibilityRole="button" style={[styles.button, styles.pale]} onPress={closeGiveFull}>
          <Text style={styles.paleText}>{buttonTextCancel}</Text>
        </Pressable>
        <Pressable accessibilityRole="button" style={styles.button} onPress={confirm}>
          <Text style={styles.buttonText}>{buttonTextOk}</Text>
        </Pressable>
      </View>
    </View>
  )
}

/**
 * The box has a fixed height and the list takes what title and buttons leave, so a long list
 * scrolls and the buttons stay in view.
 */
const styles = StyleSheet.create({
  box: {
    width: ypx(287),
    height: ypx(410),
    borderRadius: ypx(16),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  title: {
    textAlign: 'center',
    lineHeight: ypx(54),
    fontSize: ypx(17),
    fontWeight: '600',
    color: colors.text,
  },
  list: { flex: 1, paddingHorizontal: ypx(16) },
  gift: { flexDirection: 'row', alignItems: 'center', gap: ypx(10), paddingVertical: ypx(8) },
  picture: { width: ypx(84), height: ypx(84), borderRadius: ypx(8), overflow: 'hidden' },
  texts: { flex: 1, gap: ypx(4) },
  name: { fontSize: ypx(14), lineHeight: ypx(19), color: colors.text },
  price: { fontSize: ypx(14), fontWeight: '600', color: colors.brand },
  former: {
    fontSize: ypx(11),
    fontWeight: '400',
    color: colors.textFaint,
    textDecorationLine: 'line-through',
  },
  buttons: { flexDirection: 'row', gap: ypx(12), padding: ypx(16) },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    height: ypx(40),
    borderRadius: ypx(20),
    backgroundColor: colors.brand,
  },
  pale: { backgroundColor: colors.page },
  buttonText: { fontSize: ypx(15), color: colors.surface },
  paleText: { fontSize: ypx(15), color: colors.textSoft },
})
