/*
 * Asks for confirmation before a gift is given up, in a layer of its own above the popup. It holds
 * no state and tracks nothing: each button calls its callback, and the parent decides what follows
 * and when the question disappears.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

interface GiveUpProps {
  /** Such as "新人礼". */
  gift: string
  /**
   * With 2 the line reads "随机为您选择2张优惠券"; with 0 the number and its "张" are left out.
   */
  getNum: number
  onGiveUp(): void
  /**
   * Also called on the way back, so that leaving the question never gives up the gift.
   */
  onStay(): void
}

/** Asks whoever closes the gift; the service then chooses for them. */
export function GiveUp({ gift, getNum, onGiveUp, onStay }: GiveUpProps) {
  // Serves as the visible heading and as the label of the layer.
  const title = `你真的要放弃${gift}选择吗？`
  return (
    <ModalWrapper zIndex={999} onBack={onStay} wrapStyle={styles.layer} viewProps={{ 'aria-label': title }}>
      <View style={styles.box}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.line}>{`24小时内，随机为您选择${getNum ? `${getNum}张` : ''}优惠券`}</Text>
        <Text style={styles.line}>放入您的卡包</Text>
        <View style={styles.buttons}>
          <Pressable role="button" style={[styles.button, styles.muted]} onPress={onGiveUp}>
            <Text style={styles.mutedText}>确认放弃</Text>
          </Pressable>
          <Pressable role="button" style={[styles.button, styles.bright]} onPress={onStay}>
            <Text style={styles.brightText}>重新选择</Text>
          </Pressable>
        </View>
      </View>
    </ModalWrapper>
  )
}

/**
 * The row of buttons is 540 - 2 × 36 = 468 wide; two buttons of 222 leave a gap of 24 between
 * them.
 */
const styles = StyleSheet.create({
  layer: { backgroundColor: 'rgba(0, 0, 0, 0.64)' },
  box: {
    width: rpx(540),
    height: rpx(332),
    alignItems: 'center',
    paddingTop: rpx(44),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  title: { marginBottom: rpx(20), fontSize: rpx(32), fontWeight: '600', color: colors.text },
  line: { fontSize: rpx(26), lineHeight: rpx(40), color: colors.textSoft },
  buttons: {
    position: 'absolute',
    right: rpx(36),
    bottom: rpx(36),
    left: rpx(36),
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  button: {
    width: rpx(222),
    height: rpx(76),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(38),
  },
  muted: { borderWidth: 1, borderColor: '#ccc' },
  mutedText: { fontSize: rpx(28), color: colors.textSoft },
  bright: { backgroundColor: colors.brand },
  brightText: { fontSize: rpx(28), fontWeight: '500', color: colors.surface },
})
