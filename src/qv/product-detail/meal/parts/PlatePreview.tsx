/*
 * Draws the chosen copies of a set meal as a horizontal strip of round plates and reports presses
 * on them to the page logic. The parent hands in the whole list of slots, and each slot is drawn
 * from its own fields plus the page object. Nothing is changed here: selecting, removing and
 * customising all go through the page, and the result comes back as a new list. When such a list
 * puts a different entry on a plate, the strip scrolls towards that plate.
 */
import { memo, useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { drawnPicture } from '@/platform/components/CachedImage'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import type { SetMealPageLogic } from '@/qv/product-detail/meal/SetMealPageLogic'
import { isCustomisable } from '@/qv/product-detail/meal/sections'
import type { PlateSlot } from '@/qv/product-detail/model/meal/plate'
import { isGiftRound } from '@/qv/product-detail/model/roundKinds'

/**
 * Builds the picture of an unfilled plate, a white disc with a plus sign, as inline SVG. The
 * colour goes straight into the stroke attribute, so it has to be a valid SVG colour.
 */
const emptyPlate = (rim: string) =>
  drawnPicture(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><circle cx="50" cy="50" r="48" fill="#fff" stroke="${rim}" stroke-width="2"/><circle cx="50" cy="50" r="34" fill="#f7f5f3"/><path d="M50 39v22M39 50h22" stroke="#c4bcb6" stroke-width="3" stroke-linecap="round"/></svg>`,
  )

/**
 * The pictures are built once, when the module loads. The undefined in the value type makes a
 * lookup with an unlisted brand fall back explicitly; the empty default brand ends up with the
 * qvpd plate this way.
 */
const PLATE_IMG: Record<string, ReturnType<typeof emptyPlate> | undefined> = {
  qvpd: emptyPlate('#f0d5d0'),
  qvpco: emptyPlate('#ecdcc3'),
  qvpto: emptyPlate('#dfdfdf'),
}

/**
 * Width of one plate in design units. The slot style and the scroll offset both use it, so the
 * scroll sum holds only while the strip has no gap between plates.
 */
const SLOT = 150

interface PlatePreviewProps {
  page: SetMealPageLogic
  selectedMeals: PlateSlot[]
  brand?: string
}

/** The row of plates above the footer: one for each chosen copy, and one for each that is still to be chosen. */
export const PlatePreview = memo(function PlatePreview({
  page,
  selectedMeals,
  brand = '',
}: PlatePreviewProps) {
  // Only the value '2' selects the first wording; a missing setting gets the second. The text is
  // also read out as part of the button's label.
  const badge = useAppSelector((state) => (state.components_data.mealSubButtonAB === '2' ? '定制' : '改规格'))
  const strip = useRef<DragScrollHandle>(null)
  // The list as the last effect run saw it. It starts as the first list, so nothing differs on
  // mount and the strip doesn't scroll then.
  const before = useRef(selectedMeals)
  useEffect(() => {
    // Finds the first plate whose entry has another linkId than the same plate had before. Plates
    // that became empty are passed over, so clearing the last plate gives -1 and leaves the strip
    // where it is.
    const filled = selectedMeals.findIndex(
      ({ entry }, index) => entry && entry.linkId !== before.current[index]?.entry?.linkId,
    )
    // Stored even when no plate was filled, otherwise the next change would be compared with an
    // outdated list.
    before.current = selectedMeals
    // Leaves two plates visible to the left of the filled one: index 4 scrolls to (4 - 2) * 150 =
    // 300 design units.
    if (filled >= 0) strip.current?.scrollTo((filled - 2) * rpx(SLOT), { animated: true })
  }, [selectedMeals])

  return (
    <DragScrollView
      ref={strip}
      horizontal
      role="list"
      aria-label="餐盘"
      contentContainerStyle={styles.plates}
    >
      {selectedMeals.map((slot, slotIndex) => (
        <Slot key={slotIndex} page={page} {...slot} slotIndex={slotIndex} badge={badge} brand={brand} />
      ))}
    </DragScrollView>
  )
})

interface SlotProps extends PlateSlot {
  page: SetMealPageLogic
  slotIndex: number
  badge: string
  brand: string
}

/**
 * The rest pattern gathers the PlateSlot fields back into one object, which a press on the plate
 * hands to the page unchanged. The remove and customise buttons are siblings of the plate rather
 * than children, each with its own press handler.
 */
const Slot = memo(function Slot({ page, slotIndex, badge, brand, ...slot }: SlotProps) {
  const { entry, lockedGift, isFixed, roundId, copy } = slot
  // A gift that isn't earned yet has no entry but still shows its picture, at reduced opacity. The
  // plus plate appears only when both are absent.
  const dish = entry ?? lockedGift
  const roundName = page.draft.state.mealList.find(({ id }) => id === roundId)?.name ?? '任选餐品'
  // A locked gift names the amount to be reached. Otherwise the dish's name is shown, or the
  // round's name while the plate is empty.
  const caption = lockedGift
    ? `满${separateLightPrice(lockedGift.fullMoney)}元可得`
    : (entry?.nameCn ?? roundName)
  return (
    <View role="listitem" style={styles.slot}>
      <Pressable
        role="button"
        aria-label={caption}
        style={styles.plate}
        onPress={() => page.onSelectedMealChange(slot)}
      >
        {dish ? (
          <QVNetImage
            src={dish.imgUrlS}
            mode="aspectFill"
            style={[styles.picture, lockedGift && styles.locked]}
          />
        ) : (
          <NetworkImage
            src={PLATE_IMG[brand] ?? PLATE_IMG.qvpd}
            needDefaultImage={false}
            style={styles.picture}
          />
        )}
        <Text numberOfLines={1} style={[styles.caption, !entry && styles.faint]}>
          {caption}
        </Text>
        {dish && isGiftRound(dish) && <Text style={styles.gift}>赠</Text>}
      </Pressable>
      {entry && !isFixed && !entry._isExtraGift_ && (
        <Pressable
          role="button"
          aria-label={`移除${entry.nameCn}`}
          style={styles.remove}
          onPress={() => {
            // The same dish can fill several plates, so the index tells the page which of them was
            // pressed.
            page.onMinus(entry, { slotIndex })
            page.track.dish('setmeal_removefood', entry)
          }}
        >
          <View style={styles.removeMark}>
            <QVIcon type="close" size={28} color={colors.surface} />
          </View>
        </Pressable>
      )}
      {entry && isCustomisable(page.locate(entry).item) && (
        <Pressable
          role="button"
          aria-label={`${badge} ${entry.nameCn}`}
          style={styles.badge}
          onPress={() => {
            // The slot's copy goes along with the entry, so that the page can tell which of
            // several copies to customise.
            page.onCustomise(entry, copy)
            page.track.dish('setmeal_bottomcustomization', entry)
          }}
        >
          <Text style={styles.badgeText}>{badge}</Text>
        </Pressable>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  plates: { flexGrow: 1, justifyContent: 'center', height: rpx(164), paddingHorizontal: rpx(8) },
  slot: { width: rpx(SLOT), alignItems: 'center' },
  plate: { alignSelf: 'stretch', alignItems: 'center', paddingTop: rpx(16), paddingHorizontal: rpx(6) },
  picture: { width: rpx(104), height: rpx(104), borderRadius: rpx(52), overflow: 'hidden' },
  locked: { opacity: 0.4 },
  caption: { maxWidth: '100%', marginTop: rpx(8), fontSize: rpx(20), lineHeight: rpx(28), color: '#333333' },
  faint: { color: colors.textFaint },
  gift: {
    position: 'absolute',
    top: rpx(14),
    left: rpx(18),
    paddingHorizontal: rpx(6),
    borderRadius: rpx(8),
    fontSize: rpx(20),
    lineHeight: rpx(30),
    color: colors.surface,
    backgroundColor: colors.kitRed,
  },
  remove: { position: 'absolute', top: 0, right: 0, padding: rpx(12) },
  removeMark: { padding: rpx(2), borderRadius: rpx(16), backgroundColor: '#8E8E8E' },
  badge: { position: 'absolute', top: rpx(82), padding: rpx(10) },
  badgeText: {
    paddingHorizontal: rpx(12),
    borderWidth: 1,
    borderColor: colors.kitRed,
    borderRadius: rpx(16),
    fontSize: rpx(18),
    lineHeight: rpx(28),
    color: colors.kitRed,
    backgroundColor: colors.surface,
  },
})
