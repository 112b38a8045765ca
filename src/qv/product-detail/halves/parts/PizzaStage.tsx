import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { getArea, rpx } from '@/common/base-core/metrics'

/** The warm ground of the header and the drawing. */
export function PizzaStage({ children }: { children: ReactNode }) {
  const { top, titleBarHeight } = getArea()
  // The header is no lower on a narrow screen, where the pizza would lose its edge.
  const height = Math.max(rpx(top ? 440 + 2 * top : 450), top + titleBarHeight + rpx(345))
  return <View style={[styles.stage, { height }]}>{children}</View>
}

const styles = StyleSheet.create({
  stage: { zIndex: 1, overflow: 'hidden', backgroundImage: 'linear-gradient(#FFE2B8, #FFF3E0 70%, #FFFFFF)' },
})
