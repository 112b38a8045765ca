import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { SubscriberMask } from '@/common/base-components/SubscriberMask'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { BusyView } from './BusyView'
import { isQVDI } from './businessLines'
import { callbackRegistry } from './callbackRegistry'
import { DonationPanel } from './donation/DonationPanel'
import { givenParams } from './open'
import type { CashierParams } from './params'
import { AmountHeader } from './parts/AmountHeader'
import { cashierGround } from './parts/look'
import { PayButton, PayButtonSpace } from './parts/PayButton'
import { PayTypeGroups } from './parts/PayTypeGroups'
import { Popups } from './parts/Popups'
import { totalPayAmount } from './state'
import { useCashier } from './useCashier'

const frame = {
  title: '收银台',
  headerBackgroundColor: cashierGround,
  backgroundColor: cashierGround,
  disableScroll: true,
}

const noticeScenes: Record<string, string | undefined> = {
  QVHS: 'wq_wemini_delivery_pay',
  QVDI_CO: 'wq_wemini_takeout_pay',
  QVDI: 'wq_wemini_dinein_pay',
}

export default function CashierPage() {
  const [params] = useState(givenParams)
  useEffect(() => callbackRegistry.decrease, [])
  return params ? <Cashier params={params} /> : <NoOrder />
}

function Cashier({ params }: { params: CashierParams }) {
  const { visit, flow, state } = useCashier(params)
  const { businessApp } = params.orderInfo
  return (
    <BasePage
      {...frame}
      showCustomHeader
      renderHeader={
        <Header
          title={frame.title}
          backgroundColor={frame.headerBackgroundColor}
          isRnTransparentTitle={params.statusBarTranslucent}
          onLeftClick={flow.back}
        />
      }
      renderModelContent={
        <>
          <Popups visit={visit} state={state} flow={flow} />
          <BusyView />
        </>
      }
    >
      <AmountHeader
        amount={totalPayAmount(state)}
        deadline={isQVDI(businessApp) ? undefined : visit.deadline}
        onTimeout={flow.look}
      />
      {state.hasOrnaments && <SubscriberMask type={noticeScenes[businessApp] ?? 'cashier'} />}
      <ScrollView
        aria-label="支付方式列表"
        aria-busy={!state.hasOrnaments}
        showsVerticalScrollIndicator={false}
      >
        <DonationPanel visit={visit} state={state} />
        <PayTypeGroups visit={visit} state={state} />
        <PayButtonSpace state={state} />
      </ScrollView>
      <PayButton state={state} onPay={flow.pay} />
    </BasePage>
  )
}

function NoOrder() {
  return (
    <BasePage {...frame}>
      <CommonErrorView
        titleArr={['没有待支付的订单']}
        subtitleArr={['请从订单页面重新发起支付']}
        btnArr={[{ text: '返回上一页', handler: () => nav.navigateBack() }]}
        containerStyle={styles.noOrder}
      />
    </BasePage>
  )
}

const styles = StyleSheet.create({
  noOrder: { marginTop: ypx(100), backgroundColor: cashierGround },
})
