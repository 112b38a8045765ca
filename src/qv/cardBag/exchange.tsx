import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { asMember } from '@/common/auth/asMember'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { isLost, sureOf } from '@/common/network/sureOf'
import type { ApiError } from '@/common/network/types'
import { tracker } from '@/common/tracking/tracker'
import { Svg } from '@/platform/components/Svg'
import { usePage } from '@/platform/navigation/PageContext'
import { useIsOnTop } from '@/platform/navigation/useIsOnTop'
import { useOneAtATime } from '@/platform/oneAtATime'
import { alreadyOwn, type ExchangedCoupon } from './claimsWire'
import { CodeDone } from './exchange/CodeDone'
import { type CodeKind, codeTexts, isCode, plainCode } from './exchange/codeTexts'
import { scanCouponQRCode } from './scanCouponQRCode'
import { wallet } from './state'
import { walletApi } from './WalletApi'
import { expectArrival, showArrival } from './walletService'

/** What the code has brought before, when it is the member's own. */
function ownCoupon(error: ApiError): ExchangedCoupon {
  if (String(error.code) === alreadyOwn && error.data) return error.data as ExchangedCoupon
  throw error
}

/** Exchanges a printed code for a coupon, or binds a paper coupon to the account. */
export default function CodeExchangePage() {
  const { kind: given, code: scanned = '' } = usePage<{ kind?: string; code?: string }>()?.options ?? {}
  const kind: CodeKind = given === 'bind' ? 'bind' : 'exchange'
  const texts = codeTexts[kind]
  const [written, setWritten] = useState(scanned)
  const [fault, setFault] = useState('')
  const [coupon, setCoupon] = useState<ExchangedCoupon>()
  /** The code of which nobody knows whether it has brought its coupon. */
  const unanswered = useRef('')
  const isOnTop = useIsOnTop()
  useEffect(() => {
    tracker.onPageEvent('exchangebinding_page', null, { id: 'default' })
  }, [])

  function write(text: string) {
    setWritten(text)
    setFault('')
  }

  const scan = useOneAtATime(async () => {
    const text = await scanCouponQRCode()
    if (text === null) return
    const code = plainCode(text)
    if (isCode(code)) write(code)
    else setFault(`没有扫到${texts.label}，请扫描券面或卡片上的码`)
  })

  const submit = useOneAtATime(async () => {
    const code = plainCode(written)
    if (!isCode(code)) return setFault(`${texts.label}是6至20位字母或数字`)
    const ask = kind === 'bind' ? walletApi.bindCoupon : walletApi.exchangeCode
    const redeem = () => asMember((token) => ask(token, code))
    // Each code is good for one coupon, so that it can be sent again.
    const redeemAgain = () => redeem().catch(ownCoupon)
    try {
      const found = await sureOf(unanswered.current === code ? redeemAgain : redeem, redeemAgain)
      if (!found) return
      // Whoever has gone back meanwhile sees it come in the wallet.
      if (!isOnTop()) {
        oru.showToast(texts.done)
        return void showArrival(found)
      }
      expectArrival(found)
      setCoupon(found)
      write('')
    } catch (error) {
      console.warn('exchange', error)
      unanswered.current = isLost(error) ? code : ''
      const text = (error as ApiError | null)?.desc || '没有收到结果，请再试一次'
      if (!isOnTop()) oru.showToast(text)
      setFault(text)
    }
  })

  /** The wallet is the page below, unless a link has led here. */
  function viewCoupon() {
    setCoupon(undefined)
    if (wallet().tabConfig.length > 0) nav.navigateBack()
    else void nav.redirectTo('@/qv/cardBag/home', { activityId: coupon?.activityId })
  }

  return (
    <BasePage
      showCustomHeader
      renderHeader={<Header title={texts.title} color="#111" leftIcon="#111" />}
      backgroundColor={colors.page}
    >
      <View style={styles.card}>
        <Text style={styles.label}>{texts.label}</Text>
        <View style={styles.field}>
          <TextInput
            aria-label={texts.label}
            value={written}
            onChangeText={write}
            onSubmitEditing={submit}
            placeholder={texts.place}
            placeholderTextColor="#999"
            autoCapitalize="characters"
            autoCorrect={false}
            maxLength={30}
            style={styles.input}
          />
          <Pressable role="button" aria-label="扫码填写" onPress={scan}>
            <ScanSign />
          </Pressable>
        </View>
        <Text aria-live="polite" style={styles.fault}>
          {fault}
        </Text>
        <Pressable
          role="button"
          disabled={!written.trim()}
          style={[styles.button, !written.trim() && styles.off]}
          onPress={submit}
        >
          <Text style={styles.buttonText}>{texts.button}</Text>
        </Pressable>
      </View>
      <Text style={styles.note}>
        {'每个码只能使用一次，到账后不能转赠。\n券的有效期和使用规则以到账后的优惠券为准。'}
      </Text>
      {coupon && (
        <CodeDone
          title={texts.done}
          again={texts.again}
          onAgain={() => setCoupon(undefined)}
          onView={viewCoupon}
        />
      )}
    </BasePage>
  )
}

function ScanSign() {
  return (
    <Svg width={ypx(22)} height={ypx(22)} viewBox="0 0 22 22" fill="none" stroke="#555">
      <path
        d="M2 7V2H7M15 2H20V7M20 15V20H15M7 20H2V15M2 11H20"
        strokeWidth="1.6"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}

const styles = StyleSheet.create({
  card: { margin: ypx(10), padding: ypx(16), borderRadius: ypx(12), backgroundColor: colors.surface },
  label: { fontSize: ypx(15), fontWeight: '500', color: '#111' },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(48),
    marginTop: ypx(12),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(8),
    backgroundColor: '#f5f5f5',
  },
  input: { flex: 1, minWidth: 0, height: '100%', fontSize: ypx(16), color: '#111', outlineWidth: 0 },
  fault: {
    minHeight: ypx(18),
    marginTop: ypx(8),
    fontSize: ypx(12),
    lineHeight: ypx(18),
    color: colors.kitRed,
  },
  button: {
    height: ypx(44),
    marginTop: ypx(14),
    borderRadius: ypx(22),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.kitRed,
  },
  off: { backgroundColor: colors.disabled },
  buttonText: { fontSize: ypx(16), fontWeight: '500', color: colors.surface },
  note: {
    marginHorizontal: ypx(26),
    marginTop: ypx(6),
    fontSize: ypx(12),
    lineHeight: ypx(19),
    color: colors.textFaint,
  },
})
