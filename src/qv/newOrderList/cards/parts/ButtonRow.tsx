/*
 * Lays out a card's buttons from right to left margins, each wrapped in a view that reports its
 * exposure. A button for which invoiceOf returns an order is drawn inside ReceiptEntry, and the
 * rest in a throttled button that calls onPress. Both share the same face, so they look alike.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { TrackedObject } from '@/common/tracking/tracker'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { ReceiptEntry, type ReceiptEntryProps } from '@/qv/newOrderList/invoice/ReceiptEntry'
import type { ButtonRecord } from '@/qv/newOrderList/wire'

interface ButtonRowProps {
  /**
   * buttonDesc serves as the React key, so no two buttons of a row may have the same text.
   */
  buttons: ButtonRecord[]
  /** What is reported when a button is seen. */
  spotOf?(button: ButtonRecord): TrackedObject
  /** The order that a button asks an invoice for. */
  invoiceOf?(button: ButtonRecord): ReceiptEntryProps | undefined
  /**
   * Not called for buttons that have an invoice.
   */
  onPress(button: ButtonRecord): unknown
}

/**
 * The flags are strings, so only 'true' counts. solidRed wins over isRed, and with neither the
 * plain frame and label styles remain.
 */
function lookOf({ solidRed, isRed }: ButtonRecord) {
  if (solidRed === 'true') return { frame: styles.solid, label: styles.solidLabel }
  return isRed === 'true' ? { frame: styles.red, label: styles.redLabel } : {}
}

export function ButtonRow({ buttons, spotOf, invoiceOf, onPress }: ButtonRowProps) {
  // One guard serves the whole row, so it covers presses on different buttons as well as a
  // repeated press. It stands before the early return because hooks must run on every render.
  const press = useOneAtATime(onPress)
  if (buttons.length === 0) return null
  return (
    <View style={styles.row}>
      {buttons.map((button) => {
        const invoice = invoiceOf?.(button)
        const face = (
          <View style={[styles.frame, lookOf(button).frame]}>
            <Text style={[styles.label, lookOf(button).label]}>{button.buttonDesc}</Text>
          </View>
        )
        return (
          <ExView key={button.buttonDesc} expInfo={spotOf?.(button)}>
            {invoice ? (
              <ReceiptEntry {...invoice} customBtn style={styles.reach}>
                {face}
              </ReceiptEntry>
            ) : (
              <ThrottleButton onClick={() => press(button)} style={styles.reach}>
                {face}
              </ThrottleButton>
            )}
          </ExView>
        )
      })}
    </View>
  )
}

/** A tap that just misses a button is still its own, and does not open the order. */
const reach = rpx(10)

/**
 * Each button has a padding of reach around its frame, and the row's negative margin cancels it at
 * the edges. With 10 on each side, neighbouring frames stand 20 apart while the outer ones still
 * line up with the card's content.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', margin: -reach },
  reach: { padding: reach },
  frame: {
    minWidth: rpx(156),
    height: rpx(60),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: rpx(20),
    borderWidth: 1,
    borderColor: '#d6d6d6',
    borderRadius: rpx(30),
  },
  label: { color: '#333333', fontSize: rpx(26) },
  red: { borderColor: colors.brand },
  redLabel: { color: colors.brand, fontWeight: 'bold' },
  solid: { borderColor: colors.brand, backgroundColor: colors.brand },
  solidLabel: { color: colors.surface, fontWeight: 'bold' },
})
