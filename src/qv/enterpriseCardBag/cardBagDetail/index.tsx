import { useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { BarcodeView } from '@/common/base-components/codes/BarcodeView'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { FullBrightness } from '@/qv/common-components/business/FullBrightness'
import { FullscreenBarcode } from '@/qv/common-components/business/FullscreenBarcode'
import { Screenshot } from '@/qv/common-components/business/Screenshot'
import { Footer } from '@/qv/enterpriseCardBag/components/Footer'
import { NoData } from '@/qv/enterpriseCardBag/components/NoData'
import { Sep } from '@/qv/enterpriseCardBag/components/Sep'
import { Tags } from '@/qv/enterpriseCardBag/components/Tags'
import usualPicture from '@/qv/enterpriseCardBag/img/coupon.svg'
import { openedCoupon } from '@/qv/enterpriseCardBag/openedCoupon'
import { spendCoupon } from '@/qv/enterpriseCardBag/spendCoupon'
import type { EnterpriseCoupon, TabItem } from '@/qv/enterpriseCardBag/wire'
import { getConfig } from './getConfig'

/** A coupon of the company's wallet: what it brings, its code and its rules. */
export default function CardBagDetailPage() {
  const [opened] = useState(openedCoupon)
  if (opened) return <Detail {...opened} />
  return (
    <BasePage title="优惠券详情" backgroundColor={colors.page}>
      <NoData loaded info="没有找到这张券，请从卡包里打开" />
    </BasePage>
  )
}

function Detail({ coupon, tab }: { coupon: EnterpriseCoupon; tab: TabItem }) {
  const { activity, amountText, couponCode, validStartTime, validEndTime, leftCnt = 1 } = coupon
  const config = getConfig(coupon, tab.showTemplate)
  const [hasPictureFailed, setPictureFailed] = useState(false)
  const [isFullScreen, setFullScreen] = useState(false)
  const buttons = [
    ...(config.barCodeShow
      ? [{ text: '出示券码', position: 'coupon_showcode', onClick: () => setFullScreen(true) }]
      : []),
    ...(tab.useDefault
      ? [
          {
            text: '立即使用',
            position: 'coupon_gotouse',
            isGrey: !coupon.inDateRange || !coupon.inTimeRange,
            onClick: () => spendCoupon(coupon, tab),
          },
        ]
      : []),
  ]
  // Some rules repeat the line that stands on the coupon's card.
  const rules = (coupon.activityDesc || coupon.LimitationDesc || '').split('\n')
  return (
    <BasePage
      title="优惠券详情"
      backgroundColor={colors.page}
      showCustomFooter={!isFullScreen && buttons.length > 0}
      renderFooter={<Footer buttons={buttons} />}
      renderModelContent={
        isFullScreen && (
          <>
            <FullBrightness />
            <FullscreenBarcode couponCode={couponCode} onClose={() => setFullScreen(false)} />
          </>
        )
      }
    >
      {(config.barCodeShow || config.couponShow) && (
        <Screenshot onScreenshot={() => oru.showToast('券码仅限本人使用，请勿转发截图')} />
      )}
      <View style={styles.card}>
        {hasPictureFailed || !config.headerImg ? (
          <Image source={{ uri: usualPicture }} style={styles.picture} />
        ) : (
          <NetworkImage
            src={config.headerImg}
            mode="aspectFit"
            style={styles.picture}
            onError={() => setPictureFailed(true)}
          />
        )}
        <Text role="heading" style={styles.name}>
          {activity}
        </Text>
        <Tags
          tags={[
            ...(config.phoneExclusive ? [{ text: '手机专享', look: 'red' as const }] : []),
            ...(leftCnt > 1 ? [{ text: `可用${leftCnt}次`, look: 'orange' as const }] : []),
          ]}
        />
        {config.amountShow && <Text style={styles.amount}>{amountText}</Text>}
        {config.couponShow && (
          <Text selectable aria-label="券码" style={styles.code}>
            {couponCode}
          </Text>
        )}
        {config.barCodeShow && (
          <Pressable role="button" aria-label="放大条形码" onPress={() => setFullScreen(true)}>
            <BarcodeView value={couponCode} width={560} height={130} />
            <Text style={styles.codeText}>{couponCode}</Text>
          </Pressable>
        )}
        <Text style={styles.time}>
          有效期 {formatTime(validStartTime, 'yyyy.MM.dd')} 至 {formatTime(validEndTime, 'yyyy.MM.dd')}
        </Text>
        <Sep ground={colors.page} />
        <View style={styles.rules}>
          <Text role="heading" style={styles.caption}>
            使用规则
          </Text>
          {rules.map((line, place) => (
            // Rules may repeat a line, or leave one empty.
            <Text key={`${place} ${line}`} style={styles.rule}>
              {line}
            </Text>
          ))}
        </View>
      </View>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    alignSelf: 'center',
    width: ypx(351),
    marginVertical: ypx(12),
    borderRadius: ypx(10),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  picture: { width: '100%', height: ypx(160), backgroundColor: '#f8f1ec' },
  name: {
    marginVertical: ypx(12),
    paddingHorizontal: ypx(16),
    fontSize: ypx(18),
    lineHeight: ypx(25),
    fontWeight: '600',
    color: '#111',
    textAlign: 'center',
  },
  amount: {
    marginTop: ypx(10),
    fontSize: ypx(30),
    lineHeight: ypx(40),
    fontWeight: '700',
    color: colors.brand,
  },
  code: { marginTop: ypx(14), fontSize: ypx(20), fontWeight: '600', letterSpacing: 1, color: '#111' },
  codeText: { marginTop: ypx(6), fontSize: ypx(13), letterSpacing: 1, color: '#333', textAlign: 'center' },
  time: { marginTop: ypx(14), marginBottom: ypx(12), fontSize: ypx(12), color: colors.textFaint },
  rules: { alignSelf: 'stretch', paddingHorizontal: ypx(16), paddingTop: ypx(8), paddingBottom: ypx(18) },
  caption: { marginBottom: ypx(8), fontSize: ypx(14), fontWeight: '600', color: '#333' },
  rule: { fontSize: ypx(13), lineHeight: ypx(21), color: colors.textSoft },
})
