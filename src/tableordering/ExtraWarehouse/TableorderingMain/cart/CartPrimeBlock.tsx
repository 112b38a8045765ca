/*
 * Offers a membership card inside the cart, in one of two forms: a guest gets a button to sign in,
 * a member a row to add the card to the order and a box to agree to its terms. What is ticked is
 * read from the orders state and not kept here, so a tap only sends the wanted value and the marks
 * follow once the state has changed. The terms are fetched when their link is tapped and shown in
 * a popup.
 */
import { GlobalData } from '@table/globalData'
import { dealPrice } from '@table/menu/prices'
import { fetchPrimeCardUserProtocol } from '@table/state/offers/primeProtocol'
import { consentAgreement, validateBuyPrimeCard } from '@table/state/orders/primeCard'
import { showToast } from '@table/utils/dialogs'
import { handleClickLoginButton } from '@table/utils/login'
import { useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CmsRulePopup, type CmsRulePopupHandle } from '@/common/cms-popup/CmsRulePopup'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVRadio } from '@/qv/common-components/common/QVRadio'

/** The membership card that can be bought with the order; guests are told of it, and sign in first. */
export function CartPrimeBlock() {
  // A token in the user info is what makes a member here.
  const isMember = useAppSelector(({ table_global }) => Boolean(table_global.userInfo.token))
  const card = useAppSelector(({ orders }) => orders.onSalePrime)
  const hasDishes = useAppSelector(({ orders }) => Boolean(orders.order?.items.length))
  // The card goes with an order, so without dishes neither form appears.
  if (!hasDishes) return null
  // Guests see it only with showPrePrime set. It is read straight from GlobalData, not through a
  // selector, so a change to it alone brings no new render.
  if (!isMember) return GlobalData.showPrePrime ? <CardForGuests /> : null
  return card && <CardOnOffer />
}

function CardForGuests() {
  // The fallbacks apply to undefined fields and to missing menu content alike, so the title is
  // there before the menu has loaded.
  const { title = '尊享卡', desc = '' } = useAppSelector(({ misc }) => misc.menuContent?.preConfig) ?? {}
  const logIn = useOneAtATime(handleClickLoginButton)
  return (
    <View style={styles.seat}>
      <View style={styles.block}>
        <View style={styles.texts}>
          <Text style={styles.name}>{title}</Text>
          <Text numberOfLines={1} style={styles.note}>
            {desc}
          </Text>
        </View>
        <Pressable accessibilityRole="button" style={styles.button} onPress={logIn}>
          <Text style={styles.buttonText}>登录后开通</Text>
        </Pressable>
      </View>
    </View>
  )
}

function CardOnOffer() {
  // The card is read again here and checked below, after the hooks, because hooks must run in the
  // same order on every render.
  const {
    onSalePrime: card,
    onlyBuyPrimeState: isBought,
    agreementSelect: isAgreed,
    selectArgee: isReminded,
  } = useAppSelector(({ orders }) => orders)
  // Sends the opposite of the present state: with the card in the order '0' goes out, without it
  // '1'. The agreement goes along as 1 or 0, so the check can take it into account.
  const buy = useOneAtATime(() =>
    validateBuyPrimeCard({ value: isBought ? '0' : '1', consentAgreement: isAgreed ? 1 : 0 }),
  )
  const agree = useOneAtATime(() => consentAgreement({ value: isAgreed ? '0' : '1' }))
  if (!card) return null
  // With the price defaults of 0, a card without originalPrice shows no struck-out price, as 0 is
  // never above a price of 0 or more. At 1000 against 1500 the former price appears; at equal
  // prices it doesn't.
  const { primeMemberTypeName = '尊享卡', cardPrice = 0, originalPrice = 0, cardDisAmount = 0 } = card
  // A saving on this order goes before the card's general subtitle; 0 or a missing amount falls
  // back to the subtitle.
  const saving = cardDisAmount > 0 ? `本单立省¥${yuan(cardDisAmount)}` : card.onlineSubtitle
  return (
    <View style={styles.seat}>
      <View style={styles.block}>
        <Pressable
          accessibilityRole="checkbox"
          accessibilityState={{ checked: isBought }}
          accessibilityLabel={`随单开通${primeMemberTypeName}`}
          style={styles.offer}
          onPress={buy}
        >
          <View style={styles.texts}>
            <Text style={styles.name}>{primeMemberTypeName}</Text>
            <Text numberOfLines={1} style={styles.note}>
              {saving}
            </Text>
          </View>
          <Text style={styles.price}>
            ¥{dealPrice(cardPrice)}
            {originalPrice > cardPrice && <Text style={styles.former}> ¥{yuan(originalPrice)}</Text>}
          </Text>
          <QVRadio isSelected={isBought} size={36} />
        </Pressable>
      </View>
      <View style={styles.agreement}>
        <Pressable
          accessibilityRole="checkbox"
          accessibilityState={{ checked: isAgreed }}
          style={styles.agreeing}
          onPress={agree}
        >
          <QVRadio isSelected={isAgreed} size={26} />
          <Text style={[styles.small, isReminded && !isAgreed && styles.reminded]}>我已阅读并同意</Text>
        </Pressable>
        <Agreement />
      </View>
    </View>
  )
}

function Agreement() {
  const popup = useRef<CmsRulePopupHandle>(null)
  // Stays set after the popup closes; a later successful fetch replaces it.
  const [agreement, setAgreement] = useState<{ title?: string; value: string }>()
  const open = useOneAtATime(async () => {
    // A rejected request becomes null, so failure and an empty answer end in the same toast and
    // the popup stays shut.
    const fetched = await fetchPrimeCardUserProtocol().catch(() => null)
    if (!fetched) return showToast('协议没有加载出来，请稍后再试')
    // The text is set before the popup is told to open, so that it doesn't open on the empty
    // content of the first render.
    setAgreement(fetched)
    popup.current?.open()
  })
  return (
    <>
      <Text accessibilityRole="link" style={[styles.small, styles.link]} onPress={open}>
        《尊享卡用户协议》
      </Text>
      <CmsRulePopup ref={popup} title={agreement?.title} content={agreement?.value ?? ''} />
    </>
  )
}

/**
 * The reminded style turns the consent text red only while a reminder is set and the box is still
 * unticked; ticking it brings the grey back even if the reminder remains.
 */
const styles = StyleSheet.create({
  seat: { justifyContent: 'center', gap: ypx(6), height: ypx(109), paddingHorizontal: ypx(16) },
  block: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(62),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(8),
    backgroundColor: '#FBE3BC',
  },
  offer: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: ypx(10) },
  texts: { flex: 1, gap: ypx(2) },
  name: { fontSize: ypx(15), fontWeight: '600', color: '#783000' },
  note: { fontSize: ypx(12), color: '#9A5A1E' },
  price: { fontSize: ypx(16), fontWeight: '600', color: '#783000' },
  former: { fontSize: ypx(11), fontWeight: '400', textDecorationLine: 'line-through' },
  button: { paddingHorizontal: ypx(12), borderRadius: ypx(14), backgroundColor: '#462800' },
  buttonText: { fontSize: ypx(12), lineHeight: ypx(28), color: '#F5E5C6' },
  agreement: { flexDirection: 'row', alignItems: 'center' },
  agreeing: { flexDirection: 'row', alignItems: 'center', gap: ypx(4) },
  small: { fontSize: ypx(11), lineHeight: ypx(16), color: '#888888' },
  reminded: { color: colors.kitRed },
  link: { color: '#9A5A1E' },
})
