/*
 * Lists reasons as radio rows and keeps no choice itself: a tap goes out through onChoose, and the
 * mark moves once the caller passes that reason back as chosen. The children move with it and are
 * mounted anew, so what is typed in them has to live in the caller.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import type { CancelReason } from '@/qv/orderDetails/wire/afterSales'

interface ReasonListProps {
  reasons: CancelReason[]
  chosen?: CancelReason
  onChoose(reason: CancelReason): void
  /** Stands under the chosen one. */
  children?: ReactNode
}

export function ReasonList({ reasons, chosen, onChoose, children }: ReasonListProps) {
  return (
    <View role="radiogroup">
      {reasons.map((reason) => {
        // Compared by code, so an equal reason from another list matches too. Codes are also the
        // keys and must not repeat.
        const isChosen = reason.code === chosen?.code
        return (
          <View key={reason.code}>
            <Pressable
              role="radio"
              aria-checked={isChosen}
              onPress={() => onChoose(reason)}
              style={styles.row}
            >
              <Text style={styles.text}>{reason.text}</Text>
              <QVRadio isSelected={isChosen} />
            </Pressable>
            {isChosen && children}
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { minHeight: ypx(41), flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1, color: colors.text, fontSize: ypx(14) },
})
