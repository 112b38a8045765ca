/*
 * Draws one pay type as a row with icon, name, amount, advertising and a control at the right end,
 * followed by whatever belongs beneath it. The row as a whole takes the tap and passes it to its
 * caller; it holds no selection itself. Smaller parts inside the row have press handlers of their
 * own, so touching them does not change the selection. Whether the type is disabled, grey or
 * frozen decides how much is shown and in which colour.
 */
import type { ReactNode } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import type { PayAd } from '@/common/ads/wire'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { payTypeIcon, payTypeSubIcons } from '@/common/cashier/api/payTypeIcon'
import { isStoredValue } from '@/common/cashier/channels'
import { formatPrice } from '@/common/cashier/formatPrice'
import type { PayType } from '@/common/cashier/payTypes/records'
import { cashierTdsdk } from '@/common/cashier/tracking'
import { Together, Unfolding } from '@/platform/components/Unfolding'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { CashierRollingNumber } from './CashierRollingNumber'
import { disabledGrey, shared } from './look'
import { CheckMark, QuestionMark, SwitchMark } from './marks'
import { UnionpayChildPay } from './UnionpayChildPay'

interface PayTypeItemProps {
  data: PayType
  checked: boolean
  gray: boolean
  ad?: PayAd
  showSeperator: boolean
  /** The balance has just been topped up. */
  refreshPage: boolean
  /**
   * Called for disabled and grey rows too, since the row itself never blocks a press; the handler
   * has to decide whether the tap counts.
   */
  onClick: () => void
  onShowPopAds: (ad: PayAd) => void
  /** Stands after the name in place of all that the stored value holds. */
  shownBalance?: number
  /** Stands under the row. */
  children?: ReactNode
}

/** A tap on the slogan chooses nothing. */
const keepFromRow = () => {}

/** One way to pay, with what belongs under it. */
export function PayTypeItem(props: PayTypeItemProps) {
  const { data, checked, gray, ad, showSeperator, onClick, children } = props
  const { code, disabled, subtype } = data
  // A disabled balance counts as an ordinary refused row: it keeps the name from its data and
  // loses the notice about what the balance cannot buy.
  const isBalance = code === 'balance' && !disabled
  const name = isBalance ? '账户余额' : data.text
  // A type with a subtype goes without an icon, but the empty box stays, so its name still lines
  // up with the others.
  const icon = subtype ? undefined : payTypeIcon(code)
  // Dropping the slogan here also brings the small icon beside the name back to full size, because
  // NameLine is told whether a slogan exists.
  const slogan = disabled ? undefined : ad?.slogan
  const isContinued = isBalance && checked && data.leftAmount > 0

  // Stored values are announced as switches because a second tap can turn them off; a channel is
  // one choice among several, hence a radio. The bank offers and the children sit outside the
  // Pressable, so taps on them do not reach the row.
  return (
    <Together>
      <ExView expInfo={subtype ? undefined : { id: code, positionId: code }}>
        <Pressable
          role={isStoredValue(code) ? 'switch' : 'radio'}
          aria-checked={checked}
          style={[shared.row, styles.row]}
          onPress={onClick}
        >
          <View style={[styles.icon, (disabled || gray) && styles.faint]}>
            {icon && <Image source={{ uri: icon }} style={styles.icon} />}
          </View>
          <View style={styles.texts}>
            <NameLine {...props} name={name} hasSlogan={Boolean(slogan)} />
            {isBalance && (
              <Text
                style={styles.notice}
                onPress={() => cashierTdsdk.onEvent('cashier_balancequestionmark_click')}
              >
                公益、部分餐品不可使用余额
              </Text>
            )}
            {Boolean(slogan) && (
              <Unfolding>
                <Text numberOfLines={1} style={shared.tag} onPress={keepFromRow}>
                  {slogan}
                </Text>
              </Unfolding>
            )}
          </View>
          <Control data={data} checked={checked} />
        </Pressable>
        {code === 'unionpay' && !disabled && ad?.children && (
          <Unfolding>
            <UnionpayChildPay payList={ad.children} />
          </Unfolding>
        )}
        {children}
        {showSeperator && !isContinued && (
          <View style={[shared.hairline, styles.separator, subtype && styles.indented]} />
        )}
      </ExView>
    </Together>
  )
}

function NameLine(props: PayTypeItemProps & { name: string; hasSlogan: boolean }) {
  const { data, gray, ad, refreshPage, onShowPopAds, name, hasSlogan } = props
  const { code, disabled, freeze, subtype, accountBalance } = data
  // Points keep their normal colour even when they cannot be used; any other type turns grey when
  // refused, out of reach or frozen.
  const look = [styles.name, code !== 'gatpay' && (disabled || gray || freeze) && styles.greyed]
  // Plain channels carry an account balance of 0 and so show no amount. A gift card shows what it
  // holds even when refused, and points show their figure even at zero.
  const hasAmount = (!disabled && accountBalance > 0) || code === 'orucard' || code === 'gatpay'
  // The fallback applies only to a missing value, so a shown balance of 0 stays 0. Amounts are in
  // fen: 3000 reads as ¥30, while points go without the currency sign.
  const amount = formatPrice(props.shownBalance ?? accountBalance, code === 'gatpay' ? '' : '¥')
  const subIcon = subtype ? undefined : payTypeSubIcons(code)

  // Takes the ad as an argument because the caller has already checked that it exists and has both
  // the flag and a rule text.
  function showRule(rule: PayAd) {
    cashierTdsdk.onEvent('cashier_activesymbol_click')
    onShowPopAds(rule)
  }
  // Only the balance rolls to its new figure after a top-up; the other amounts are plain text that
  // is cut to one line when space runs out.
  return (
    <View style={[shared.row, styles.nameLine]}>
      <Text style={look}>{name}</Text>
      {hasAmount &&
        (refreshPage && code === 'balance' ? (
          <CashierRollingNumber text={amount} style={look} />
        ) : (
          <Text numberOfLines={1} style={[look, styles.amount]}>
            {amount}
          </Text>
        ))}
      {subIcon && (
        <Image source={{ uri: subIcon }} style={hasSlogan ? styles.smallSubIcon : styles.subIcon} />
      )}
      {ad && Boolean(ad.ruleFlag && ad.rule) && (
        <Pressable
          role="button"
          aria-label={`${name}活动规则`}
          style={styles.rule}
          onPress={() => showRule(ad)}
        >
          <QuestionMark size={12} />
        </Pressable>
      )}
    </View>
  )
}

function Control({ data: { code, disabled }, checked }: Pick<PayTypeItemProps, 'data' | 'checked'>) {
  // Comes first so that refused points also say they are unavailable, instead of falling into the
  // empty case below.
  if (disabled) return <Text style={styles.unavailable}>不可用</Text>
  if (code === 'gatpay') return null
  return isStoredValue(code) ? <SwitchMark checked={checked} /> : <CheckMark checked={checked} />
}

/**
 * The separator starts where the names do: row padding 10, icon 36 and gap 6 make 52. The rule
 * mark has padding 8 and an equal negative margin, which widens its touch area from 12 to 28
 * without moving its neighbours.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: ypx(58),
    paddingVertical: ypx(9),
    paddingLeft: ypx(10),
    paddingRight: ypx(14),
    gap: ypx(6),
  },
  icon: { width: ypx(36), height: ypx(36) },
  faint: { opacity: 0.7 },
  texts: { flex: 1, gap: ypx(2) },
  nameLine: { gap: ypx(5) },
  name: { color: colors.text, fontSize: ypx(15), lineHeight: ypx(21), fontWeight: '500' },
  amount: { flexShrink: 1 },
  greyed: { color: disabledGrey },
  subIcon: { width: ypx(24), height: ypx(24) },
  smallSubIcon: { width: ypx(18), height: ypx(18) },
  rule: { margin: -ypx(8), padding: ypx(8) },
  notice: { alignSelf: 'flex-start', color: colors.textFaint, fontSize: ypx(11), lineHeight: ypx(16) },
  unavailable: { color: disabledGrey, fontSize: ypx(13) },
  separator: { marginLeft: ypx(52), marginRight: ypx(14) },
  indented: { marginLeft: ypx(76) },
})
