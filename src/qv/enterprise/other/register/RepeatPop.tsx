/*
 * Shows a dialog telling that the company already has the service, with the choice to join it, to
 * ask customer service or to close. It has no state of its own: the register page renders it for
 * as long as served is set, and every press is handed back through a callback.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CloseDisc } from '@/qv/common-components/common/icons/CloseDisc'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface RepeatPopProps {
  /**
   * Set straight into the sentence with no fallback here; the register page puts in '该企业' when it
   * has no name.
   */
  enterpriseName: string
  /**
   * Given to the wrapper as well as to the close button, so either can ask for the dialog to go.
   */
  onClosePop(): void
  /**
   * Nothing here closes the dialog after this press or after the one for customer service; whether
   * it goes is up to the owner.
   */
  onConfirmBind(): void
  onCSClick(): void
}

/** The company need not apply: it has the service, and the customer can join it. */
export function RepeatPop({ enterpriseName, onClosePop, onConfirmBind, onCSClick }: RepeatPopProps) {
  // The last row's visible sentence is split between two nested texts to colour its end, so the
  // aria-label gives the row the whole of it as a single name.
  return (
    <ModalWrapper accessibilityLabel="企业已开通" onClick={onClosePop}>
      <View style={styles.box}>
        <Pressable role="button" aria-label="关闭" style={styles.close} onPress={onClosePop}>
          <CloseDisc />
        </Pressable>
        <Text role="heading" style={styles.title}>
          企业已开通
        </Text>
        <Text style={styles.text}>
          {enterpriseName}已经开通企业专送，无需重复申请，绑定后就能享受企业餐补。
        </Text>
        <Pressable role="button" style={styles.button} onPress={onConfirmBind}>
          <Text style={styles.label}>绑定该企业</Text>
        </Pressable>
        <Pressable role="button" aria-label="不是这家企业？联系客服" style={styles.row} onPress={onCSClick}>
          <Text style={styles.small}>
            不是这家企业？<Text style={styles.red}>联系客服</Text>
          </Text>
          <QVIcon type="arrow-right" size={20} color={colors.brand} />
        </Pressable>
      </View>
    </ModalWrapper>
  )
}

/**
 * The close button is placed absolutely, which leaves the title centred in the box. The bind
 * button's radius of 22 is half of its height of 44, which rounds its ends fully.
 */
const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    width: ypx(290),
    paddingTop: ypx(24),
    paddingHorizontal: ypx(22),
    borderRadius: ypx(14),
    backgroundColor: colors.surface,
  },
  close: { position: 'absolute', top: ypx(12), right: ypx(12) },
  title: { fontSize: ypx(18), fontWeight: '600', color: '#111' },
  text: {
    marginTop: ypx(12),
    marginBottom: ypx(20),
    fontSize: ypx(14),
    lineHeight: ypx(22),
    color: colors.textSoft,
    textAlign: 'center',
  },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(184),
    height: ypx(44),
    borderRadius: ypx(22),
    backgroundColor: colors.brand,
  },
  label: { fontSize: ypx(16), fontWeight: '600', color: colors.surface },
  row: { flexDirection: 'row', alignItems: 'center', height: ypx(48) },
  small: { fontSize: ypx(12), color: colors.textFaint },
  red: { color: colors.brand },
})
