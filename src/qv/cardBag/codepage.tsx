import { Fragment } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BarcodeView } from '@/common/base-components/codes/BarcodeView'
import { QrCodeView } from '@/common/base-components/codes/QrCodeView'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { pullUpFullScreen } from './pullUpFullScreen'
import { useWallet } from './state'
import type { SameCoupon } from './wire'

/** The codes of a coupon; of each one, where a card stands for several. */
export default function CodePage() {
  const coupon = useWallet('currentCouponInfo')
  const { sameCoupon = [] } = coupon ?? {}
  const codes: SameCoupon[] = coupon && sameCoupon.length === 0 ? [coupon] : sameCoupon
  return (
    <BasePage
      showCustomHeader
      renderHeader={<Header title={coupon?.activity ?? '券码'} color="#111111" leftIcon="#111" />}
      showCustomFooter
      renderFooter={
        <View style={[styles.footer, { marginBottom: screen.iphoneXBottomHolderHeight }]}>
          <Text style={styles.footerText}>券码会保护你的权益，请只在使用时出示</Text>
        </View>
      }
      backgroundColor={colors.surface}
    >
      {codes.map(({ couponCode, realCouponCode }, index) => (
        <Fragment key={couponCode}>
          <View style={styles.coupon}>
            <Text style={styles.number}>
              {codes.length > 1 ? `第${index + 1}张  ` : ''}
              {realCouponCode}
            </Text>
            <Text style={styles.tip}>向店员出示，轻点条形码可放大</Text>
            <Pressable
              role="button"
              aria-label="放大条形码"
              style={styles.barcode}
              onPress={() => pullUpFullScreen(couponCode)}
            >
              <BarcodeView value={couponCode} width={600} height={140} />
            </Pressable>
            <QrCodeView value={couponCode} size={320} style={styles.qrCode} />
            <View style={styles.divider} />
          </View>
        </Fragment>
      ))}
      {codes.length === 0 && <Text style={[styles.tip, styles.coupon]}>没有找到券码，请从优惠券里打开</Text>}
    </BasePage>
  )
}

const styles = StyleSheet.create({
  coupon: { alignItems: 'center', width: ypx(375), marginTop: ypx(16.5), textAlign: 'center' },
  number: { fontSize: ypx(12), fontWeight: '500', color: '#111' },
  tip: { marginTop: ypx(4), fontSize: ypx(12), lineHeight: ypx(17), color: 'rgba(29, 29, 29, 0.7)' },
  barcode: { marginTop: ypx(12) },
  qrCode: { marginTop: ypx(4), marginBottom: ypx(10) },
  divider: { width: ypx(335), height: 1, marginTop: ypx(16), backgroundColor: '#ededed' },
  footer: {
    width: ypx(375),
    height: ypx(44),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  footerText: { fontSize: ypx(12), color: colors.textFaint },
})
