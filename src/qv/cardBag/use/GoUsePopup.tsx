/*
 * Lets the customer choose how to use a coupon of the brand, in a sheet opened through the ref.
 * The coupon's channels decide what is drawn: a button for each way to order, or the till picture
 * when there is none, and below it the code or a hint. A way's button goes on to
 * `orderWithCoupon`, the code's button to the page that shows it. Both close the sheet first.
 * `DefaultUseLayer` reuses the till picture and the code block for its own sheet.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { UseWay } from '@/qv/cardBag/configWire'
import { openCouponCodePage } from '@/qv/cardBag/openCouponCodePage'
import { useWallet } from '@/qv/cardBag/state'
import { kindOfUse } from '@/qv/cardBag/walletConfig'
import type { WalletCoupon } from '@/qv/cardBag/walletCoupon'
import dineIn from '@/qv/common-components/business/benefit-layer/parts/dineIn.svg'
import { CodeBox } from './CodeBox'
import { isForPartner, orderWithCoupon } from './goToUseCoupon'
import { UseSheet, type UseSheetHandle } from './UseSheet'
import { buildUseChannelEntries } from './useChannelEntries'
import { CHANNEL_INDEX } from './useLink'

export interface GoUsePopupHandle {
  open(options: { couponInfo: WalletCoupon }): void
}

/**
 * Pairs the channel name that a coupon carries with the key its configuration uses. The buttons
 * stand in this order, whatever the order of the coupon's own list.
 */
const ways: [channel: keyof typeof CHANNEL_INDEX, way: UseWay][] = [
  ['Delivery', 'delivery'],
  ['CarryOut', 'carryout'],
  ['PreOrder', 'scanCode'],
]

/** Asks how the coupon is to be used: the ways to order that it holds for, and its code for a till. */
export function GoUsePopup({ ref }: { ref: Ref<GoUsePopupHandle> }) {
  const sheet = useRef<UseSheetHandle>(null)
  const [coupon, setCoupon] = useState<WalletCoupon>()
  useImperativeHandle(
    ref,
    () => ({
      open({ couponInfo }) {
        // The coupon is also the condition for drawing `Ways`, so before the first opening the
        // sheet has an empty title and no content.
        setCoupon(couponInfo)
        sheet.current?.openAction()
      },
    }),
    [],
  )
  return (
    <UseSheet ref={sheet} title={coupon?.activity ?? ''}>
      {coupon && <Ways coupon={coupon} close={() => sheet.current?.closeAction()} />}
    </UseSheet>
  )
}

function Ways({ coupon, close }: { coupon: WalletCoupon; close(): void }) {
  // Read through the hook, so the buttons take their configured titles and pictures even if the
  // configuration arrives while the sheet is open.
  const useConfig = useWallet('useConfig')
  // `amount` counts this coupon too, so the pill at the bottom says one less: 3 gives 2 more of
  // the same, and 1 gives no pill.
  const { couponUsedChannelsList: channels, subBrandId, amount } = coupon
  const offered = ways.filter(([channel]) => channels.includes(channel))
  // Before this kind of use has been loaded, the empty object makes every entry fall back to its
  // usual title and picture. The offered ways are passed because their number decides about the
  // pictures: with two offered and only one way configured, both take the usual ones.
  const entries = buildUseChannelEntries(
    useConfig[kindOfUse(subBrandId)] ?? {},
    subBrandId,
    offered.map(([, way]) => way),
  )
  const isPartners = isForPartner(coupon)
  // A partner's coupon shows its code even without the till among its channels. One that is only
  // for ordering gets the hint that it is applied by itself.
  const showsCode = isPartners || channels.includes('CPOS')
  return (
    <>
      {offered.length === 0 ? (
        <AtStore />
      ) : (
        <View style={styles.channels}>
          {offered.map(([channel, way]) => (
            <Pressable
              key={way}
              role="button"
              style={styles.channel}
              onPress={() => {
                close()
                // The promise can be dropped because `orderWithCoupon` catches a failure and tells
                // it in a toast. The channel goes as its number, such as 2 for CarryOut.
                void orderWithCoupon(coupon, CHANNEL_INDEX[channel])
              }}
            >
              <Image source={{ uri: entries[way].icon }} resizeMode="contain" style={styles.icon} />
              <Text style={styles.name}>{entries[way].title}</Text>
            </Pressable>
          ))}
        </View>
      )}
      {showsCode ? (
        <CouponCode
          coupon={coupon}
          tip={isPartners ? '在合作伙伴处输入或出示券码即可使用' : '到店点餐时，向收银员出示券码'}
          close={close}
        />
      ) : (
        <Text style={styles.tip}>选择点餐方式，优惠券会自动为你用上</Text>
      )}
      {amount > 1 && (
        <View style={styles.pill}>
          <Text style={styles.pillText}>
            还有<Text style={styles.count}>{amount - 1}</Text>张同样的券
          </Text>
        </View>
      )}
    </>
  )
}

/** Stands in the ways' place where the coupon is used at a till. */
export const AtStore = () => (
  <View style={styles.channels}>
    <Image source={{ uri: dineIn }} resizeMode="contain" style={styles.atStore} />
  </View>
)

/** The code, and the way to the page that shows it to a reader. */
export function CouponCode({ coupon, tip, close }: { coupon: WalletCoupon; tip: string; close(): void }) {
  // A ref lasts across renders, so each press hands the same object to the code page, and a change
  // to it draws nothing here.
  const timeRef = useRef(0)
  function open() {
    // The sheet is told to close before the page opens, so that it is not left standing when the
    // customer comes back.
    close()
    openCouponCodePage({ couponInfo: coupon, timeRef })
  }
  return (
    <>
      <Text style={styles.tip}>{tip}</Text>
      <CodeBox code={coupon.couponCode} />
      <Pressable role="button" style={styles.button} onPress={open}>
        <Text style={styles.buttonText}>出示券码</Text>
      </Pressable>
    </>
  )
}

const styles = StyleSheet.create({
  channels: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    alignItems: 'center',
    width: ypx(355),
    height: ypx(128),
    borderRadius: ypx(8),
    backgroundColor: 'rgba(244, 244, 244, 0.6)',
  },
  channel: { alignItems: 'center', gap: ypx(4), paddingHorizontal: ypx(12) },
  icon: { width: ypx(68), height: ypx(68) },
  atStore: { width: ypx(100), height: ypx(100) },
  name: { fontSize: ypx(14), fontWeight: '500', color: '#111' },
  tip: { marginVertical: ypx(14), fontSize: ypx(12), color: '#888' },
  button: {
    width: ypx(313),
    height: ypx(40),
    marginTop: ypx(16),
    borderRadius: ypx(20),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.kitRed,
  },
  buttonText: { fontSize: ypx(15), fontWeight: '500', color: colors.surface },
  pill: {
    width: ypx(148),
    height: ypx(29),
    marginTop: ypx(14),
    borderRadius: ypx(15),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#f7f7f7',
  },
  pillText: { fontSize: ypx(12), color: colors.textSoft },
  count: { color: colors.kitRed },
})
