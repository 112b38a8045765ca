import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVMealDetailItem } from '@/qv/common-components/advanced/QVMealDetailItem'
import { mealDetailItemOf } from '@/qv/orderDetails/model/lines/mealDetailItem'
import { getterRefundDescribe, isBogoMeal, isCouponItem } from '@/qv/orderDetails/model/refunds/refundLines'
import {
  changeLineCount,
  changeSubItem,
  type Selection,
  toggleLine,
} from '@/qv/orderDetails/model/refunds/selection'
import type { FoodLine } from '@/qv/orderDetails/model/view'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'

interface RefundFoodItemProps {
  line: FoodLine
  selection: Selection
  onChange(selection: Selection): void
}

const isCoupon = (line: FoodLine) => Boolean(line.isCoupon || isCouponItem(line))

/** Why not all of a line can be chosen: its coupon is used, or it was refunded before. */
function noteOf(line: FoodLine, selectRefundQuantity: number) {
  if (line.lineKind === 'card') return '随整单退回'
  const asking = getterRefundDescribe({
    ...line,
    screen: 'REFUNDS_REQUEST',
    selectRefundQuantity,
    isCoupon: isCoupon(line),
    isBogo: isBogoMeal(line),
    includes_coupon: line.freeItems.some(isCoupon),
  })
  return asking ?? getterRefundDescribe({ ...line, screen: 'ORDER_DETAILS' }) ?? undefined
}

function noticeOf(line: FoodLine, selection: Selection) {
  const count = selection[line.id] ?? 0
  if (line.subItems.some(({ id, quantity }) => (selection[id] ?? 0) > quantity * count))
    return '套餐需整份退款，未凑成整份的餐品不计入退款'
  if (line.freeItems.some(({ id }) => selection[id])) return '随餐赠品将一并退回'
}

/** A dish that can be given back, with its components and gifts beneath. */
export function RefundFoodItem({ line, selection, onChange }: RefundFoodItemProps) {
  const countOf = ({ id }: FoodLine) => selection[id] ?? 0
  const notice = noticeOf(line, selection)
  const price = `可退¥${separateLightPrice(line.refundPrice ?? line.realPrice)}/份`
  function choose(count: number) {
    const isToggled = count === 0 || countOf(line) === 0
    onChange(isToggled ? toggleLine(selection, line) : changeLineCount(selection, line, count))
  }
  return (
    <View role="group" aria-label={line.nameCN}>
      <QVMealDetailItem
        item={mealDetailItemOf(line)}
        subTip={[line.specText, line.confirmQuantity && price].filter(Boolean).join('\n')}
        isCoupon={isCoupon(line)}
        selectRefundQuantity={countOf(line)}
        refund_describe={noteOf(line, countOf(line))}
        onChange={({ selectRefundQuantity }) => choose(selectRefundQuantity)}
        isLast
      />
      <View style={styles.beneath}>
        {line.subItems.map((item, place) => (
          <QVMealDetailItem
            key={item.id}
            item={mealDetailItemOf(item)}
            mealQuantity={line.quantity}
            isCoupon={isCoupon(item)}
            selectRefundQuantity={countOf(item)}
            refund_describe={noteOf(item, countOf(item))}
            onChange={({ id, selectRefundQuantity }) =>
              onChange(changeSubItem(selection, line, id, selectRefundQuantity))
            }
            isLast={place === line.subItems.length - 1}
          />
        ))}
        {line.freeItems.map((gift) => (
          <RefundFoodItem key={gift.id} line={gift} selection={selection} onChange={onChange} />
        ))}
        {notice && (
          <Text role="status" style={styles.notice}>
            {notice}
          </Text>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  beneath: { marginLeft: rpx(40) },
  notice: { marginBottom: rpx(24), color: colors.kitRed, fontSize: rpx(24) },
})
