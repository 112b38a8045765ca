import { useEffect, useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { X } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { openToUse } from '@/common/marketing/jumpLinks'
import { useOneAtATime } from '@/platform/oneAtATime'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import type { PrizeItem } from '@/qv/signInCenter/rewards'
import type { PrizeLayerState } from '@/qv/signInCenter/usePrizeLayer'
import { JumpLayer } from './JumpLayer'

interface PrizeButton {
  text: string
  /** Nowhere: the button only closes the layer. */
  open?(): unknown
}

/** A drawn prize may bring its own button. */
export function buttonOf({ kind, activityId, prizeButtonJson }: PrizeItem): PrizeButton {
  try {
    const { text, url } = JSON.parse(prizeButtonJson ?? '{}') ?? {}
    if (typeof text === 'string' && typeof url === 'string')
      return { text, open: () => openToUse({ appJumpPath: url }, { activityId }) }
  } catch (error) {
    console.warn('prizeButtonJson', error)
  }
  return kind === 'Coupon'
    ? { text: '去使用', open: () => openToUse(null, { activityId }) }
    : { text: '我知道了' }
}

/** What was won, after what a draw shows before it. */
export function PrizeLayer({ layer }: { layer: PrizeLayerState }) {
  const { shown, endJump, close } = layer
  if (!shown) return null
  if (shown.jumpFile) return <JumpLayer address={shown.jumpFile} onEnd={endJump} />
  return <Prizes title={shown.title} prizes={shown.prizes} onClose={close} />
}

interface PrizesProps {
  title: string
  prizes: PrizeItem[]
  onClose(): void
}

function Prizes({ title, prizes, onClose }: PrizesProps) {
  const sheet = useRef<SlideUpLayerHandle>(null)
  useEffect(() => sheet.current?.openAction(), [])
  const button = buttonOf(prizes[0])
  const press = useOneAtATime(async () => {
    sheet.current?.closeAction()
    await button.open?.()
  })
  return (
    <SlideUpLayer ref={sheet} onClose={onClose}>
      <View role="dialog" aria-label={title} style={styles.sheet}>
        <View style={styles.bar}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <Pressable
            role="button"
            aria-label="关闭"
            onPress={() => sheet.current?.closeAction()}
            style={styles.close}
          >
            <X size={14} lineWidth={8} color={colors.textFaint} accessibilityLabel="" />
          </Pressable>
        </View>
        <ScrollView style={styles.list} contentContainerStyle={styles.rows}>
          {prizes.map((prize, index) => (
            <View key={index} style={styles.prize}>
              <NetworkImage src={prize.picture} mode="aspectFit" style={styles.picture} />
              <View style={styles.words}>
                <Text numberOfLines={1} style={styles.name}>
                  {prize.name}
                </Text>
                <Text style={styles.hint}>{prize.interestPointTwo}</Text>
              </View>
              <Text style={styles.worth}>{prize.interestPointOne}</Text>
            </View>
          ))}
        </ScrollView>
        <Pressable role="button" onPress={press} style={styles.button}>
          <Text style={styles.label}>{button.text}</Text>
        </Pressable>
      </View>
    </SlideUpLayer>
  )
}

const styles = StyleSheet.create({
  sheet: {
    height: ypx(330),
    overflow: 'hidden',
    borderTopLeftRadius: ypx(16),
    borderTopRightRadius: ypx(16),
    backgroundColor: colors.page,
  },
  bar: {
    height: ypx(48),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  title: { fontSize: ypx(14), fontWeight: '600', color: colors.text },
  close: {
    position: 'absolute',
    top: ypx(10),
    right: ypx(12),
    width: ypx(28),
    height: ypx(28),
    alignItems: 'center',
    justifyContent: 'center',
  },
  list: { flex: 1 },
  rows: { gap: ypx(8), padding: ypx(12) },
  prize: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(12),
    padding: ypx(12),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  picture: { width: ypx(52), height: ypx(52), borderRadius: ypx(8) },
  words: { flex: 1, gap: ypx(4) },
  name: { fontSize: ypx(15), fontWeight: '600', color: colors.text },
  hint: { fontSize: ypx(12), color: colors.textFaint },
  worth: { fontSize: ypx(18), fontWeight: '700', color: colors.brand },
  button: {
    alignSelf: 'center',
    width: ypx(327),
    height: ypx(48),
    marginBottom: ypx(45),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(24),
    backgroundColor: colors.brand,
  },
  label: { fontSize: ypx(16), fontWeight: '600', color: colors.surface },
})
