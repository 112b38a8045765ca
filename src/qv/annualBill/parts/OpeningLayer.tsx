/*
 * Covers its parent with a brand-coloured layer that carries a picture, a button and a line of
 * text. The pictures come from the bill's configuration in the store, and a press calls onOpen.
 * The layer keeps no state of its own and does not hide itself, so whoever renders it has to take
 * it away.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useBill } from '@/qv/annualBill/state'

/** Lies over the bill until the member opens it. */
export function OpeningLayer({ onOpen }: { onOpen(): void }) {
  // Both may be undefined: jsonData starts as an empty record, and its fields are optional.
  const { openingPicture, openingButton } = useBill().jsonData
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <NetworkImage src={openingPicture} mode="aspectFill" needDefaultImage={false} style={styles.picture} />
      <View style={styles.column}>
        {/* The words lie below the editors' picture, for when that does not come. */}
        <Pressable role="button" aria-label="打开我的账单" onPress={onOpen} style={styles.button}>
          <Text style={styles.words}>打开我的账单</Text>
          <NetworkImage src={openingButton} needDefaultImage={false} style={styles.drawn} />
        </Pressable>
        <Text numberOfLines={1} style={styles.tip}>
          账单数据截至2025年12月31日
        </Text>
      </View>
    </View>
  )
}

/**
 * The drawn button has the same size as the button and so covers the words once it is there. A
 * radius of 29 is just over half of 57.5, which rounds the ends fully, and the hidden overflow
 * cuts the drawing to that shape.
 */
const styles = StyleSheet.create({
  layer: { overflow: 'hidden', backgroundColor: colors.brand },
  picture: { width: ypx(375), height: ypx(856) },
  column: { position: 'absolute', top: '80%', left: 0, right: 0, alignItems: 'center', gap: ypx(10) },
  button: {
    width: ypx(166),
    height: ypx(57.5),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(29),
    backgroundColor: colors.surface,
    overflow: 'hidden',
  },
  words: { fontSize: ypx(18), fontWeight: '600', color: colors.brand },
  drawn: { position: 'absolute', width: ypx(166), height: ypx(57.5) },
  tip: { fontSize: ypx(10), color: colors.surface },
})
