import { Api } from '@table/config/api'
import { useOwnTable } from '@table/orderStep/useOwnTable'
import { tableRequest } from '@table/request/tableRequest'
import { goMenuOneMore } from '@table/sameTable/goMenuOneMore'
import { diner } from '@table/state/global/slice'
import { updateOrderProps } from '@table/state/orders/placing'
import { ordersState } from '@table/state/orders/slice'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { navClose } from '@table/utils/dialogs'
import { Headerhm } from '@tableKit/kit/Header'
import { kitPictures } from '@tableKit/kit/pictures'
import { useCallback, useEffect, useState } from 'react'
import { Pressable, StyleSheet, Switch, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import type { RootState } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { trueTime } from '@/common/base-core/utilities/clock'
import { tracker } from '@/common/tracking/tracker'
import { CachedImage } from '@/platform/components/CachedImage'
import { useOneAtATime } from '@/platform/oneAtATime'
import { HelpCenterEntry } from '@/tableordering/ExtraWarehouse/TableorderingMain/header/HelpCenterEntry'
import chooseSeat from './parts/chooseSeat.svg'

const partySizes = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]

/** What the restaurant shows above the seats; its own picture when there is none. */
async function queryPromoDoc() {
  const { code, data } = await tableRequest({
    url: Api.queryPromoDocByStore,
    param: { documentType: 2, orderTime: trueTime() },
    showLoading: false,
    confirm: false,
  })
  return code === 0 ? data?.promoDoc : undefined
}

/** Whether the diner has a membership card, as the table's order knows it. */
const getPrimeInfo = ({ orders, table_global }: RootState) =>
  Boolean(
    orders.order?.userInfos.some(
      (mate) => mate.userCode === table_global.userInfo.userCode && mate.hasPrimeCard,
    ),
  )

function leave() {
  Tdsdk.onEvent('selectnumber_back_click')
  void navClose()
}

function reportStart(personNum: number, hasChild: boolean) {
  const { orderNo, store } = ordersState().order ?? {}
  const ext = { storeCode: store?.storeCode, orderId: orderNo, personNum, isNotChild: hasChild ? '1' : '0' }
  tracker.adClickedWithObject({ id: orderNo, positionId: 'ordering_chooseSeat_startOrdering', ext })
}

/** Before the first diner of a table orders: for how many people. */
export default function ChooseSeatPage() {
  const order = useAppSelector(({ orders }) => orders.order)
  const [tabIndex, setTabIndex] = useState(0)
  const [hasChild, setHasChild] = useState(false)
  const { state, value } = useAnswer(useCallback(queryPromoDoc, []))
  const { documentContent, fullImgUrl } = value ?? {}
  const isAwaited = state === 'waiting'
  const hasPrimeCard = useAppSelector(getPrimeInfo)
  useOwnTable()

  useEffect(() => {
    Tdsdk.onPageBegin('selectnumber')
    Tdsdk.onEvent('selectnumber_page_load', '', { usercode: diner().userCode })
  }, [])

  function setCount(size: number) {
    Tdsdk.onEvent('selectnumber_eatnumber_click', '', { partysize: size })
    setTabIndex(size === tabIndex ? 0 : size)
  }

  const startOrder = useOneAtATime(async () => {
    Tdsdk.onEvent('selectnumber_startordering_click')
    reportStart(tabIndex, hasChild)
    if (tabIndex === 0) return
    const party = { personNum: tabIndex, isNotChild: hasChild ? '1' : '0' } as const
    const update = updateOrderProps(party)
    if (ordersState().isPreOrdering) await update
    await goMenuOneMore()
  })

  return (
    <BasePage
      disableScroll
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={<Headerhm title={order?.store?.storeName ?? '选择人数'} onBack={leave} />}
    >
      <CachedImage
        source={isAwaited ? undefined : { uri: fullImgUrl || chooseSeat }}
        style={styles.picture}
      />
      <View style={styles.sheet}>
        <View style={styles.head}>
          <Text style={styles.title}>请选择用餐人数</Text>
          {hasPrimeCard && (
            <CachedImage
              accessibilityLabel="尊享卡会员"
              source={kitPictures.prime}
              style={styles.primeMark}
            />
          )}
          <View style={styles.help}>
            <HelpCenterEntry />
          </View>
        </View>
        {(documentContent || isAwaited) && <Text style={styles.document}>{documentContent}</Text>}
        <View style={styles.sizes}>
          {partySizes.map((size) => (
            <Pressable
              key={size}
              accessibilityRole="radio"
              accessibilityState={{ checked: size === tabIndex }}
              accessibilityLabel={`${size}人`}
              style={[styles.size, size === tabIndex && styles.chosen]}
              onPress={() => setCount(size)}
            >
              <Text style={[styles.number, size === tabIndex && styles.chosenNumber]}>{size}</Text>
            </Pressable>
          ))}
        </View>
        <View style={styles.children}>
          <Text style={styles.childText} onPress={() => setHasChild(!hasChild)}>
            有儿童同行
          </Text>
          <Switch
            accessibilityLabel="有儿童同行"
            value={hasChild}
            trackColor={{ false: '#E6E6E6', true: colors.brand }}
            thumbColor="#FFFFFF"
            onValueChange={setHasChild}
          />
        </View>
        <Pressable
          accessibilityRole="button"
          accessibilityState={{ disabled: tabIndex === 0 }}
          style={[styles.start, tabIndex === 0 && styles.faint]}
          onPress={startOrder}
        >
          <Text style={styles.startText}>开始点餐</Text>
        </Pressable>
      </View>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  picture: { width: '100%', height: ypx(220) },
  sheet: {
    flex: 1,
    marginTop: -ypx(16),
    padding: ypx(20),
    borderTopLeftRadius: ypx(16),
    borderTopRightRadius: ypx(16),
    backgroundColor: colors.surface,
  },
  head: { flexDirection: 'row', alignItems: 'center', height: ypx(26) },
  primeMark: { width: ypx(20), height: ypx(20), marginLeft: ypx(6) },
  help: { marginLeft: 'auto' },
  document: {
    minHeight: ypx(20),
    marginTop: ypx(6),
    fontSize: ypx(13),
    lineHeight: ypx(20),
    color: colors.textSoft,
  },
  title: { fontSize: ypx(18), fontWeight: '600', color: colors.text },
  sizes: { flexDirection: 'row', flexWrap: 'wrap', gap: ypx(12), marginTop: ypx(16) },
  size: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(57),
    height: ypx(48),
    borderRadius: ypx(12),
    backgroundColor: colors.page,
  },
  chosen: { backgroundColor: colors.brand },
  number: { fontSize: ypx(18), fontWeight: '600', color: colors.text },
  chosenNumber: { color: colors.surface },
  children: { flexDirection: 'row', alignItems: 'center', marginTop: ypx(22) },
  childText: { flex: 1, fontSize: ypx(15), color: colors.text },
  start: {
    alignItems: 'center',
    justifyContent: 'center',
    height: ypx(48),
    marginTop: ypx(28),
    borderRadius: ypx(24),
    backgroundColor: colors.brand,
  },
  faint: { backgroundColor: colors.disabled },
  startText: { fontSize: ypx(17), fontWeight: '600', color: colors.surface },
})
