/*
 * Two notices share one dark box but treat touches differently. The success notice lies in a
 * full-size layer above the pages and takes the taps, while the error notice sits low on the page
 * and lets them through. Neither closes itself: the parent decides how long each is shown.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors, layers } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { Svg } from '@/platform/components/Svg'
import type { ErrorInfo } from '@/qv/toBattery/useBattery'

/** The coupons are there. Nothing beneath it can be tapped meanwhile. */
export function SuccessNotice() {
  return (
    <AbovePages>
      <View style={[StyleSheet.absoluteFill, styles.layer]}>
        <View role="status" style={styles.box}>
          <Svg
            width={ypx(36)}
            height={ypx(36)}
            viewBox="0 0 36 36"
            fill="none"
            stroke="#fff"
            strokeWidth={2.4}
          >
            <circle cx="18" cy="18" r="16" />
            <path d="M10.500 18.500l5 5 10-10.500" strokeLinecap="round" strokeLinejoin="round" />
          </Svg>
          <Text style={styles.text}>兑换成功，充电券已到账</Text>
        </View>
      </View>
    </AbovePages>
  )
}

/** Stays while the page cannot show how things stand; what lies beneath can still be used. */
export function ErrorNotice({ error: { errMsg, errCode, errData } }: { error: ErrorInfo }) {
  // The three texts are joined without spaces. With an empty code and the usual hint this reads
  // "充电宝信息没有加载成功(下拉可以刷新)"; a code of 500 would stand right before the bracket.
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer, styles.through]}>
      <View role="alert" style={styles.box}>
        <Text style={styles.text}>
          {errMsg}
          {errCode}({errData})
        </Text>
      </View>
    </View>
  )
}

/**
 * ErrorNotice lists through after layer, and that order matters: the later style wins, so the box
 * moves from the centre to the lower edge.
 */
const styles = StyleSheet.create({
  layer: { zIndex: layers.toast, alignItems: 'center', justifyContent: 'center' },
  /** Below what can be tapped. */
  through: { justifyContent: 'flex-end', paddingBottom: ypx(120), pointerEvents: 'none' },
  box: {
    maxWidth: '80%',
    alignItems: 'center',
    gap: ypx(10),
    paddingHorizontal: ypx(22),
    paddingVertical: ypx(18),
    borderRadius: ypx(10),
    backgroundColor: 'rgba(0, 0, 0, 0.78)',
  },
  text: { fontSize: ypx(14), lineHeight: ypx(20), textAlign: 'center', color: colors.surface },
})
