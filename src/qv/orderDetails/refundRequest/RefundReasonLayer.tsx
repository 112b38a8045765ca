import { type RefObject, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { PopupTitle, popupSheet } from '@/qv/orderDetails/components/PopupTitle'
import { ReasonList } from '@/qv/orderDetails/components/ReasonList'
import type { CancelReason } from '@/qv/orderDetails/wire/afterSales'

interface RefundReasonLayerProps {
  ref: RefObject<SlideLayerHandle | null>
  reasons: CancelReason[]
  confirmed?: CancelReason
  onConfirm(reason: CancelReason): void
}

export function RefundReasonLayer({ ref, reasons, confirmed, onConfirm }: RefundReasonLayerProps) {
  const [marked, setMarked] = useState<CancelReason>()
  const chosen = marked ?? confirmed
  const close = () => ref.current?.closeAction()
  function confirm() {
    if (chosen) onConfirm(chosen)
    close()
  }
  return (
    <SlideLayer ref={ref} onClose={() => setMarked(undefined)}>
      <View style={popupSheet}>
        <PopupTitle title="选择退款原因" closeAction={close} />
        <Text style={styles.sub}>您的反馈将帮助我们做得更好</Text>
        <ScrollView style={styles.list}>
          <ReasonList reasons={reasons} chosen={chosen} onChoose={setMarked} />
        </ScrollView>
        <Pressable
          role="button"
          disabled={!chosen}
          onPress={confirm}
          style={[styles.button, !chosen && styles.muted]}
        >
          <Text style={styles.label}>确定</Text>
        </Pressable>
        <SafeArea />
      </View>
    </SlideLayer>
  )
}

const styles = StyleSheet.create({
  sub: {
    marginTop: ypx(4),
    marginBottom: ypx(8),
    color: colors.textFaint,
    fontSize: ypx(12),
    textAlign: 'center',
  },
  list: { maxHeight: ypx(418), paddingHorizontal: ypx(20) },
  button: {
    height: ypx(54),
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: ypx(12),
    marginHorizontal: ypx(16),
    borderRadius: ypx(27),
    backgroundColor: colors.kitRed,
  },
  muted: { backgroundColor: colors.disabled },
  label: { color: colors.surface, fontSize: ypx(16), fontWeight: '500' },
})
