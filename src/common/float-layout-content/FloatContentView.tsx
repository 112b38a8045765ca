import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'

/** One block of a pop layer's content, apart from the next. */
export function FloatContentView({ children }: { children?: ReactNode }) {
  return <View style={styles.block}>{children}</View>
}

const styles = StyleSheet.create({
  block: { marginBottom: rpx(20) },
})
