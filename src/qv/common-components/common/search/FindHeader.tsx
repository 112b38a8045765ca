/*
 * Draws the bar at the head of a page: a back control, and beside it whatever the caller's render
 * function returns. Sizes come from `getArea` on each render, and the component holds no state.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { getArea, rpx } from '@/common/base-core/metrics'
import { layers } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface FindHeaderProps {
  /** What stands beside the back control. */
  cuntomHeader?(): ReactNode
  /**
   * Without a handler the back control is still drawn, but a press does nothing.
   */
  onBackClick?(): void
}

export function FindHeader({ cuntomHeader, onBackClick }: FindHeaderProps) {
  // `top` becomes padding of the outer view, so the grey ground also covers that strip while the
  // row keeps its full `titleBarHeight` below it.
  const { top, titleBarHeight } = getArea()
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <View style={[styles.row, { height: titleBarHeight }]}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="返回"
          style={styles.back}
          onPress={() => onBackClick?.()}
        >
          <QVIcon type="arrow-left" size={50} color="#333333" />
        </Pressable>
        {cuntomHeader?.()}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  header: { zIndex: layers.header, width: '100%', backgroundColor: '#F8F8F8' },
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: rpx(24) },
  back: { justifyContent: 'center', width: rpx(64), height: rpx(64) },
})
