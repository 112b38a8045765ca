import { exchangeVGoldLuckyPacket, isMatesVGold, onChangeUseVjin } from '@table/state/offers/vgold'
import { vjinActions, vjinState } from '@table/state/offers/vjinSlice'
import { getShoppingCart } from '@table/state/orders/cart'
import { converOrderToMenuMap } from '@table/state/orders/menuSelection'
import { whilePending } from '@table/state/orders/pendingChanges'
import { tableOrder } from '@table/state/orders/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { showToast } from '@table/utils/dialogs'
import type { VGoldRule } from '@table/wire/order'
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'
import { ink, look } from '@/qv/common-components/business/bill/look'
import { VGoldOptionCard } from '@/qv/common-components/business/bill/VGoldOptionCard'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { StoreSheet } from '@/tableordering/ExtraWarehouse/TableorderingOrder/frame/StoreSheet'
import { initialChoice, panelHeight, ruleOption } from './vGoldOptions'

const close = () => store.dispatch(vjinActions.setVSelectTips(false))

/** The ways to pay a part of the order with V-gold. */
export function VGoldSheet() {
  const isOpen = useAppSelector(({ vjin }) => vjin.vSelectTips)
  return (
    <StoreSheet isOpen={isOpen} onClose={close}>
      <VGoldExchangePanel />
    </StoreSheet>
  )
}

/** The amounts that run by before the drawn one stands, in yuan. */
const running = (most: number, drawn: number) =>
  [1, most, 2, (most + drawn) / 2, drawn].map((each) => each.toFixed(1))

export function VGoldExchangePanel() {
  const { ruleVos, luckyRule, vSuccess, vjinRandomMax } = useAppSelector(({ vjin }) => vjin)
  const applied = useAppSelector(({ orders }) => orders.order?.ruleVo)
  const [{ currSelect, selectRandom }, choose] = useState(() =>
    initialChoice(vjinState(), tableOrder()?.ruleVo),
  )
  const [height] = useState(() => panelHeight(vjinState()))
  const [drawn, setDrawn] = useState<number>()
  const isDrawn = Boolean(applied?.code) && !ruleVos.some(({ code }) => code === applied?.code)

  const report = useLatest(() => {
    Tdsdk.onEvent('exchangeamount_page_load')
    newOnEvent('vgoldmoney_page', {}, 'onPageEvent')
  })
  useEffect(() => report.current(), [])

  const pick = (rule: VGoldRule) =>
    choose({ currSelect: rule.code === currSelect.code ? {} : rule, selectRandom: false })

  /** Once a deskmate was quicker there is nothing to choose. */
  async function lookAgain() {
    await getShoppingCart(true, false)
    if (isMatesVGold(tableOrder()?.ruleVo)) close()
  }
  /** The reply carries no order, so the diner's own change is only known once that has been asked for. */
  const draw = () =>
    whilePending(async () => {
      const reply = await exchangeVGoldLuckyPacket({ code: applied?.code })
      if (reply?.code !== 0) {
        showToast(reply?.message || '网络不太顺畅，请稍后再试')
        return lookAgain()
      }
      await getShoppingCart(true, false)
      setDrawn((reply.data?.deductionAmount ?? 0) / 100)
    }, converOrderToMenuMap)
  const confirm = useOneAtATime(async () => {
    const { code } = currSelect
    if (selectRandom && !isDrawn) return draw()
    if (selectRandom || (code ?? '') === (applied?.code ?? '')) return close()
    const reply = await (code ? onChangeUseVjin(true, currSelect) : onChangeUseVjin(false, applied))
    if (reply && reply.code === 0) close()
    else await lookAgain()
  })

  const canDraw = luckyRule?.status === 1 || isDrawn
  const price = `${luckyRule?.__price ?? ''}V金`
  return (
    <View role="region" aria-label="V金抵扣" style={[look.sheet, styles.panel, { height: ypx(height) }]}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          V金当钱花
        </Text>
        <Text style={look.note}>我的V金 {vSuccess?.balance ?? 0}</Text>
      </View>
      <ScrollView style={styles.list} showsVerticalScrollIndicator={false}>
        {canDraw && (
          <VGoldOptionCard
            option={{
              activityTitle: '随机立减',
              price: (isDrawn ? (applied?.deductionAmount ?? 0) : vjinRandomMax) / 100,
              priceDesc: isDrawn ? '已抽中' : '最高立减',
              vipCopywriting: `${price}抽一次`,
              showLeftTag: !isDrawn,
              animatePriceList: drawn === undefined ? undefined : running(vjinRandomMax / 100, drawn),
            }}
            isInUse={selectRandom}
            onPress={() => choose({ currSelect: {}, selectRandom: true })}
            onAnimateEnd={close}
          />
        )}
        {ruleVos.map((rule) => (
          <VGoldOptionCard
            key={rule.code}
            option={ruleOption(rule)}
            isInUse={!selectRandom && rule.code === currSelect.code}
            onPress={() => pick(rule)}
            onAnimateEnd={close}
          />
        ))}
      </ScrollView>
      {/* A draw cannot be taken back. */}
      <QVButton
        title={selectRandom && !isDrawn ? `花${price}抽一次` : '确定'}
        style={[look.wideButton, styles.confirm]}
        onClick={confirm}
      />
      <SafeArea />
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: ypx(12), backgroundColor: '#F5F5F5' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(52),
  },
  title: { fontSize: ypx(17), fontWeight: '600', color: ink.strong },
  list: { flex: 1 },
  confirm: { marginVertical: ypx(10) },
})
