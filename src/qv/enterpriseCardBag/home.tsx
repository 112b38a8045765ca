/*
 * Shows the wallet's tabs and the coupons of the chosen one. The user's token and the tab together
 * drive the loading, so a change of either fetches anew. The list area then shows one of four
 * things: a call to sign in, a failure with a retry, a spinner, or the coupons. Tapping a coupon
 * either opens its page or spends it, and spending may end in a dialog instead of a menu.
 */
import { useEffect, useState } from 'react'
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { CommonConfirm } from '@/common/base-components/popups/CommonConfirm'
import { useNewDay } from '@/common/base-core/hooks/useWhenDue'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useShareMenu } from '@/common/marketing/useShareApp'
import { useDidReturn, usePage } from '@/platform/navigation/PageContext'
import { ornament } from '@/platform/ornament'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { InterconnectionTips } from '@/qv/Interconnection/InterconnectionTips'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'
import { CouponItem } from './components/CouponItem'
import { NoData } from './components/NoData'
import { NoticeBanner } from './components/NoticeBanner'
import { openCoupon } from './openedCoupon'
import { keepParams } from './sources/keepParams'
import { useGetBanner } from './sources/useGetBanner'
import { useGetCard } from './sources/useGetCard'
import { useGetConfig } from './sources/useGetConfig'
import { useUserInfo, type WalletParams } from './sources/useUserInfo'
import { spendCoupon, USED_AT_TILL } from './spendCoupon'
import { couponTabClick, gotoDetailClick, packageLoad, tdBackClick } from './track'
import type { EnterpriseCoupon } from './wire'

const QvWYSIWYGPop = ornament(() => import('@/common/ad-popup/QvWYSIWYGPop'))

/** By which the editors' settings name this wallet. */
const CONFIG_KEY = 'enterpriseCardBag'

/** "卡包": the coupons of somebody who orders for a company. */
export default function CardBagHomePage() {
  useShareMenu(() => ({ title: '卡包' }))
  const params = usePage<WalletParams & { activityId?: string }>()?.options ?? {}
  // A copy made once, for two reasons: the login writes `kscode` into the object it gets, which
  // must not reach the page's own options, and a stable object lets the effect below run once per
  // mount.
  const [given] = useState(() => ({ ...params }))
  // Stands before `useUserInfo`, whose own effect starts the login, so the parameters are stored
  // before `kscode` is added to them.
  useEffect(() => {
    keepParams(given)
    packageLoad()
  }, [given])

  // `isAsked` turns true once the first search for a user has ended, even if it failed. Until then
  // a missing token doesn't mean a guest.
  const { token, isAsked, signIn } = useUserInfo(given)
  const [tabItems] = useGetConfig(CONFIG_KEY)
  const [index, setIndex] = useState(0)
  const [banner] = useGetBanner()
  /** The coupon about which the customer is told that a till takes it. */
  const [shownAtTill, setShownAtTill] = useState<EnterpriseCoupon>()
  // Undefined until the tabs have come; `useGetCard` then loads nothing and stays at 'waiting'.
  const tab = tabItems[index]
  // Right after a change of tab the old coupons are held back: while the value still belongs to
  // `tabApiId` 1 and tab 2 is chosen, the state is 'waiting' and the list empty.
  const { state, coupons, retry } = useGetCard(token, tab)
  // One of them may be spent by now, or run out.
  useDidReturn(retry)
  // `inDateRange` comes with the loaded coupon, so a list kept past midnight would still tell of
  // yesterday.
  useNewDay(retry)

  // The tab goes along because `openCoupon` remembers both for the detail page, which gets no
  // parameters.
  function open(coupon: EnterpriseCoupon) {
    gotoDetailClick({ activityId: coupon.activityId })
    return openCoupon(coupon, tab)
  }
  // The dialog comes only for a coupon that neither a menu nor a table takes. With `useDefault` 1
  // the menu opens; with 0 and no `scansTable` the answer is `USED_AT_TILL`. Outside its hours or
  // days a toast appears and nothing else happens.
  async function use(coupon: EnterpriseCoupon) {
    if ((await spendCoupon(coupon, tab)) === USED_AT_TILL) setShownAtTill(coupon)
  }
  function leave() {
    tdBackClick()
    return nav.navigateBack()
  }

  // The guest's case has to be tested first: without a token the state never gets to 'there', and
  // the spinner would hide the way to sign in. An empty answer counts as 'there', so the list
  // draws nothing and `NoData` steps in.
  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={colors.page}
      renderHeader={<Header title="卡包" onLeftClick={leave} />}
      renderModelContent={
        <>
          {token && <QvWYSIWYGPop channel="qventerprisecardbag" />}
          {shownAtTill && (
            <CommonConfirm
              maskClick={() => setShownAtTill(undefined)}
              btnInfo={[
                { btnText: '知道了', onClick: () => setShownAtTill(undefined) },
                {
                  btnText: '出示券码',
                  isActive: true,
                  onClick: () => {
                    // Closed first, so the dialog doesn't wait here on the way back. `shownAtTill`
                    // still holds the coupon on the next line, as a state change shows only in the
                    // next render.
                    setShownAtTill(undefined)
                    void open(shownAtTill)
                  },
                },
              ]}
            >
              <Text style={styles.question}>这张券在餐厅使用，点餐时请向店员出示券码</Text>
            </CommonConfirm>
          )}
        </>
      }
    >
      {tabItems.length > 1 && (
        <View role="tablist" style={styles.tabs}>
          {tabItems.map(({ tabName, tabApiId, tabTdKey }, place) => (
            <Pressable
              key={tabApiId}
              role="tab"
              aria-selected={place === index}
              style={styles.tab}
              onPress={() => {
                // Reports a tap on the tab already chosen as well, though the index then stays the
                // same.
                couponTabClick(tabTdKey)
                setIndex(place)
              }}
            >
              <Text style={[styles.tabName, place === index && styles.activeName]}>{tabName}</Text>
              {place === index && <View style={styles.line} />}
            </Pressable>
          ))}
        </View>
      )}
      <InterconnectionTips scenKey="wq_app_mycoupon" />
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        {banner?.text && <NoticeBanner {...banner} />}
        {isAsked && !token ? (
          <View style={styles.instead}>
            <ListEmpty texts="登录后查看我的优惠券" action="去登录" onPress={signIn} />
          </View>
        ) : state === 'failed' ? (
          <View style={styles.instead}>
            <LoadFailed text="优惠券没有取到" onRetry={retry} />
          </View>
        ) : state === 'waiting' ? (
          <ActivityIndicator color={colors.brand} style={styles.instead} />
        ) : (
          coupons.map((coupon) => (
            <CouponItem
              key={coupon.couponCode}
              coupon={coupon}
              isMeant={coupon.activityId === params.activityId}
              onOpen={() => open(coupon)}
              onUse={() => use(coupon)}
            />
          ))
        )}
        <NoData loaded={state === 'there' && coupons.length === 0} />
      </ScrollView>
    </BasePage>
  )
}

/**
 * The marker under the active name is positioned absolutely, so it doesn't push the name up.
 */
const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', height: ypx(44), backgroundColor: colors.surface },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  tabName: { fontSize: ypx(15), color: colors.textSoft },
  activeName: { fontWeight: '600', color: colors.brand },
  line: {
    position: 'absolute',
    bottom: 0,
    width: ypx(22),
    height: ypx(3),
    borderRadius: ypx(2),
    backgroundColor: colors.brand,
  },
  list: { flex: 1 },
  content: { paddingTop: ypx(10), paddingBottom: ypx(32) },
  instead: { marginTop: ypx(90) },
  question: { padding: ypx(24), fontSize: ypx(15), lineHeight: ypx(23), color: '#333', textAlign: 'center' },
})
