/*
 * Draws the paid cards on sale with the order and opens the agreement of one when asked. Choosing
 * a card and ticking its agreement go through `cardPurchase`, which changes the store, and the new
 * state comes back here through the selector. The reminders come from the parent as a prop: they
 * are handed to the cards and also decide whether the section scrolls into view.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { Unfolding } from '@/platform/components/Unfolding'
import { elementOf } from '@/platform/element'
import { useOneAtATime } from '@/platform/oneAtATime'
import { RuleSheet, type RuleSheetHandle, RuleText } from '@/qv/common-components/advanced/RuleSheet'
import { look } from '@/qv/common-components/business/bill/look'
import { PrimeView } from '@/qv/common-components/business/prime-view/PrimeView'
import { SCREEN } from '@/qv/ordering/core/constants'
import { fetchPrimeCardUserProtocol } from '@/qv/ordering/core/primeProtocol'
import type { CartInfo } from '@/qv/ordering/state/cart/slice'
import { toggleAgreement, togglePrimeCard } from './cardPurchase'

interface PrimeOfferProps {
  cart: CartInfo
  /**
   * Keyed by `primeCardId`, with true for a card whose agreement needs pointing at. An empty
   * object means no reminder.
   */
  isShowPrimeServiceTip: Record<string, boolean>
}

/** The paid cards that can be bought with the order, and their agreement. */
export function PrimeOffer({ cart, isShowPrimeServiceTip }: PrimeOfferProps) {
  const { onSalePrimes, checkedServiceCardIds } = useAppSelector((state) => state.cart_data.primeInfo)
  const [agreement, setAgreement] = useState<{ title?: string; value: string }>()
  const sheet = useRef<RuleSheetHandle>(null)
  const offer = useRef<View>(null)
  // Keeps the very object the page opened with. A ref ignores later values of the prop, so this
  // stays the first one.
  const firstReminder = useRef(isShowPrimeServiceTip)

  // The text is stored before the sheet opens. If the fetch brings nothing, the sheet stays closed
  // and the agreement fetched earlier is kept.
  const showAgreement = useOneAtATime(async ({ key }: { key: string }) => {
    const fetched = await fetchPrimeCardUserProtocol({ key })
    if (!fetched) return
    setAgreement(fetched)
    sheet.current?.openAction()
  })

  // The reminder that the page opens with only turns the cards; one that a tap has raised is brought into view.
  useEffect(() => {
    // Objects are compared by identity, not by content. `checkAgreements` builds a new object on
    // each call, so a second tap with the same agreements still open scrolls here again, while a
    // check that finds none open gives an empty object and does not scroll.
    if (isShowPrimeServiceTip !== firstReminder.current && Object.keys(isShowPrimeServiceTip).length > 0)
      elementOf(offer.current)?.scrollIntoView({ block: 'center', behavior: 'smooth' })
  }, [isShowPrimeServiceTip])

  // This return has to stay below the hooks, which must run in the same order on every render,
  // with or without cards.
  if (onSalePrimes.length === 0) return null
  return (
    <Unfolding>
      <View ref={offer} style={[look.card, styles.offer]}>
        <Text role="heading" style={[look.title, styles.title]}>
          随单购卡更划算
        </Text>
        <PrimeView
          data={onSalePrimes}
          orderId={cart.id}
          storeCode={cart.store.storecode}
          checkedServiceCardIds={checkedServiceCardIds}
          isShowPrimeServiceTip={isShowPrimeServiceTip}
          onToggleCheckPrime={(card) => togglePrimeCard(card, SCREEN.SETTLEMENT)}
          onCheckService={toggleAgreement}
          onShowService={showAgreement}
        />
        <RuleSheet ref={sheet} title={agreement?.title ?? '服务协议'}>
          <RuleText>{agreement?.value}</RuleText>
        </RuleSheet>
      </View>
    </Unfolding>
  )
}

const styles = StyleSheet.create({
  offer: { paddingHorizontal: 0, alignItems: 'center', overflow: 'hidden' },
  title: { alignSelf: 'stretch', padding: rpx(24), paddingBottom: rpx(16) },
})
