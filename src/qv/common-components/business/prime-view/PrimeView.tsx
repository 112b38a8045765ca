/*
 * Draws nothing for no cards, a plain card for one, and a peeking swiper for several. Selection
 * and ticks come down from the parent, while the swiper position, the extra height reported by the
 * cards and the expanded state of each are kept here. Taps go up through the callbacks. A new
 * reminder record from the parent moves the swiper to the first reminded card and raises the count
 * handed to the cards.
 */
import { useCallback, useState } from 'react'
import { StyleSheet } from 'react-native'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { useLatest } from '@/platform/useLatest'
import { QVPeekSwiper } from '@/qv/common-components/common/swiper/QVPeekSwiper'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { adClickedWithObject, calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import type { OfferedCard } from './offeredCard'
import { CARD_WIDTH, PrimeCard } from './PrimeCard'

interface PrimeViewProps {
  data?: OfferedCard[]
  orderId?: string
  storeCode?: string
  /** The cards whose agreement is ticked, and those whose agreement the customer is reminded of. */
  checkedServiceCardIds?: string[]
  isShowPrimeServiceTip?: Record<string, boolean | undefined>
  onToggleCheckPrime(card: OfferedCard): unknown
  onCheckService(card: OfferedCard): unknown
  onShowService(agreement: { key: string }): unknown
}

const FOLDED_HEIGHT = 276

/** The paid cards that can be bought with an order. What is selected and ticked is the page's to keep. */
export function PrimeView({ data = [], orderId, storeCode, ...props }: PrimeViewProps) {
  const { checkedServiceCardIds = [], isShowPrimeServiceTip } = props
  const [currentIndex, setCurrentIndex] = useState(0)
  const [extraHeight, setExtraHeight] = useState(0)
  const [expandStatusMap, setExpandStatusMap] = useState<Record<string, boolean>>({})

  // A new record is another reminder, be it of the same card.
  const [reminder, setReminder] = useState<{ of?: PrimeViewProps['isShowPrimeServiceTip']; count: number }>({
    count: 0,
  })
  // Set during rendering, so React starts over with the new state before any child is drawn. The
  // record is compared by identity, not content: a parent that builds a fresh one at each render
  // reminds the customer each time.
  if (reminder.of !== isShowPrimeServiceTip) {
    setReminder({ of: isShowPrimeServiceTip, count: reminder.count + 1 })
    const reminded = data.findIndex(({ primeCardId }) => isShowPrimeServiceTip?.[primeCardId])
    // Without a match the index is -1 and the swiper stays where it is. If B and C are both marked
    // in A, B, C, the first wins and the index becomes 1.
    if (reminded >= 0) setCurrentIndex(reminded)
  }

  const toggle = useLatest((card: OfferedCard) => {
    const id = card.primeMemberTypeId
    // The tap is reported before the parent is told, so it counts even if the parent then leaves
    // the selection as it was.
    adClickedWithObject({ id, positionId: 'ordering_settlement_prime', ext: { cid: id, orderId, storeCode } })
    props.onToggleCheckPrime(card)
  })
  // These stay the same, so that a card is drawn again only when something of its own changes.
  const toggleSelect = useCallback((card: OfferedCard) => toggle.current(card), [])
  const keepExpanded = useCallback(({ id, isExpand }: { id: string; isExpand: boolean }) => {
    // Merged into the previous map, so the other cards keep their entries and the callback needs
    // no dependencies.
    setExpandStatusMap((map) => ({ ...map, [id]: isExpand }))
  }, [])

  const isAlone = data.length === 1
  function renderCard(card: OfferedCard, index: number) {
    // Among several cards the index gives each exposure an id of its own, such as
    // confirmorder_prime_0; a card alone gets no options at all.
    const exposure = {
      eventId: 'confirmorder_prime',
      params: { orderid: orderId, primetype: card.primeMemberTypeId, primeid: card.primeCardActivityId },
      ...(!isAlone && { options: { id: `confirmorder_prime_${index}` } }),
    }
    return (
      <ExView
        expInfo={calculate_base_params({ original_params: exposure })}
        style={isAlone ? styles.alone : index === 0 && styles.first}
      >
        <PrimeCard
          type={isAlone ? 1 : 2}
          data={card}
          orderId={orderId}
          isShowPrimeServiceTip={isShowPrimeServiceTip?.[card.primeCardId]}
          reminderCount={reminder.count}
          isCheckedService={checkedServiceCardIds.includes(card.primeCardId)}
          toggleSelect={toggleSelect}
          onCheckedService={props.onCheckService}
          onShowService={props.onShowService}
          onChangeHeight={setExtraHeight}
          onExpandChange={keepExpanded}
        />
      </ExView>
    )
  }

  // Stays below the hooks, which must run in the same order at every render, even while data is
  // empty.
  if (data.length === 0) return null
  if (isAlone) return renderCard(data[0], 0)
  // One expanded card heightens the whole swiper: with an extraHeight of 100 it is 276 + 100 = 376
  // design units. Once no entry is true it is 276 again, whatever extraHeight still holds.
  const isUnfolded = Object.values(expandStatusMap).includes(true)
  return (
    <QVPeekSwiper
      dataArr={data}
      keyExtractor="primeMemberTypeId"
      swiperStyle={{ width: rpx(670), height: rpx(FOLDED_HEIGHT + (isUnfolded ? extraHeight : 0)) }}
      itemStyle={{ width: rpx(CARD_WIDTH[2]) }}
      swiperProps={{
        current: currentIndex,
        placeHoldWidth: 24,
        nextMargin: currentIndex === data.length - 1 ? '4px' : '65px',
        previousMargin: currentIndex === 0 ? '12px' : '73px',
      }}
      onChangeIndex={setCurrentIndex}
      renderSwiperItem={renderCard}
    />
  )
}

const styles = StyleSheet.create({
  alone: { paddingHorizontal: rpx(24), paddingBottom: rpx(env.isIOS ? 36 : 24) },
  first: { width: rpx(516) },
})
