/*
 * Three small pieces for showing a pizza's inspection: its photo, a stamp for good quality and the
 * button that leads to the report.
 */
import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { hostAddress } from '@/common/network/deployment'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'

/**
 * The path is joined on directly, so the host's address has to bring its own closing slash.
 */
const folder = `${hostAddress('res')}qv_order/orderDetail/`
/**
 * Serves PizzaPhoto twice: as the default source, and through its uri as the picture itself when
 * the url is missing or empty.
 */
const pizzaBase = { uri: `${folder}defaultPizzaBase.png` }

/** The inspection's photo; a plain pizza base stands in while there is none. */
export const PizzaPhoto = ({ url, style }: { url?: string; style: StyleProp<ViewStyle> }) => (
  <QVNetImage src={url || pizzaBase.uri} defaultSource={pizzaBase} mode="aspectFill" lazyLoad style={style} />
)

/**
 * Sits in the bottom right corner of its parent and lets touches through to what lies beneath. The
 * caller's style comes last, so it can move or resize the stamp.
 */
export const QualityStamp = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <NetworkImage
    src={`${folder}qualityGood.png`}
    accessibilityLabel="品质达标"
    needDefaultImage={false}
    lazyLoad
    style={[styles.stamp, style]}
  />
)

export const ReportButton = ({ onPress, isBold }: { onPress(): void; isBold?: boolean }) => (
  <Pressable role="button" onPress={onPress} style={styles.button}>
    <Text style={[styles.label, isBold && styles.bold]}>查看报告</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  stamp: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: ypx(62),
    height: ypx(60),
    pointerEvents: 'none',
  },
  button: {
    width: ypx(68),
    height: ypx(28),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#5a2800',
    borderRadius: ypx(14),
  },
  label: { color: '#5a2800', fontSize: ypx(12), fontWeight: '500' },
  bold: { fontWeight: '700' },
})
