import { getFoodDetailInfoData } from '@table/menu/foodDetailInfo'
import { getFoodName, getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import { dealPrice, getMenuShowPrice } from '@table/menu/prices'
import { getMaxQty, getQuantityBySelectedFoodList } from '@table/menu/quantities'
import { menuMinusButtonClick } from '@table/state/menu/addFood'
import type { CollectFood } from '@table/state/menu/assistMenu'
import { pressFood } from '@table/state/menu/pressFood'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { CollectStatusView } from './CollectStatusView'
import { trackFood } from './collectTracking'

/** Characters in the first line of a name; the dish that closes the gap alone has a badge beside it. */
const NAME = 16
const NAME_BESIDE_BADGE = 14

/** A dish that brings the order nearer to its goal. */
export function CollectFoodItem({ food }: { food: CollectFood }) {
  const count = useAppSelector(() => getQuantityBySelectedFoodList(food, { collect: true }))
  const { showPrice, showOriginPrice } = getMenuShowPrice(food)
  const { discountLabel, appExclusive, decTag, statusTag, isShowQi } = getFoodDetailInfoData(
    food.linkId,
    food,
  )
  const tags = [discountLabel, appExclusive, decTag].flatMap((tag) => tag?.tagText || [])
  const price = dealPrice(showPrice)

  // One change at a time, until the order has answered.
  const change = useOneAtATime(async (by: 1 | -1) => {
    trackFood(by > 0 ? 'productadd' : 'productreduce', food, price)
    if (by > 0) await pressFood(food)
    else await menuMinusButtonClick(food)
  })
  const lines = getFoodName(food, { most: food.ocdFlag ? NAME_BESIDE_BADGE : NAME })
  return (
    <View role="listitem" aria-label={getSingleShowName(food)} style={styles.row}>
      <Pressable aria-hidden tabIndex={-1} onPress={() => trackFood('productpicture', food, price)}>
        <QVNetImage src={getMenuItemImageS(food)} mode="aspectFit" style={styles.picture} />
        <CollectStatusView
          STATUS_TAG={statusTag?.fullImgUrl}
          CAN_REFILL={food.tdKeyExtAttributeValues?.Free_Refill === 'Y'}
        />
      </Pressable>
      <View style={styles.words}>
        <View style={styles.line}>
          {food.ocdFlag && <Text style={styles.badge}>一步到位</Text>}
          <Text numberOfLines={1} style={styles.name}>
            {lines[0]}
          </Text>
        </View>
        {!!lines[1] && (
          <Text numberOfLines={1} style={styles.rest}>
            {lines[1]}
          </Text>
        )}
        <View style={styles.line}>
          {tags.slice(0, 2).map((tag) => (
            <Text key={tag} numberOfLines={1} style={styles.tag}>
              {tag}
            </Text>
          ))}
        </View>
        <QVPrice
          price={price}
          originPrice={showOriginPrice ? dealPrice(showOriginPrice) : undefined}
          isShowQi={isShowQi}
          size={32}
        />
      </View>
      <QVCountBox
        count={count}
        // What else the cart holds of it counts, too.
        maxLimit={getMaxQty(food) - getQuantityBySelectedFoodList(food) + count}
        onPlus={() => change(1)}
        onMinus={() => change(-1)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(10), paddingVertical: ypx(8) },
  picture: { width: ypx(72), height: ypx(72), borderRadius: ypx(6), overflow: 'hidden' },
  words: { flex: 1, gap: ypx(3) },
  line: { flexDirection: 'row', alignItems: 'center', gap: ypx(4) },
  name: { flexShrink: 1, fontSize: ypx(14), fontWeight: '500', color: '#111111' },
  rest: { fontSize: ypx(12), color: '#888888' },
  badge: {
    paddingHorizontal: ypx(4),
    borderRadius: ypx(3),
    backgroundColor: colors.kitRed,
    fontSize: ypx(10),
    lineHeight: ypx(16),
    color: colors.surface,
  },
  tag: {
    flexShrink: 1,
    paddingHorizontal: ypx(4),
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: ypx(3),
    borderColor: 'rgba(210, 35, 51, 0.4)',
    fontSize: ypx(10),
    lineHeight: ypx(14),
    color: colors.kitRed,
  },
})
