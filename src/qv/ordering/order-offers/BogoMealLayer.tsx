import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { look } from '@/qv/common-components/business/bill/look'
import { OfferSheet } from '@/qv/common-components/business/bill/OfferSheet'
import type { SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { Layer } from '@/qv/ordering/core/flowValues'
import { CloseButton } from './CloseButton'

export interface BogoOffer {
  title: string
  dishes: { name: string; picture: string; isSoldOut: boolean; onChoose(): unknown }[]
}

const showRules = () =>
  DataControl.openTipLayer({
    titleArr: ['活动规则'],
    descArr: ['任选一款，按原价购买一份，即赠同款同规格一份。加料及升级规格需另付差价。'],
  })

/** A buy-one-get-one coupon: which of its two dishes the customer wants twice. */
export default function BogoMealLayer({ ref }: { ref?: Ref<Layer<BogoOffer>> }) {
  const sheet = useRef<SlideUpLayerHandle>(null)
  const [offer, setOffer] = useState<BogoOffer>()
  const closeAction = () => sheet.current?.closeAction()
  useImperativeHandle(ref, () => ({
    openAction(opened) {
      setOffer(opened)
      sheet.current?.openAction()
    },
    closeAction,
  }))

  return (
    <OfferSheet ref={sheet} name="买一送一" style={styles.sheet}>
      <Text role="heading" style={styles.title}>
        {offer?.title}
      </Text>
      <View style={styles.buttons}>
        {offer?.dishes.map(({ name, picture, isSoldOut, onChoose }) => (
          <Pressable
            key={name}
            role="button"
            disabled={isSoldOut}
            style={[styles.button, isSoldOut && styles.soldOut]}
            onPress={() => {
              closeAction()
              onChoose()
            }}
          >
            <QVNetImage src={picture} mode="aspectFill" style={StyleSheet.absoluteFill} />
            <View style={styles.words}>
              <Text style={look.title}>{name}</Text>
              <Text style={styles.deal}>{isSoldOut ? '补货中' : '买一送一'}</Text>
            </View>
          </Pressable>
        ))}
      </View>
      <CloseButton size={42} style={styles.close} onPress={closeAction} />
      <Pressable role="button" aria-label="活动规则" style={styles.rules} onPress={showRules}>
        <Text style={styles.rulesText}>活动规则</Text>
      </Pressable>
    </OfferSheet>
  )
}

const styles = StyleSheet.create({
  sheet: { height: rpx(718), borderTopLeftRadius: rpx(20), borderTopRightRadius: rpx(20) },
  title: { lineHeight: rpx(94), textAlign: 'center', fontSize: rpx(32), fontWeight: '600' },
  close: { top: rpx(26), right: rpx(34) },
  buttons: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    paddingBottom: rpx(94),
  },
  button: {
    width: rpx(320),
    height: rpx(300),
    justifyContent: 'flex-end',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: '#d2233333',
    borderRadius: rpx(16),
  },
  soldOut: { opacity: 0.4 },
  words: { alignItems: 'center', paddingVertical: rpx(8), backgroundColor: 'rgba(255, 255, 255, 0.9)' },
  deal: { fontSize: rpx(24), color: colors.kitRed },
  rules: {
    position: 'absolute',
    right: rpx(-2),
    bottom: rpx(48),
    width: rpx(40),
    height: rpx(136),
    justifyContent: 'center',
    borderWidth: rpx(2),
    borderColor: '#C6C6C6',
    borderTopLeftRadius: rpx(16),
    borderBottomLeftRadius: rpx(16),
  },
  rulesText: { textAlign: 'center', fontSize: rpx(24), lineHeight: rpx(28), color: '#C6C6C6' },
})
