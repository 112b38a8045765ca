/*
 * Asks a user who is about to leave to stay, by listing unused offers above a button to quit and
 * one to go on. Both buttons report their own event and then call closeAction; quitting also
 * leaves the page. The panel's height follows the number of offers, and pictures from
 * appearance_retention may replace the panel's ground and either button. Showing the content, each
 * offer's exposure and both answers are tracked with the same fversion.
 */
import { useEffect } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { exposureOf } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import type { RetentionOffer } from './offer'
import panel from './panel.svg'
import { RedPacketCouponItem } from './RedPacketCouponItem'

export interface Retention {
  /** Only tracked. */
  fVersion?: string
  /**
   * Coupon codes serve as React keys, so they must differ within the list.
   */
  redPacketList?: RetentionOffer[]
  /** Pictures in place of the panel with its title, and of the two buttons. */
  appearance_retention?: Partial<Record<`skin_retention_${'background' | 'next' | 'cancel'}`, string | null>>
  onCheckCoupon?(offer: RetentionOffer): void
}

interface RedPacketCouponContentProps extends Retention {
  appCouponTag?: string
  /**
   * Called on either answer, after the click is reported and, when quitting, before the page is
   * left.
   */
  closeAction(): void
}

/**
 * One to three offers get a panel that fits, 184 more for each. Other counts, an empty list
 * included, get the full height, and a longer list scrolls inside it.
 */
const PANEL_HEIGHTS: Record<number, number | undefined> = { 1: 380, 2: 564, 3: 748 }
const FULL_HEIGHT = 824

export function RedPacketCouponContent(props: RedPacketCouponContentProps) {
  // These defaults replace undefined but not null, so a caller without offers or pictures must
  // leave them out.
  const { fVersion: fversion = '', redPacketList = [], appearance_retention: skin = {}, closeAction } = props
  // Reports the page once when it is mounted, and again if fversion changes.
  useEffect(() => {
    commonComponentsTracker.onEvent('redenvelopepopup_page', {
      eventType: 'onPageEvent',
      params: { fversion },
    })
  }, [fversion])

  // The tail that both buttons share: report first, then close.
  function answer(event: string) {
    commonComponentsTracker.onEvent(event, { eventType: 'onClickEvent', params: { fversion } })
    closeAction()
  }
  // The result of nav.leave() is returned so that useOneAtATime receives it.
  const quit = useOneAtATime(() => {
    answer('redenvelopepopup_quit')
    return nav.leave()
  })
  // Offers are numbered from 0, both in num and in the id.
  const exposure = ({ couponCode }: RetentionOffer, index: number) =>
    exposureOf({
      eventId: 'redenvelopepopup_divinecoupon',
      params: { id: couponCode, num: index, fversion },
      options: { bl: env.configs.bl, id: String(index) },
    })

  // A background picture brings its own title, so the words are left out, but their View stays and
  // keeps the offers 170 below the top. For the buttons, null becomes undefined, the form QVButton
  // is given for no picture, and the plain colour then takes over.
  return (
    <View style={styles.screen}>
      <View style={[styles.panel, { height: rpx(PANEL_HEIGHTS[redPacketList.length] ?? FULL_HEIGHT) }]}>
        <NetworkImage
          src={skin.skin_retention_background || { uri: panel }}
          mode="aspectFill"
          needDefaultImage={false}
          style={styles.ground}
        />
        <View style={styles.title}>
          {!skin.skin_retention_background && (
            <>
              <Text role="heading" style={styles.question}>
                啊？不再看看吗？
              </Text>
              <Text style={styles.reason}>还有优惠没用到呢</Text>
            </>
          )}
        </View>
        <ScrollView
          style={styles.offers}
          contentContainerStyle={[styles.rows, redPacketList.length > 3 && styles.longList]}
          showsVerticalScrollIndicator={false}
        >
          {redPacketList.map((offer, index) => (
            <ExView key={`divinecoupon-${offer.couponCode}`} threshold={0.5} expInfo={exposure(offer, index)}>
              <RedPacketCouponItem
                offer={offer}
                appCouponTag={props.appCouponTag}
                onCheckCoupon={props.onCheckCoupon}
              />
            </ExView>
          ))}
        </ScrollView>
      </View>
      <View style={styles.buttons}>
        <QVButton
          title="狠心退出"
          titleColor="#111111"
          background_image={skin.skin_retention_cancel ?? undefined}
          style={[styles.button, !skin.skin_retention_cancel && styles.white]}
          onClick={quit}
        />
        <QVButton
          title="继续点餐"
          background_image={skin.skin_retention_next ?? undefined}
          style={[
            styles.button,
            !skin.skin_retention_next && { backgroundColor: ThemeColorManager.getPrimaryColor() },
          ]}
          onClick={() => answer('redenvelopepopup_continueordering')}
        />
      </View>
    </View>
  )
}

/**
 * The ground is always 824 high and the panel crops it, so a short panel shows the top of the
 * picture at the same scale. The offers grow with their content up to 630, which with the title's
 * 170 stays within the 824; flexGrow 0 stops the ScrollView from filling the rest.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  panel: { width: rpx(600), borderRadius: rpx(40), overflow: 'hidden', backgroundColor: '#FFF1DF' },
  ground: { position: 'absolute', width: rpx(600), height: rpx(FULL_HEIGHT) },
  title: { height: rpx(170), paddingTop: rpx(44), paddingLeft: rpx(40) },
  question: { fontSize: rpx(44), lineHeight: rpx(62), fontWeight: '700', color: '#462800' },
  reason: { fontSize: rpx(30), lineHeight: rpx(48), color: '#462800' },
  offers: { flexGrow: 0, maxHeight: rpx(630) },
  rows: { alignItems: 'center' },
  longList: { paddingBottom: rpx(20) },
  buttons: { flexDirection: 'row', gap: rpx(38), marginTop: rpx(36) },
  button: { width: rpx(270), height: rpx(80), borderRadius: rpx(40) },
  white: { backgroundColor: colors.surface },
})
