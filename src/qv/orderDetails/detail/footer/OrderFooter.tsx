import { useEffect, useMemo, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { isIOS, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { buttonActions } from '@/qv/orderDetails/detail/actions/buttonActions'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import type { ButtonKey } from '@/qv/orderDetails/model/constants'
import { hasRefundUnderWay } from '@/qv/orderDetails/model/refunds/afterSales'
import { cmsBtnDefaultConfig } from '@/qv/orderDetails/model/status/buttons'
import { ORDER_KEY } from '@/qv/orderDetails/model/status/keys'
import { ORDER_PAGES } from '@/qv/orderDetails/pageNames'
import { wasModified } from '@/qv/orderDetails/state/modifyOrder'
import { updateOrderFinish } from '@/qv/orderDetails/state/orderActions'
import { orderDetail } from '@/qv/orderDetails/state/slice'
import { type AfterSalesLayerHandle, AfterSalesServiceTypeLayer } from './AfterSalesServiceTypeLayer'
import { CancelFloat } from './CancelFloat'
import { ChoiceBubble } from './ChoiceBubble'
import { dealWithBtnList, type IconButton, labelOf, sortIconList } from './iconButtons'
import { RefundPickupConfirm } from './RefundPickupConfirm'

/** The phone knows of a change that the service may not tell of yet. */
function useModifyCache(orderId?: string): boolean {
  const [modified, setModified] = useState<string>()
  useEffect(() => void wasModified().then((was) => was && setModified(orderId)), [orderId])
  return modified === orderId
}

function useIconButtonList({ orderStatus: { key, icons, orderId }, cmsData, user, isSaving }: ShownOrder) {
  const config = cmsData.orderDetailBottomBtn?.[0]?.orderDetailBottomBtn
  const { isLogined } = user
  const hasModifyCache = useModifyCache(orderId)
  const [bubbleChoiceList, buttonList] = useMemo(
    () =>
      key
        ? sortIconList(key, config, icons, { isLogined, hasUpdatedAddress: isSaving, hasModifyCache })
        : [[], []],
    [key, config, icons, isLogined, isSaving, hasModifyCache],
  )
  return { config, bubbleChoiceList, buttonList }
}

/** What can be done with the order: three buttons at most, and the rest in a bubble. */
export function OrderFooter({ order }: { order: ShownOrder }) {
  const { config, bubbleChoiceList, buttonList } = useIconButtonList(order)
  const [open, setOpen] = useState<'bubble' | 'cancel' | 'pickUp'>()
  const afterSales = useRef<AfterSalesLayerHandle>(null)
  const { key, icons = [] } = order.orderStatus
  const close = () => setOpen(undefined)

  // What was asked about has been overtaken by the order's next status.
  const isOvertaken =
    (open === 'cancel' && !icons.includes('closePreOrder')) || (open === 'pickUp' && key !== ORDER_KEY.READY)
  useEffect(() => {
    if (isOvertaken) setOpen(undefined)
  }, [isOvertaken])

  function openAfterSales() {
    const isRefunding = hasRefundUnderWay(order.orderItemsData)
    const subBtnList = dealWithBtnList(config, orderDetail().orderStatus?.btnList ?? []).map((entry) =>
      entry.name === 'refund' && isRefunding ? { ...entry, btnLabel: '退款进度' } : entry,
    )
    afterSales.current?.openAction({ subBtnList })
  }
  const press = useOneAtATime(async (name: ButtonKey) => {
    close()
    // At a table nothing can be put right instead.
    if (name === 'closePreOrder' && order.orderItemsData.isPreOrdering) nav.navigateTo(ORDER_PAGES.REASON)
    else if (name === 'closePreOrder') setOpen('cancel')
    else if (name !== 'applyForAfterSales') await buttonActions[name](order)
    else if (key === ORDER_KEY.READY) setOpen('pickUp')
    else openAfterSales()
  })
  async function pickedUp() {
    close()
    if (await updateOrderFinish()) openAfterSales()
  }
  const label = (button: IconButton) => labelOf(button, order.data.appealStatus)

  // The content decides on "追加商品", which would push "取消订单" under a finger that is after its neighbour.
  if (icons.includes('closePreOrder') && !order.isContentSettled) return null
  if (bubbleChoiceList.length + buttonList.length === 0) return null
  return (
    <>
      <View role="toolbar" aria-label="订单操作" style={styles.bar}>
        {buttonList.map((button) => (
          <Pressable
            key={button.name}
            role="button"
            onPress={() => press(button.name)}
            style={({ pressed }) => [
              styles.button,
              button.marked && styles.marked,
              pressed && styles.pressed,
            ]}
          >
            <Text style={[styles.label, button.marked && styles.markedLabel]}>{label(button)}</Text>
          </Pressable>
        ))}
        {bubbleChoiceList.length > 0 && (
          <Pressable
            role="button"
            aria-expanded={open === 'bubble'}
            onPress={() => setOpen('bubble')}
            style={styles.more}
          >
            <Text style={styles.moreLabel}>{config?.choiceTip || cmsBtnDefaultConfig.choiceTip}</Text>
            <QVIcon type={open === 'bubble' ? 'arrow-down' : 'arrow-up'} size={26} color={colors.textSoft} />
          </Pressable>
        )}
      </View>
      {open === 'bubble' && (
        <ChoiceBubble choices={bubbleChoiceList} labelOf={label} onChoose={press} onClose={close} />
      )}
      {open === 'cancel' && <CancelFloat order={order} onPress={press} onClose={close} />}
      {open === 'pickUp' && <RefundPickupConfirm onCancel={close} onConfirmed={pickedUp} />}
      <AfterSalesServiceTypeLayer ref={afterSales} onChoose={press} />
    </>
  )
}

/** Keeps the end of the content clear of the footer. */
export const BtnsFooterGap = () => <View style={styles.gap} />

const styles = StyleSheet.create({
  gap: { height: ypx(87) },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: ypx(isIOS ? 87 : 82),
    flexDirection: 'row-reverse',
    gap: ypx(8),
    paddingTop: ypx(14),
    paddingHorizontal: ypx(16),
    backgroundColor: colors.surface,
    boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.05)',
  },
  button: {
    width: ypx(86),
    height: ypx(30),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 0.5,
    borderColor: '#666666',
    borderRadius: ypx(15),
  },
  marked: { borderColor: colors.kitRed, backgroundColor: colors.kitRed },
  pressed: { opacity: 0.7 },
  label: { color: '#333333', fontSize: ypx(13) },
  markedLabel: { color: colors.surface, fontWeight: '500' },
  more: {
    height: ypx(30),
    flexDirection: 'row',
    alignItems: 'center',
    marginRight: 'auto',
    paddingLeft: ypx(4),
  },
  moreLabel: { color: colors.textSoft, fontSize: ypx(13) },
})
