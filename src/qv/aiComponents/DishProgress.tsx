import { type ReactNode, useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { onDemand } from '@/platform/onDemand'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

/** Drawn when a customer asks how far the pizzas are. */
export const Inspection = onDemand(async () => ({
  default: (await import('./AIInspection/AIInspection')).AIInspection,
}))

interface DishProgressProps {
  /** When the dish will be ready, or how far it is. */
  status?: string
  /** For pizzas: how far each has come. */
  renderPizzas?: (onClose: () => void) => ReactNode
  style?: StyleProp<ViewStyle>
}

/** Stands under a dish that the kitchen has. */
export function DishProgress({ status, renderPizzas, style }: DishProgressProps) {
  const [isOpen, setOpen] = useState(false)
  if (!status && !renderPizzas) return null
  return (
    <>
      <View style={[styles.row, style]}>
        <Text style={styles.status}>{status}</Text>
        {renderPizzas && (
          <Pressable
            role="button"
            aria-expanded={isOpen}
            style={styles.toggle}
            onPress={() => setOpen(!isOpen)}
          >
            <Text style={styles.toggleText}>{isOpen ? '收起进度' : '查看进度'}</Text>
            <QVIcon type={isOpen ? 'arrow-up' : 'arrow-down'} size={24} color="#888888" />
          </Pressable>
        )}
      </View>
      {isOpen && renderPizzas?.(() => setOpen(false))}
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginLeft: rpx(132) },
  status: { flex: 1, color: '#111111', fontSize: rpx(24), lineHeight: rpx(32) },
  toggle: { flexDirection: 'row', alignItems: 'center' },
  toggleText: { color: '#888888', fontSize: rpx(24), lineHeight: rpx(32) },
})
