import { memo, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { useLatest } from '@/platform/useLatest'
import { FlashAnimation } from '@/qv/common-components/common/FlashAnimation'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { CARD_HEIGHT } from './cardHeight'
import { MenuCardHandlers } from './menuCardHandlers'
import type { Card, QVMenuCardProps } from './menuCardProps'
import { countOf, getMenuCardState, isInSearch } from './menuCardState'
import { getCardExposureProps } from './menuCardTracking'
import { CardOffer } from './parts/CardOffer'
import { CardPicture } from './parts/CardPicture'
import { CardTitle } from './parts/CardTitle'
import { type CardLook, PICTURE, pictureInset } from './parts/cardLook'
import { ReminderEntry } from './parts/ReminderEntry'
import { SoldOutLayer } from './parts/SoldOutLayer'

declare module '@/platform/events' {
  interface AppEvents {
    ON_MENU_LIST_DID_SHOW_DONE: []
  }
}

/** One product of the menu or of the search results. Its count belongs to the page. */
export function QVMenuCard({ item, ...props }: QVMenuCardProps) {
  return item ? <HandledCard {...props} item={item} /> : null
}

/** Keeps from the drawing what does not show: the handlers, and the counts of all other products. */
function HandledCard(card: Card) {
  const latest = useLatest(card)
  const [taps] = useState(() => new MenuCardHandlers(latest))
  const { onPlus, onMinus, onPressNum, onImageClick, onCardChooseStore, onArrivalReminderPress, ...data } =
    card
  const { productCountMap, isDirectAdd, pointTrack, currentStore, ...look } = data

  const opensMenu = !isInSearch(card) && (card.keyShowIndex === '0-0' || card.keyShowIndex === '1-0')
  useEffect(() => {
    if (opensMenu) eventCenter.trigger('ON_MENU_LIST_DID_SHOW_DONE')
  }, [opensMenu])

  return (
    <DrawnCard
      {...look}
      storeCode={card.storeCode ?? currentStore?.storeCode}
      count={countOf(card)}
      isDirect={isDirectAdd(card.item)}
      primaryColor={ThemeColorManager.getPrimaryColor()}
      taps={taps}
    />
  )
}

const sameProduct = shallowEqualCreator(['showNameCnArr', 'arrivalReminder', 'buttonInfo', 'superCombo'])
const sameSetting = shallowEqualCreator(['cardRuntimeContext'])

const DrawnCard = memo(
  function DrawnCard(card: CardLook) {
    const { item, isSectionLastItem, isShowLine = true } = card
    return (
      <ExView {...getCardExposureProps(card)} style={{ height: rpx(item.menu_card_height ?? CARD_HEIGHT) }}>
        <FlashAnimation
          animation_play_state={card.animation_play_state}
          animated_duration={card.animated_duration}
          animation_play_state_paused={card.animation_play_state_paused}
          animation_play_listener={card.animation_play_listener}
          animation_view_loading_completed={card.animation_view_end}
          styles={[
            StyleSheet.absoluteFill,
            card.animation_view_start && styles.firstFlashing,
            card.animation_view_end && styles.lastFlashing,
          ]}
        />
        <View role="group" aria-label={item.nameCn} style={styles.content}>
          <CardPicture card={card} />
          <View style={[styles.texts, { left: rpx(pictureInset(card) + PICTURE.width + 12) }]}>
            <CardTitle card={card} />
            <CardOffer card={card} />
          </View>
          {isShowLine && !isSectionLastItem && <View style={styles.line} />}
          {getMenuCardState(card).isSoldOut && <SoldOutLayer card={card} />}
          <ReminderEntry card={card} />
        </View>
      </ExView>
    )
  },
  ({ item: before, ...settingBefore }, { item, ...setting }) =>
    sameProduct(before, item) && sameSetting(settingBefore, setting),
)

const styles = StyleSheet.create({
  content: { flex: 1 },
  firstFlashing: { borderTopLeftRadius: rpx(16), borderTopRightRadius: rpx(16) },
  lastFlashing: { borderBottomLeftRadius: rpx(16), borderBottomRightRadius: rpx(16) },
  texts: { position: 'absolute', top: 0, right: rpx(4), bottom: 0 },
  line: {
    position: 'absolute',
    left: rpx(24),
    right: rpx(24),
    bottom: 0,
    // Anything thinner than a point vanishes between some cards.
    height: Math.max(1, rpx(2)),
    backgroundColor: colors.page,
  },
})
