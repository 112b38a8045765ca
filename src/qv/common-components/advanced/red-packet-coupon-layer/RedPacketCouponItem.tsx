/*
 * Draws one unused offer as a tappable row: picture, name, value, and where they apply a button,
 * an app badge and a corner ribbon. The wording comes from actionOf and labelOf, and Value formats
 * the amount by the kind of offer. The row holds no state. A tap anywhere on it reports the
 * action's event, if there is one, and hands the whole offer back to the caller.
 */
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { exposureOf } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import grows from './grows.svg'
import { actionOf, labelOf, type RetentionOffer } from './offer'
import ground from './red_p_bg.svg'
import redPacket from './redPacket.svg'

interface RedPacketCouponItemProps {
  offer: RetentionOffer
  /**
   * Address of the badge picture. It shows only for an offer with isAppCoupon, and an empty
   * address shows nothing.
   */
  appCouponTag?: string
  /**
   * Called on each tap of the row, also when the offer has no button of its own.
   */
  onCheckCoupon?(offer: RetentionOffer): void
}

export function RedPacketCouponItem({ offer, appCouponTag, onCheckCoupon }: RedPacketCouponItemProps) {
  // Undefined for a red packet that cannot be expanded. The row then has no button and sends no
  // click event, but a tap still reaches onCheckCoupon.
  const action = actionOf(offer)
  const label = labelOf(offer)
  function check() {
    // Goes out before the callback, so it is sent even if the caller closes the popup there. The
    // button's exposure uses the same event name, which lets the two be set against each other.
    if (action) commonComponentsTracker.onEvent(action.event, { eventType: 'onClickEvent' })
    onCheckCoupon?.(offer)
  }
  // Order matters here: the background comes first so that the rest lies over it, and the badge
  // and ribbon come last. The button gets no handler, because the row's Pressable takes the tap.
  return (
    <Pressable role="button" style={styles.row} onPress={check}>
      <Image source={{ uri: ground }} style={StyleSheet.absoluteFill} />
      <QVNetImage
        src={offer._isCommonCoupon ? offer.icon : { uri: redPacket }}
        mode="aspectFill"
        style={styles.picture}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {offer.activityName}
        </Text>
        <View style={styles.valueLine}>
          <Value offer={offer} />
          {action && (
            <ExView
              expInfo={exposureOf({ eventId: action.event, options: { bl: env.configs.bl } })}
              style={[styles.action, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}
            >
              <Text style={styles.actionText}>{action.text}</Text>
              {action.grows && <Image source={{ uri: grows }} style={styles.grows} />}
            </ExView>
          )}
        </View>
      </View>
      {offer.isAppCoupon && !!appCouponTag && (
        <NetworkImage src={appCouponTag} mode="heightFix" needDefaultImage={false} style={styles.appBadge} />
      )}
      {!!label && (
        <View style={styles.label}>
          <Text style={styles.labelText}>{label}</Text>
          <View style={styles.fold} />
        </View>
      )}
    </Pressable>
  )
}

/**
 * A coupon shows its DiscountPrice alone, held to six characters, so "1234.56" becomes "1234.5". A
 * red packet shows its amount by rule type and then its condition: type 1 with salePrice 10 reads
 * "¥10", type 12 with saleDiscount 8.5 reads "8.5折". Another type leaves just the condition.
 */
function Value({ offer }: { offer: RetentionOffer }) {
  const { useRuleType, extendValue = {} } = offer
  // Nested in the outer Text, so it inherits the red and shares its one-line limit; only size and
  // weight differ.
  const large = (text?: string | number) => <Text style={styles.large}>{text}</Text>
  return (
    <Text numberOfLines={1} style={styles.value}>
      {offer._isCommonCoupon ? (
        large(String(extendValue.DiscountPrice ?? '').slice(0, 6))
      ) : (
        <>
          {useRuleType === 1 && <>¥{large(offer.salePrice)}</>}
          {useRuleType === 12 && <>{large(offer.saleDiscount)}折</>}
          {`\u00a0${extendValue.LimitationDesc ?? ''}`}
        </>
      )}
    </Text>
  )
}

/**
 * Of the row's 548 units, the picture takes 14 + 136 and the margins of the texts 32 + 20, which
 * leaves 346. The button takes 112 of these, and the value gets the other 234. The ribbon hangs 8
 * over the right edge, as wide as the fold below it, so change both together.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', width: rpx(548), height: rpx(164), marginTop: rpx(20) },
  picture: { width: rpx(136), height: rpx(136), marginLeft: rpx(14), borderRadius: rpx(12) },
  texts: { flex: 1, gap: rpx(10), marginTop: rpx(12), marginRight: rpx(20), marginLeft: rpx(32) },
  title: { fontSize: rpx(28), fontWeight: '500', color: '#111111' },
  valueLine: { flexDirection: 'row', alignItems: 'center' },
  value: { flex: 1, fontSize: rpx(20), color: colors.kitRed },
  large: { fontSize: rpx(38), fontWeight: '700' },
  action: {
    alignItems: 'center',
    justifyContent: 'center',
    width: rpx(112),
    height: rpx(48),
    borderRadius: rpx(24),
  },
  actionText: { fontSize: rpx(22), fontWeight: '500', color: colors.surface },
  grows: { position: 'absolute', top: rpx(-8), right: rpx(-8), width: rpx(28), height: rpx(36) },
  appBadge: { position: 'absolute', top: 0, left: 0, height: rpx(32) },
  label: { position: 'absolute', top: rpx(-6), right: rpx(-8), alignItems: 'flex-end' },
  labelText: {
    paddingHorizontal: rpx(12),
    borderRadius: rpx(12),
    borderBottomRightRadius: 0,
    backgroundImage: 'linear-gradient(to right, #F9E5BE, #E9CE97)',
    fontSize: rpx(20),
    lineHeight: rpx(32),
    color: '#462800',
  },
  fold: {
    width: rpx(8),
    height: rpx(8),
    backgroundColor: '#B8955A',
    clipPath: 'polygon(0 0, 100% 0, 0 100%)',
  },
})
