/*
 * Provides the two kinds of row in the list of chosen dishes: one for an entry and one for what a
 * round still lacks. An entry's row asks the page for the underlying dish, its limit and its
 * display mode, and derives tag, price and stepper from them. Pressing either row calls the same
 * page method, with an entry for a chosen dish and with the round alone for a missing one. Count
 * changes also go to the page, so the rows hold no state of their own.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SELECTED_DETAIL_LAYER_ITEM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { dishPriceOf } from '@/qv/product-detail/meal/dishPrice'
import type { SetMealPageLogic } from '@/qv/product-detail/meal/SetMealPageLogic'
import { countIn } from '@/qv/product-detail/model/meal/limits'
import type { ProductDetail, Round } from '@/qv/product-detail/model/records'
import { DishPriceText } from './DishPriceText'
import { DishStepper } from './DishStepper'

interface ReviewRowProps {
  page: SetMealPageLogic
  entry: ProductDetail
  roundId: string
}

/** One chosen entry. A tap on it leads to its card. */
export function ReviewRow({ page, entry, roundId }: ReviewRowProps) {
  // The item supplies the shown name and whether a specification must be chosen, while the entry
  // supplies count, picture and specs. No room left, a value of zero or less, marks the stepper as
  // full.
  const { item, limit } = page.locate(entry)
  // Used twice, for the tag and for the price, so that both describe the dish in the same way.
  const mode = page.displayModeOf(entry)
  // The first match wins: an included dish that was also recommended is tagged only as included. A
  // recommended number of zero or none gives the empty string, and the tag is then not drawn at
  // all.
  const tag = entry.isPresence
    ? '已包含'
    : mode === 'GIFT'
      ? '赠品'
      : mode === 'ATTACH'
        ? '换购'
        : entry.aiRecommendedNum
          ? '为你推荐'
          : ''
  // Included dishes and extra gifts get a plain count instead of the stepper, so their number
  // can't be changed from this row.
  return (
    <View role="group" aria-label={entry.nameCn} style={styles.row}>
      <Pressable
        role="button"
        style={styles.dish}
        onPress={() => page.onSelectedMealChange({ roundId, entry })}
      >
        <QVNetImage src={entry.imgUrlS} mode="aspectFill" style={styles.picture} />
        <View style={styles.texts}>
          <View style={styles.nameRow}>
            <Text numberOfLines={1} style={styles.name}>
              {item.nameCn}
            </Text>
            {tag !== '' && <Text style={styles.tag}>{tag}</Text>}
          </View>
          <Text numberOfLines={2} style={styles.specs}>
            {entry.specsInfo}
          </Text>
          <DishPriceText {...dishPriceOf(entry, mode)} />
        </View>
      </Pressable>
      {entry.isPresence || entry._isExtraGift_ ? (
        <Text style={styles.count}>×{entry.count}</Text>
      ) : (
        <DishStepper
          count={entry.count}
          isFull={limit.room <= 0}
          opensChoices={Boolean(item.isNeedDoSpecSelect)}
          onPlus={(from) => page.onPlus(entry, { from })}
          onMinus={() => {
            // Called without a plate index, unlike the remove button in the plate strip, since a
            // row stands for an entry and not for one plate.
            page.onMinus(entry)
            page.track.dish('setmeal_removefood', entry)
          }}
        />
      )}
    </View>
  )
}

/** What a round is still short of. */
export function MissingRow({ page, round }: { page: SetMealPageLogic; round: Round }) {
  // The number is the round's minimum less what is chosen in it: with a minimum of 3 and 1 chosen,
  // the row asks for 2 more. A missing minimum counts as 0. The caller draws this row only for
  // rounds that isShort accepts, which keeps the number meaningful.
  return (
    <Pressable
      role="button"
      style={styles.missing}
      onPress={() => page.onSelectedMealChange({ roundId: round.id })}
    >
      <Text style={styles.missingText}>
        {round.name}：还需选择{(round.minItemCount ?? 0) - countIn([round])}份
      </Text>
      <QVIcon type="arrow-right" size={32} color="#888888" />
    </Pressable>
  )
}

/**
 * The row height comes from a shared constant, so the contents have to fit that height: the
 * picture alone takes 148 design units of it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(24),
    height: rpx(SELECTED_DETAIL_LAYER_ITEM_HEIGHT),
    paddingHorizontal: rpx(32),
  },
  dish: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: rpx(24) },
  picture: { width: rpx(148), height: rpx(148), borderRadius: rpx(16), overflow: 'hidden' },
  texts: { flex: 1, gap: rpx(6) },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
  name: { flexShrink: 1, fontSize: rpx(28), fontWeight: '500', color: '#111111' },
  tag: {
    flexShrink: 0,
    paddingHorizontal: rpx(8),
    borderRadius: rpx(6),
    fontSize: rpx(20),
    color: colors.kitRed,
    backgroundColor: '#FFF0EF',
  },
  specs: { fontSize: rpx(22), lineHeight: rpx(30), color: '#888888' },
  count: { fontSize: rpx(26), color: colors.textSoft },
  missing: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(88),
    marginHorizontal: rpx(32),
    marginVertical: rpx(12),
    paddingHorizontal: rpx(24),
    borderRadius: rpx(16),
    backgroundColor: '#F7F7F7',
  },
  missingText: { flex: 1, fontSize: rpx(26), color: colors.textSoft },
})
