import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { type SheetOwner, SlidingSheet } from './SlidingSheet'

export interface AiLayoutProps<Reason extends unknown[] = []> extends SheetOwner<Reason> {
  /** Of the panel, and of what can be seen of it, in points of the design. */
  height?: number
  showHeight?: number
  children?: ReactNode
}

/** A panel that slides up over the lower edge of a page, which stays as bright and as usable as it was. */
export function AiLayout<Reason extends unknown[] = []>({
  height = 568,
  showHeight = 440,
  ...panel
}: AiLayoutProps<Reason>) {
  return (
    <View style={styles.frame}>
      <SlidingSheet
        {...panel}
        from={height}
        to={height - showHeight}
        style={{ width: '100%', height: ypx(height) }}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    bottom: 0,
    zIndex: 19,
    width: '100%',
    height: ypx(319),
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentAiLayoutIndexrn', { default: AiLayout })
