import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVRadio } from '@/qv/common-components/common/QVRadio'

export interface MealDetailItem<Progress = unknown, Reports = unknown> {
  id: string
  imgUrl?: string
  nameCN?: string
  extendInfoStr?: string
  /** Pieces in one set meal. */
  quantity: number
  /** Pieces that may still be refunded. */
  confirmQuantity?: number
  currentStepName?: string
  itemStatusDesc?: string
  digitalPizzaStatusData?: Progress
  pizzaAIReportList?: Reports
}

interface QVMealDetailItemProps<Progress, Reports> {
  item?: MealDetailItem<Progress, Reports>
  /** Takes the place of the item's own line of specs, also when it is empty. */
  subTip?: string
  mealQuantity?: number
  /** Pieces chosen for a refund. With a number, the row is one to choose from. */
  selectRefundQuantity?: number
  onChange?(change: { id: string; selectRefundQuantity: number }): void
  refund_describe?: string
  /** It came with a coupon and is not refunded on its own. */
  isCoupon?: boolean
  isLast?: boolean
  isShowDigitalAITest?: boolean
  renderDigitalAi?(
    progress: Progress | undefined,
    reports: Reports | undefined,
    onClose: () => void,
  ): ReactNode
}

/** One dish of a set meal in an order. */
export function QVMealDetailItem<Progress, Reports>(props: QVMealDetailItemProps<Progress, Reports>) {
  const { item, subTip, mealQuantity = 1, selectRefundQuantity, refund_describe, isCoupon, isLast } = props
  const [isExpanded, setExpanded] = useState(false)
  if (!item) return null

  const { id, nameCN, confirmQuantity = 0, digitalPizzaStatusData } = item
  const isRefund = Number.isFinite(selectRefundQuantity)
  const isChoice = isRefund && !isCoupon
  const chosen = selectRefundQuantity ?? 0
  const hasStepper = isChoice && chosen > 0
  const info = subTip ?? item.extendInfoStr
  const choose = (selectRefundQuantity: number) => props.onChange?.({ id, selectRefundQuantity })
  const toggle = () => choose(chosen > 0 ? 0 : 1)
  return (
    <View>
      <View style={[styles.row, isLast && styles.last]}>
        {isRefund && (
          <View style={styles.radio}>
            {isChoice && (
              <QVRadio
                accessibilityLabel={nameCN}
                isSelected={chosen > 0}
                disabled={confirmQuantity <= 0}
                isShowIcon={confirmQuantity <= 0}
                onClick={() => confirmQuantity > 0 && toggle()}
              />
            )}
          </View>
        )}
        {/* The radio says it all to who cannot see; a finger may take the dish itself. */}
        <Pressable
          disabled={!isChoice || confirmQuantity <= 0}
          focusable={false}
          onPress={toggle}
          style={[styles.dish, isChoice && styles.narrow]}
        >
          <QVNetImage src={item.imgUrl} mode="aspectFill" style={styles.picture} />
          <View style={styles.texts}>
            <Text numberOfLines={2} style={styles.name}>
              {nameCN}
            </Text>
            {Boolean(info) && <Text style={styles.info}>{info}</Text>}
            <Text style={styles.info}>×{mealQuantity * item.quantity}</Text>
            <Status {...item} />
          </View>
        </Pressable>
        {(hasStepper || Boolean(refund_describe)) && (
          <View style={styles.refund}>
            {hasStepper && (
              <QVCountBox
                count={chosen}
                minLimit={1}
                maxLimit={confirmQuantity}
                plusDisable={confirmQuantity <= 1}
                minusDisable={confirmQuantity <= 1}
                onPlus={() => choose(chosen + 1)}
                onMinus={() => choose(chosen - 1)}
              />
            )}
            {Boolean(refund_describe) && (
              <Text numberOfLines={1} style={[styles.info, !hasStepper && styles.noteAlone]}>
                {refund_describe}
              </Text>
            )}
          </View>
        )}
        {props.isShowDigitalAITest && digitalPizzaStatusData != null && (
          <Pressable
            role="button"
            aria-expanded={isExpanded}
            style={styles.toggle}
            onPress={() => setExpanded(!isExpanded)}
          >
            <Text style={styles.toggleText}>{isExpanded ? '  收起' : '  查看'}进度</Text>
            <QVIcon type={isExpanded ? 'arrow-up' : 'arrow-down'} size={24} color="#888" />
          </Pressable>
        )}
      </View>
      {isExpanded &&
        props.renderDigitalAi?.(digitalPizzaStatusData, item.pizzaAIReportList, () => setExpanded(false))}
    </View>
  )
}

function Status({ currentStepName, itemStatusDesc }: MealDetailItem) {
  if (currentStepName == null && itemStatusDesc == null) return null
  return (
    <View style={styles.status}>
      {Boolean(currentStepName) && <Text style={[styles.statusText, styles.step]}>{currentStepName}</Text>}
      <Text style={styles.statusText}>{itemStatusDesc || (currentStepName ? '' : '\u00a0')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: rpx(106), paddingBottom: rpx(16) },
  last: { paddingBottom: rpx(24) },
  radio: { width: rpx(64), height: rpx(92), justifyContent: 'center' },
  picture: {
    width: rpx(92),
    height: rpx(92),
    marginRight: rpx(24),
    borderRadius: rpx(16),
    overflow: 'hidden',
  },
  dish: { flex: 1, flexDirection: 'row', alignItems: 'flex-start' },
  texts: { flex: 1 },
  narrow: { maxWidth: rpx(456) },
  name: { fontSize: rpx(28), lineHeight: rpx(40), fontWeight: '500', color: '#111' },
  info: { fontSize: rpx(24), lineHeight: rpx(34), color: colors.textSoft },
  status: { flexDirection: 'row', marginTop: rpx(16) },
  statusText: { fontSize: rpx(24), lineHeight: rpx(32), color: '#111111' },
  step: { marginRight: rpx(8), fontWeight: '500' },
  refund: { alignItems: 'flex-end', marginLeft: 'auto', paddingTop: rpx(28) },
  noteAlone: { marginTop: rpx(40) },
  toggle: {
    position: 'absolute',
    right: 0,
    bottom: rpx(24),
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(32),
  },
  toggleText: { fontSize: rpx(24), lineHeight: rpx(32), color: '#888' },
})
