import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { CashierParams } from '@/common/cashier/params'
import { trackGiveUp } from '@/common/cashier/tracking'
import { giveUpOptions } from './giveUpOptions'

interface GiveUpPayDialogProps {
  params: CashierParams
  preVGold?: number | string
  onClose: () => void
  onGiveUp: () => void
}

export function GiveUpPayDialog({ params, preVGold, onClose, onGiveUp }: GiveUpPayDialogProps) {
  const { abVersion, orderInfo } = params
  const { isReminder, title, text, buttons } = giveUpOptions({
    abVersion,
    discountAmount: orderInfo.discountAmount,
    preVGold,
  })
  useEffect(() => trackGiveUp(params, 'page'), [params])

  function choose(givesUp: boolean) {
    trackGiveUp(params, givesUp ? 'confirm' : 'quit')
    onClose()
    if (givesUp) onGiveUp()
  }
  return (
    <ModalWrapper onBack={onClose}>
      <View style={styles.card}>
        <Text style={[styles.centred, isReminder ? [styles.reminder, styles.red] : styles.title]}>
          {title}
        </Text>
        <Text style={[styles.centred, isReminder ? styles.reminder : styles.text]}>{text}</Text>
        <View style={styles.buttons}>
          {buttons.map(({ label, givesUp }, place) => (
            <Pressable
              key={label}
              role="button"
              style={({ pressed }) => [styles.button, place > 0 && styles.filled, pressed && styles.pressed]}
              onPress={() => choose(givesUp)}
            >
              <Text style={[styles.label, place === 0 && styles.red]}>{label}</Text>
            </Pressable>
          ))}
        </View>
      </View>
    </ModalWrapper>
  )
}

const styles = StyleSheet.create({
  card: {
    width: ypx(270),
    padding: ypx(19),
    paddingTop: ypx(26),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  centred: { textAlign: 'center' },
  title: { color: colors.text, fontSize: ypx(17), lineHeight: ypx(24), fontWeight: '600' },
  text: { marginTop: ypx(8), color: colors.textFaint, fontSize: ypx(13), lineHeight: ypx(19) },
  reminder: { color: '#111111', fontSize: ypx(15), lineHeight: ypx(22), fontWeight: '400' },
  red: { color: colors.kitRed },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: ypx(22) },
  button: {
    width: ypx(110),
    height: ypx(38),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.kitRed,
    borderRadius: ypx(19),
  },
  filled: { backgroundColor: colors.kitRed },
  pressed: { opacity: 0.5 },
  label: { color: colors.surface, fontSize: ypx(15) },
})
