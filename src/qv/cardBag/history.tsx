import { useCallback, useState } from 'react'
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { CouponListItem } from './cards/CouponListItem'
import { BrandLoginPrompt, CouponEmptyView, LoadingCards } from './parts/ListStates'
import { tabSelectedItem } from './state'
import { getHistoryList, signInAtBrand } from './walletService'
import { COUPON_STATUS } from './wire'

const tabs = [
  { type: 'used', title: '已使用', status: COUPON_STATUS.USED },
  { type: 'expired', title: '已过期', status: COUPON_STATUS.EXPIRED },
] as const

/** The selected brand's coupons that are over. */
export default function CouponHistoryPage() {
  const [tab, setTab] = useState<(typeof tabs)[number]>(tabs[0])
  return (
    <BasePage title="历史优惠券" disableScroll backgroundColor={colors.page}>
      <View role="tablist" style={styles.tabs}>
        {tabs.map((each) => (
          <Pressable
            key={each.type}
            role="tab"
            aria-selected={each === tab}
            style={styles.tab}
            onPress={() => setTab(each)}
          >
            <Text style={[styles.title, each === tab && styles.selected]}>{each.title}</Text>
            {each === tab && <View style={styles.line} />}
          </Pressable>
        ))}
      </View>
      <History key={tab.type} {...tab} />
    </BasePage>
  )
}

function History({ type, status }: (typeof tabs)[number]) {
  const { state, value, retry } = useAnswer(useCallback(() => getHistoryList(status), [status]))
  if (state === 'failed') return <LoadFailed text="历史优惠券没有加载出来，请检查网络" onRetry={retry} />
  async function signIn() {
    if (await signInAtBrand()) retry()
  }
  if (state === 'there' && !value) return <BrandLoginPrompt tab={tabSelectedItem()} onLogin={signIn} />
  if (!value) return <LoadingCards />
  if (value.length === 0) return <CouponEmptyView type={type} />
  return (
    <FlatList
      data={value}
      keyExtractor={({ couponCode }) => couponCode}
      renderItem={({ item }) => <CouponListItem data={item} type={type} />}
      contentContainerStyle={styles.list}
      showsVerticalScrollIndicator={false}
    />
  )
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', height: ypx(44), backgroundColor: colors.surface },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: ypx(15), color: colors.textSoft },
  selected: { fontWeight: '600', color: colors.kitRed },
  line: {
    position: 'absolute',
    bottom: 0,
    width: ypx(24),
    height: ypx(3),
    borderRadius: ypx(2),
    backgroundColor: colors.kitRed,
  },
  list: { paddingVertical: ypx(12) },
})
