/*
 * Turns the popup held in the cashier state into the matching dialog or sheet. Since the state has
 * room for a single popup, opening another replaces the current one, and closing means clearing
 * that field on the visit. The popup's type picks the component, and some types bring their own
 * data, such as the ad or a requested donation.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { CashierVisit } from '@/common/cashier/CashierVisit'
import { confirmDonation } from '@/common/cashier/donation/choice'
import { DonationAgreementPopup } from '@/common/cashier/donation/DonationAgreementPopup'
import type { GoodsLine } from '@/common/cashier/params'
import type { PayFlow } from '@/common/cashier/paying/PayFlow'
import { getUnavailableItems } from '@/common/cashier/payTypes/records'
import { type CashierState, isDonationFixed } from '@/common/cashier/state'
import { onDemand } from '@/platform/onDemand'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { GiveUpPayDialog } from './GiveUpPayDialog'
import { InfoSheet } from './InfoSheet'
import { shared } from './look'

/**
 * Loaded through a dynamic import, so the recharge code is not needed for a cashier visit that
 * never opens it.
 */
const RechargeSheets = onDemand(() => import('@/common/cashier/recharge/RechargeSheets'))

interface PopupsProps {
  visit: CashierVisit
  state: CashierState
  flow: PayFlow
}

/** The one popup that is open. */
export function Popups({ visit, state, flow }: PopupsProps) {
  const { popup } = state
  const closePop = () => visit.set({ popup: undefined })
  switch (popup?.type) {
    // The give-up function is handed over detached from the flow, so it has to work without being
    // called on that object.
    case 'dialog':
      return (
        <GiveUpPayDialog
          params={visit.params}
          preVGold={state.preVGold}
          onClose={closePop}
          onGiveUp={flow.giveUp}
        />
      )
    // An empty rule title falls back to the general one too, not just a missing title.
    case 'popAds':
      return (
        <InfoSheet title={popup.ad.ruleTitle || '活动规则'} onClose={closePop}>
          <Text style={styles.rule}>{popup.ad.rule}</Text>
        </InfoSheet>
      )
    // The lines are filtered but not made unique, so the same dish can appear twice; the position
    // is therefore the key.
    case 'unavailableDetails':
      return (
        <InfoSheet title="以下餐品不支持部分支付方式" onClose={closePop}>
          {getUnavailableItems(state).map((line, place) => (
            <UnavailableItem key={place} line={line} baseUrl={visit.params.goodsImgBaseUrl} />
          ))}
        </InfoSheet>
      )
    // The footer for agreeing appears only while consent is outstanding and the donation can still
    // be changed. A popup opened without an amount confirms 0.
    case 'donation':
      return (
        <DonationAgreementPopup
          showFooter={!state.donationInfo.privacyAgreed && !isDonationFixed(state)}
          onConfirm={() => confirmDonation(visit, popup.requestValue ?? 0)}
          onClose={closePop}
        />
      )
    // Both stages of a recharge go to one component, which gets the whole state and so can tell
    // them apart by the popup type.
    case 'recharge':
    case 'rechargeStatus':
      return <RechargeSheets visit={visit} flow={flow} state={state} onClose={closePop} />
    default:
      return null
  }
}

/**
 * A complete address is used as it is; a relative one is appended directly to the base, so the
 * base must bring its own slash. Without a picture the source stays empty rather than becoming the
 * bare base address.
 */
function UnavailableItem({ line, baseUrl = '' }: { line: GoodsLine; baseUrl?: string }) {
  const { goodsImg = '', goodsName, goodsDesc } = line
  return (
    <View style={[shared.row, styles.item]}>
      <QVNetImage
        src={goodsImg && (URL.canParse(goodsImg) ? goodsImg : baseUrl + goodsImg)}
        style={styles.picture}
      />
      <View style={styles.texts}>
        <Text style={styles.name}>{goodsName}</Text>
        {Boolean(goodsDesc) && <Text style={styles.description}>{goodsDesc}</Text>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  rule: { color: colors.textSoft, fontSize: ypx(14), lineHeight: ypx(24) },
  item: { gap: ypx(12) },
  picture: { width: ypx(56), height: ypx(56), borderRadius: ypx(6) },
  texts: { flex: 1, gap: ypx(3) },
  name: { color: colors.text, fontSize: ypx(15) },
  description: { color: colors.textFaint, fontSize: ypx(12) },
})
