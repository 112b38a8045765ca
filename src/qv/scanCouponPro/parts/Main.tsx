/*
 * Lays out a running campaign and connects its parts. useScanCoupon supplies the member's
 * standing, the actions and the layer to show; the standing feeds the community banner, the coupon
 * list and the main button. Receiving goes through take, which checks the pass-phrase first, and
 * using goes through use, whether it starts from a row, the main button or the success popup. The
 * phrase and the coupon being explained are the state kept here.
 */
import { memo, useMemo, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { layoutService } from '@/common/base-core/layoutService'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { openJumpLink, openToUse } from '@/common/marketing/jumpLinks'
import { MktButton, Tag } from '@/common/marketing/MktButton'
import type { RouterParams } from '@/common/marketing/routerParams'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { useScanCoupon } from '@/qv/scanCouponPro/useScanCoupon'
import type { OfferedCoupon, ReceivedCoupon, ScanCouponActivity } from '@/qv/scanCouponPro/wire'
import { CommandCoupon } from './CommandCoupon'
import { CouponList } from './CouponList'
import { FetchButton } from './FetchButton'
import { JumpRow } from './JumpRow'
import { LbsBlock } from './LbsBlock'
import { ModalPopup } from './ModalPopup'
import { MsgModal } from './MsgModal'
import { MyToast } from './MyToast'
import { NoChancePopup } from './NoChancePopup'
import { PeriodSubscribeButton } from './PeriodSubscribeButton'
import { RuleBlock } from './RuleBlock'

/**
 * Starts in the same colour at zero opacity, so the poster's end blends into the ground without a
 * tint of another colour.
 */
const fadeTo = (color: string) => [
  { offset: 0, color, opacity: 0 },
  { offset: 1, color },
]
/**
 * Runs the gradient from top to bottom: x stays 0 while y goes from 0 to 1.
 */
const downwards = { x1: 0, y1: 0, x2: 0, y2: 1 }

/**
 * Keyed by communityStep; the banner picks its button text by the same value, so a new step needs
 * words in both places.
 */
const communityWords = { group: '加入福利社群后就能领取', friend: '添加福利官好友后就能领取' }

interface MainProps {
  config: ScanCouponActivity
  params: RouterParams
  openActRule: () => void
}

/** The running campaign: what there is to get, and the button that gets it. */
export const Main = memo(function Main({ config, params, openActRule }: MainProps) {
  // The defaults let a campaign file without pageData or without lists render: an empty coupon
  // list or jump list leaves its block out.
  const { baseData = {}, pageData = {} } = config
  const { coupons = [], nonMember, useLink, jumpList = [], groundColour = colors.surface } = pageData
  // Keeps the same array of stops between renders, such as those for each typed letter, until the
  // ground's colour changes.
  const fade = useMemo(() => fadeTo(groundColour), [groundColour])
  const scanCoupon = useScanCoupon(config, params)
  const { standing, warning, layer, receive, refresh, openSettings, verify, closeLayer } = scanCoupon
  // The member's received coupons, renamed to keep them apart from coupons, which are those that
  // the campaign offers.
  const { coupons: held = [], communityStep } = standing
  const [phrase, setPhrase] = useState('')
  // The coupon whose rules are open; undefined means that the rules popup is closed.
  const [explained, setExplained] = useState<OfferedCoupon>()
  const { storeCode, utm_source } = params

  // Shared by the main button and the keyboard's done key, so both ask for the phrase in the same
  // way. A phrase of mere spaces counts as missing.
  function take() {
    if (baseData.hasPhrase && !phrase.trim()) layoutService.toast('请先输入口令')
    else void receive(phrase.trim() || undefined)
  }
  // The coupon may be undefined when the lookup by activity finds nothing. The main button passes
  // held[0], which exists there because buttonOf gives 'use' just for a non-empty list; a row
  // passes the first held coupon of its activity.
  const use = (coupon?: ReceivedCoupon) => openToUse(useLink, coupon)

  // The place block shows for 'LBSCoupon' until the standing says received. The popups at the end
  // follow layer: 'restricted' and 'students' share NoChancePopup, the latter with a way to
  // verify, while an object carries the coupons just received.
  return (
    <View style={[styles.block, { backgroundColor: groundColour }]}>
      {communityStep && (
        <View role="status" style={styles.tips}>
          <Text style={styles.tip}>{communityWords[communityStep]}</Text>
          <MktButton
            btnText={communityStep === 'group' ? '加入社群' : '添加好友'}
            width={150}
            onPress={() => openJumpLink(nonMember?.link)}
          />
        </View>
      )}
      <View style={styles.rest}>
        <ScrollView
          contentContainerStyle={styles.sheet}
          showsVerticalScrollIndicator={false}
          style={styles.scroll}
        >
          <NetworkImage src={pageData.bgImg} mode="widthFix" needDefaultImage={false} style={styles.ground} />
          <View style={styles.ground}>
            <NetworkImage
              src={pageData.topImg}
              mode="widthFix"
              needDefaultImage={false}
              style={styles.poster}
            />
            <LinearGradient stops={fade} axis={downwards} style={styles.posterEnd} />
          </View>
          <View style={styles.content}>
            {baseData.actType === 'LBSCoupon' && !standing.received && (
              <LbsBlock onRefresh={() => void refresh()} onOpenSettings={() => void openSettings()} />
            )}
            {baseData.hasPhrase && <CommandCoupon phrase={phrase} onChange={setPhrase} onSubmit={take} />}
            {coupons.length > 0 && (
              <CouponList
                coupons={coupons}
                onExplain={setExplained}
                held={held.map(({ activityId }) => activityId)}
                onUse={(activityId) => void use(held.find((coupon) => coupon.activityId === activityId))}
              />
            )}
            <PeriodSubscribeButton config={config} params={params} />
            {jumpList.length > 0 && (
              <JumpRow
                title={pageData.jumpTitle}
                entries={jumpList}
                onPress={({ jumpLink }) =>
                  void openJumpLink(jumpLink, { fromCid: params.cid }, { storeCode, utm_source })
                }
              />
            )}
          </View>
        </ScrollView>
        {!!pageData.actRule && <Tag text="活动规则" width={120} height={48} top={40} onPress={openActRule} />}
      </View>
      <FetchButton
        standing={standing}
        actType={baseData.actType}
        onReceive={take}
        onUse={() => void use(held[0])}
      />
      {explained && (
        <RuleBlock
          title={explained.name}
          rules={explained.rules ?? ''}
          onClose={() => setExplained(undefined)}
        />
      )}
      {warning && <MyToast message={warning} />}
      <MsgModal />
      {layer === 'restricted' && <NoChancePopup onClose={closeLayer} />}
      {layer === 'students' && <NoChancePopup onClose={closeLayer} onVerify={verify} />}
      {typeof layer === 'object' && (
        <ModalPopup
          label="领取成功"
          picture={pageData.successImg}
          btnText="去使用"
          onPress={() => {
            // The popup is closed before the way to the coupon opens, so it doesn't wait there
            // when the member comes back.
            closeLayer()
            // layer is still the value of this render, so its coupons can be read after
            // closeLayer. Of several received coupons the first is used.
            void use(layer.received[0])
          }}
          onClose={closeLayer}
        >
          <View style={styles.received}>
            {layer.received.map(({ couponCode, title }) => (
              <Text key={couponCode} numberOfLines={1} style={styles.receivedName}>
                {title}
              </Text>
            ))}
            <Text style={styles.where}>已放入你的优惠券</Text>
          </View>
        </ModalPopup>
      )}
    </View>
  )
})

/**
 * The margin of 102 under the scrolling part makes room for the main button, which ends 46 above
 * the bottom and is 48 high: 94 in all, with 8 to spare. The background and the poster are
 * positioned absolutely, so they take no room in the sheet; the content's top padding of 328 is
 * what puts it below the poster.
 */
const styles = StyleSheet.create({
  block: { flex: 1, width: '100%', overflow: 'hidden' },
  tips: {
    paddingVertical: ypx(8),
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(8),
    backgroundColor: '#fff3dc',
  },
  tip: { color: '#8a3a10', fontSize: ypx(13) },
  /** Ends above the button. */
  rest: { flex: 1, marginBottom: ypx(102) },
  scroll: { flex: 1 },
  /** The ground ends with what stands on it. */
  sheet: { flexGrow: 1, overflow: 'hidden' },
  ground: { position: 'absolute', top: 0, left: 0, width: rpx(750) },
  poster: { width: '100%' },
  posterEnd: { position: 'absolute', right: 0, bottom: 0, left: 0, height: ypx(90) },
  /** Below the poster. */
  content: { paddingTop: ypx(328), paddingBottom: ypx(16) },
  received: {
    width: ypx(320),
    paddingTop: ypx(14),
    paddingHorizontal: ypx(20),
    paddingBottom: ypx(40),
    alignItems: 'center',
  },
  receivedName: { color: colors.text, fontSize: ypx(16), lineHeight: ypx(24), fontWeight: '500' },
  where: { marginTop: ypx(4), color: colors.textFaint, fontSize: ypx(12) },
})
