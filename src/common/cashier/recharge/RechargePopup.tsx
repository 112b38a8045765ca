import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { FloatLayoutSheet } from '@/common/base-components/mini-float-layout/FloatLayoutSheet'
import { ypx } from '@/common/base-core/metrics'
import { traits } from '@/common/base-core/traits'
import type { CashierVisit } from '@/common/cashier/CashierVisit'
import { EVENTNAMES } from '@/common/cashier/events'
import { formatPrice } from '@/common/cashier/formatPrice'
import { AmountHeader } from '@/common/cashier/parts/AmountHeader'
import { shared } from '@/common/cashier/parts/look'
import { SheetButton } from '@/common/cashier/parts/SheetButton'
import type { PayFlow } from '@/common/cashier/paying/PayFlow'
import type { CashierState } from '@/common/cashier/state'
import { eventCenter } from '@/platform/events'
import { deviceEvents } from '@/platform/host/bridge'
import { CardFaceSwiper } from './parts/CardFaceSwiper'
import { RechargeAgreement } from './parts/RechargeAgreement'
import { RechargeGoodsList } from './parts/RechargeGoodsList'
import { RechargePayMethods } from './parts/RechargePayMethods'
import { RechargeSheetHeader } from './parts/RechargeSheetHeader'
import { useScrollHint } from './parts/useScrollHint'
import { type PayMethod, payChannel } from './payMethods'
import { lookAfterRecharge, payRecharge } from './payRecharge'
import { trackClick, trackExposure } from './tracking'
import type { Campaign } from './wire'

interface RechargePopupProps {
  visit: CashierVisit
  flow: PayFlow
  state: CashierState
  campaign: Campaign
  /** It has slid away. */
  onClose: () => void
}

/** The next sheet begins with it too. */
let lastMethod = payChannel[0]

const tableRed = '#e40030'

const titleFor = (faces: number) => ['收银台', '购买后您将获得以下卡面'][faces] ?? '滑动可选择卡面'

/** Sells the prepaid card of one campaign; it slides up as soon as it is drawn. */
export function RechargePopup({ visit, flow, state, campaign, onClose }: RechargePopupProps) {
  const { product } = campaign
  const { rechargeAgreed, payLock } = state
  const faces = product.productSkinList ?? []
  const sheet = useRef<FloatLayoutSheet>(null)
  const [isAtRest, setAtRest] = useState(false)
  const [cardIndex, setCardIndex] = useState(0)
  const [selectedPay, setSelectedPay] = useState(lastMethod)
  const [showTip, setShowTip] = useState(false)
  const scrolling = useScrollHint(isAtRest)
  const slidAway = useRef<() => void>(undefined)
  /** Ends when the sheet is out of sight, at once for one that the customer has closed. */
  const [closeSheet] = useState(
    () => () =>
      new Promise<void>((resolve) => {
        slidAway.current = resolve
        if (sheet.current) sheet.current.close()
        else resolve()
      }),
  )

  useEffect(() => {
    sheet.current?.open()
    trackExposure('cashierfloating_page')
    const agreed = eventCenter.addEventListener(EVENTNAMES.recharge_protocol_agree, () =>
      visit.set({ rechargeAgreed: true }),
    )
    const returned = deviceEvents.addListener('containerShown', () =>
      lookAfterRecharge(visit, flow, closeSheet),
    )
    return () => {
      agreed.remove()
      returned.remove()
    }
  }, [visit, flow, closeSheet])

  function closeByButton() {
    trackExposure('cashierfloating_close')
    sheet.current?.close()
  }
  function chooseMethod(method: PayMethod) {
    if (payLock) return
    trackClick('cashierfloating_paymentmethods')
    lastMethod = method
    setSelectedPay(method)
  }
  function tick(checked: boolean) {
    setShowTip(false)
    visit.set({ rechargeAgreed: checked })
  }
  function pay() {
    if (!rechargeAgreed) return setShowTip(true)
    trackClick('cashierfloating_confirmpayment')
    payRecharge(visit, flow, { campaign, selectedPay, cardIndex }, closeSheet)
  }

  return (
    <FloatLayoutSheet
      ref={sheet}
      headerType="big"
      hasCloseIcon={false}
      maxRate={0.94}
      zIndex={100}
      useRootSiblings={false}
      renderHeader={
        <RechargeSheetHeader
          title={titleFor(faces.length)}
          titlePosition={faces.length > 0 ? 'center' : 'left'}
          onClose={closeByButton}
        />
      }
      onOpenAnimateEnd={() => setAtRest(true)}
      onCloseAnimateEnd={() => {
        onClose()
        slidAway.current?.()
      }}
    >
      <ScrollView {...scrolling} showsVerticalScrollIndicator={false}>
        <CardFaceSwiper productCards={faces} index={cardIndex} onChangeCard={setCardIndex} />
        <AmountHeader amount={product.price} deadline={visit.deadline} />
        <View style={[styles.product, shared.sheetEnd]}>
          <RechargeGoodsList productInfo={product} />
          <View style={shared.hairline} />
          <RechargePayMethods selected={selectedPay} onChange={chooseMethod} />
          <View style={shared.hairline} />
          <View>
            <RechargeAgreement
              checked={rechargeAgreed}
              showTip={showTip && !rechargeAgreed}
              onChecked={tick}
            />
            <View style={[shared.row, traits.rechargePaidAsAtTable && styles.wide]}>
              <SheetButton
                title={formatPrice(product.price, '确认支付 ¥')}
                color={traits.rechargePaidAsAtTable ? tableRed : undefined}
                onPress={pay}
              />
            </View>
          </View>
        </View>
      </ScrollView>
    </FloatLayoutSheet>
  )
}

const styles = StyleSheet.create({
  product: { marginTop: -ypx(8), paddingHorizontal: ypx(16), gap: ypx(8) },
  wide: { marginHorizontal: -ypx(3.5) },
})
