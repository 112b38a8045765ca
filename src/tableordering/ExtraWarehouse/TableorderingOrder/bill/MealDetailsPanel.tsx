import { getImageUrl } from '@table/menu/pictures'
import type { CartItem } from '@table/state/orders/lines/cartItem'
import type { MealItem } from '@table/wire/order'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { ink } from '@/qv/common-components/business/bill/look'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { getDishDetailsText } from './dishTexts'
import { isPieceOf } from './isPieceOf'
import { setMealDealPopData } from './mealDetails'

/** What a set meal consists of, below its line. */
export function MealDetailsPanel({ productInfo }: { productInfo: CartItem }) {
  return (
    <View style={styles.panel}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          套餐详情
        </Text>
        <Pressable
          role="button"
          aria-label="收起套餐详情"
          style={styles.close}
          onPress={() => setMealDealPopData(productInfo.itemId)}
        >
          <CloseDisc />
        </Pressable>
      </View>
      {productInfo.mealItems?.map((item, place) => (
        <MealDetailsItem key={`${item.linkId}_${place}`} item={item} meal={productInfo} />
      ))}
    </View>
  )
}

function MealDetailsItem({ item, meal }: { item: MealItem; meal: CartItem }) {
  const isOfDish = isPieceOf({ linkId: item.linkId, sequenceId: meal.sequenceId })
  const report = useAppSelector(({ orders }) =>
    orders.pizzaAiReportList.find((each) => !each.emptyReport && isOfDish(each)),
  )
  const { condimentItems, specialRequirement, base, size, frontExtend } = item
  const details = getDishDetailsText({
    condimentItems,
    base,
    size,
    frontExtend,
    specialRequirement: specialRequirement ?? undefined,
  })
  return (
    <View role="group" aria-label={item.nameCn} style={styles.item}>
      <QVNetImage src={getImageUrl(item.imageUrl)} mode="aspectFill" style={styles.picture} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {item.nameCn}
        </Text>
        {Boolean(details) && <Text style={styles.note}>{details}</Text>}
        <Text style={styles.note}>×{item.quantity * meal.quantity}</Text>
      </View>
      {report && (
        <Text style={styles.quality}>
          AI品控 <Text style={styles.prediction}>{report.aiComment || '已通过'}</Text>
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    marginBottom: ypx(12),
    paddingBottom: ypx(2),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: '#F9F9F9',
  },
  header: { height: ypx(44), alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: ypx(14), fontWeight: '500', color: ink.strong },
  close: {
    position: 'absolute',
    right: 0,
    width: ypx(46),
    height: ypx(44),
    alignItems: 'center',
    justifyContent: 'center',
  },
  item: { flexDirection: 'row', gap: ypx(10), marginBottom: ypx(12), paddingHorizontal: ypx(12) },
  picture: { width: ypx(46), height: ypx(46), borderRadius: ypx(8), overflow: 'hidden' },
  texts: { flex: 1, justifyContent: 'center' },
  name: { fontSize: ypx(13), lineHeight: ypx(18), color: ink.strong },
  note: { fontSize: ypx(11), lineHeight: ypx(16), color: ink.hint },
  quality: { alignSelf: 'flex-end', fontSize: ypx(11), color: ink.hint },
  prediction: { color: colors.kitRed },
})
