import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { yuan } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useShareMenu } from '@/common/marketing/useShareApp'
import { useOneAtATime } from '@/platform/oneAtATime'
import '@/qv/address/core/popLoader'
import { hidePhone } from '@/qv/address/services/addressUtils'
import { ADDRESS_POPUP_KEY } from '@/qv/address/services/popupOpeners'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { EnterpriseBanners } from '@/qv/enterprise/other/banner/EnterpriseBanners'
import { OTHER_PAGES } from '@/qv/enterprise/other/pageNames'
import { myOrders, ORDER_LIST } from '@/qv/newOrderList/myOrders'
import { COMPANY_HOME } from '@/qv/ordering/core/company'
import { buildShareRecord, portalExtra } from '@/qv/ordering/core/share'
import { Popup } from '@/qv/ordering-shared/popups/Popup'
import { ConfirmPop } from './ConfirmPop'
import employeePicture from './img/employee.svg'
import guestPicture from './img/grey.svg'
import neighbourPicture from './img/neighbour.svg'
import { contentTop, indicatorTop } from './layout'
import { AddressCard } from './parts/AddressCard'
import { MainHeader } from './parts/MainHeader'
import { ProductList } from './parts/ProductList'
import { UserBar } from './parts/UserBar'
import { trackEnterprise } from './trackIds'
import { useHome } from './useHome'
import { useOrderingEntry } from './useOrderingEntry'

const COUPONS = '@/qv/enterpriseCardBag/index'

/** Where employees order to their company, and neighbours to their community. */
export default function EnterpriseHomePage() {
  const home = useHome()
  const { isCommunity, state, params } = home
  const entry = useOrderingEntry(params, home.intent)
  const [isScrolled, setScrolled] = useState(false)
  const { cmsData, portalProductList } = useAppSelector(({ enterprise_data }) => enterprise_data)
  useShareMenu(() => buildShareRecord(COMPANY_HOME, 'portal', portalExtra({ isCommunity, cmsData })))
  return (
    <BasePage
      disableScroll
      showCustomHeader
      backgroundColor={colors.page}
      renderHeader={
        <MainHeader
          title={isCommunity ? '社区专送' : '企业送'}
          isSolid={isScrolled}
          notice={cmsData.notice}
          onBack={home.onClickBackBtn}
          onShare={home.handleShare}
          onMe={() => nav.navigateTo(OTHER_PAGES.ME)}
        />
      }
      renderModelContent={
        <>
          <ConfirmPop {...home.popProps} />
          <Popup
            kind="address_time"
            name={ADDRESS_POPUP_KEY.BOOKING_POPUP}
            load={() => import('@/qv/address/popups/AddressTimePicker')}
          />
          <Popup
            kind="address_store"
            name={ADDRESS_POPUP_KEY.ADDRESS_STORE_POPUP}
            height={364}
            load={() => import('@/qv/address/store-popups/StoreTypePicker')}
          />
        </>
      }
    >
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > ypx(40))}
        style={styles.scroller}
      >
        <View style={styles.banner}>
          <EnterpriseBanners isCommunity={isCommunity} indicatorTop={rpx(indicatorTop)} />
        </View>
        <View style={styles.content}>
          {state === 'failed' ? (
            <LoadFailed text="没有取到您的企业信息" style={styles.failed} onRetry={home.retry} />
          ) : (
            <>
              <Customer {...home} />
              <AddressCard {...entry} isWaiting={state === 'waiting'} />
            </>
          )}
          <ProductList products={portalProductList} />
        </View>
      </ScrollView>
    </BasePage>
  )
}

function Customer({ isCommunity, state, signIn }: ReturnType<typeof useHome>) {
  const user = useAppSelector(({ initial_data }) => initial_data.userInfo)
  const { selectEnterprise, mealSubsidyBalance, bindStatus } = useAppSelector((all) => all.enterprise_data)
  const open = useOneAtATime((page: string, params?: object) => nav.navigateTo(page, params))
  const asEmployee = [
    {
      title: '我的卡包',
      onPress() {
        trackEnterprise('enterprisetopic_mycardbag_click')
        return open(COUPONS)
      },
    },
    {
      title: '我的订单',
      onPress() {
        trackEnterprise('enterprisetopic_myorder_click')
        return open(ORDER_LIST, myOrders)
      },
    },
  ]
  const asOutsider = [
    {
      title: '员工绑定',
      onPress() {
        trackEnterprise('enterprisetopic_employeebinding_clickd')
        return open(OTHER_PAGES.COMPANY)
      },
    },
    {
      title: '企业注册',
      onPress() {
        trackEnterprise('enterprisetopic_enterpriseregistration_click')
        return open(OTHER_PAGES.REGISTER)
      },
    },
  ]
  if (!user?.token)
    return (
      <UserBar
        picture={guestPicture}
        name={state === 'guest' ? '登录后点餐' : ' '}
        onName={state === 'guest' ? signIn : undefined}
        buttons={isCommunity ? asEmployee : asOutsider}
      />
    )
  const isEmployee = !isCommunity && bindStatus
  const allowance =
    isEmployee && selectEnterprise?.enabledEnterprisePay ? mealSubsidyBalance?.balance : undefined
  return (
    <UserBar
      picture={isCommunity ? neighbourPicture : isEmployee ? employeePicture : guestPicture}
      name={selectEnterprise?.selectedAddress?.name || hidePhone(user.phone) || 'Velodash用户'}
      detail={
        isCommunity
          ? '邻里一起点，送到家门口'
          : isEmployee
            ? selectEnterprise?.enterpriseName
            : state === 'waiting'
              ? ' '
              : '还没有绑定企业'
      }
      value={allowance === undefined ? undefined : [`¥${yuan(allowance)}`, '企业餐补']}
      buttons={isEmployee || isCommunity || state === 'waiting' ? asEmployee : asOutsider}
    />
  )
}

const styles = StyleSheet.create({
  scroller: { flex: 1, backgroundColor: colors.page },
  banner: { position: 'absolute', top: 0, left: 0 },
  content: {
    zIndex: 9,
    alignItems: 'center',
    marginTop: rpx(contentTop),
    paddingBottom: ypx(32),
  },
  failed: { width: ypx(343), borderRadius: ypx(12), backgroundColor: colors.surface },
})
