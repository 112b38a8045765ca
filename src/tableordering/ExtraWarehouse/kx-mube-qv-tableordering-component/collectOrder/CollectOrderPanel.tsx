import { GlobalData } from '@table/globalData'
import { buildCollectMenuByTab, COLLECT_TAB, queryAssistMenuByStore } from '@table/state/menu/assistMenu'
import { menuState } from '@table/state/menu/slice'
import { getAiPromotions } from '@table/state/offers/promotions'
import { amountDue } from '@table/state/orders/promotions'
import { type CollectOrderTab, orderActions, ordersState } from '@table/state/orders/slice'
import { getGodCouponAndMakeUpOrderTips } from '@table/state/orders/tips'
import type { AssistMenu } from '@table/wire/menuCalls'
import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { look } from '@/qv/common-components/business/bill/look'
import { OfferSheet, SheetFooter } from '@/qv/common-components/business/bill/OfferSheet'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'
import type { SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { CollectBarButton } from './CollectBarButton'
import { CollectFoodItem } from './CollectFoodItem'
import { CollectOrderTabs } from './CollectOrderTabs'
import { CouponEntrance } from './CouponEntrance'
import { collectTabsOf, keyOfTab } from './collectTabs'
import { reportConfirmTrack, trackPanel } from './collectTracking'
import { afterCloseGetShopping, onConfirmCollectOrder } from './confirmCollectOrder'
import { getLeftHeightRN } from './mainViewSize'

/** What the panel has added since it was opened. */
const getFoodSelectedByuser = () =>
  menuState()
    .selectedFoodList.filter(
      ({ makeUpFlag, currentPopMakeUpFlag }) =>
        makeUpFlag && currentPopMakeUpFlag === GlobalData.currentPopMakeUpFlag,
    )
    .map(({ linkId }) => linkId)

const show = (tab?: CollectOrderTab) =>
  void store.dispatch(orderActions.setCollectOrderCurIndex(Number(tab?.type ?? 0)))

/** The goals stand from the start; the first one is shown. */
async function begin() {
  GlobalData.currentPopMakeUpFlag = Date.now()
  // The store may still hold a goal that has been reached since.
  const [reply, promotions] = await Promise.all([getGodCouponAndMakeUpOrderTips(1), getAiPromotions()])
  const tips = reply?.data ?? ordersState().collectOrderYellowTip
  const collectList = collectTabsOf(tips)
  store.dispatch(orderActions.setCollectOrderTabList(collectList))
  show(collectList[0])
  trackPanel()
  return queryAssistMenuByStore({ promotions })
}

/** Shows dishes that bring the table's order to its next goal. It slides in when it is mounted. */
export default function CollectOrderPanel({ onClose }: { onClose(): void }) {
  const sheet = useRef<SlideUpLayerHandle>(null)
  const isConfirmed = useRef(false)
  const [assist, setAssist] = useState<AssistMenu | null>()
  const collectList = useAppSelector(({ orders }) => orders.collectOrderTabList)
  const current = useAppSelector(({ orders }) => orders.collectOrderCurIndex)
  const order = useAppSelector(({ orders }) => orders.order)
  const chosen = useAppSelector(() => getFoodSelectedByuser().length)
  const load = useOneAtATime(async () => {
    setAssist(undefined)
    setAssist(await begin())
  })
  useEffect(() => {
    sheet.current?.openAction()
    void load()
  }, [])

  // Less is missing with each dish.
  const version = order?.orderSnapId
  const lastVersion = useRef(version)
  useEffect(() => {
    if (lastVersion.current === version) return
    lastVersion.current = version
    void getGodCouponAndMakeUpOrderTips(1)
  }, [version])

  function confirm() {
    isConfirmed.current = true
    reportConfirmTrack(getFoodSelectedByuser())
    sheet.current?.closeAction()
  }
  function closed() {
    const hasLevelTab = collectList.some(({ isLevelTab }) => isLevelTab)
    onClose()
    void (isConfirmed.current ? onConfirmCollectOrder() : afterCloseGetShopping(chosen > 0, hasLevelTab))
  }

  const tab = collectList.find(({ type }) => type === String(current)) ?? collectList[current]
  const foods = assist && tab ? buildCollectMenuByTab(assist, keyOfTab(tab)) : []
  return (
    <OfferSheet ref={sheet} name="凑单助手" onClose={closed}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          凑单助手
        </Text>
        <CollectOrderTabs collectList={collectList} collectOrderCurIndex={current} onChange={show} />
      </View>
      <Pressable
        role="button"
        aria-label="关闭"
        style={styles.close}
        onPress={() => sheet.current?.closeAction()}
      >
        <CloseDisc />
      </Pressable>
      <ScrollView
        role="list"
        style={{ height: getLeftHeightRN(), flexGrow: 0, flexShrink: 1 }}
        contentContainerStyle={styles.rows}
        showsVerticalScrollIndicator={false}
      >
        {tab && keyOfTab(tab) === COLLECT_TAB.COUPON && <CouponEntrance />}
        {foods.map((food) => (
          <CollectFoodItem key={food.linkId} food={food} />
        ))}
        {assist !== undefined && foods.length === 0 && (
          <CommonErrorView
            titleArr={[assist ? '暂时没有可凑单的餐品' : '加载失败，请稍后重试']}
            btnArr={[!assist && { type: 'retry', text: '重试', handler: load }]}
            containerStyle={styles.empty}
          />
        )}
      </ScrollView>
      <SheetFooter ground={colors.surface}>
        <Text style={styles.total}>{`合计 ¥${yuan(amountDue(order ?? {}))}`}</Text>
        {chosen > 0 ? (
          <QVButton title="选好了" style={styles.done} onClick={confirm} />
        ) : (
          <CollectBarButton buttonText="选好了" disabledToast="还没有选择餐品哦" />
        )}
      </SheetFooter>
    </OfferSheet>
  )
}

const styles = StyleSheet.create({
  header: { backgroundImage: 'linear-gradient(#FFE0CC, #FFFFFF)' },
  title: {
    textAlign: 'center',
    fontSize: ypx(18),
    lineHeight: ypx(50),
    fontWeight: '800',
    color: colors.kitRed,
  },
  close: { position: 'absolute', top: ypx(14), right: ypx(16), zIndex: 1 },
  rows: { paddingHorizontal: ypx(16), paddingBottom: ypx(78) },
  empty: { backgroundColor: 'transparent' },
  total: { ...look.title, flex: 1, fontSize: ypx(15), lineHeight: ypx(40) },
  done: { width: ypx(120), height: ypx(40) },
})
