import type { Ref } from 'react'
import { ScrollView, type ScrollViewProps, StyleSheet, View, type ViewProps } from 'react-native'

/** The scroll view of pages in which something stays at the top while the rest goes by. */
export function StickyScrollView(props: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  return <ScrollView scrollEventThrottle={16} showsVerticalScrollIndicator={false} {...props} />
}

/** The stretch along which its `StickyContent` stays in sight. */
export function StickyContainer(props: ViewProps) {
  return <View {...props} />
}

export function StickyContent({ style, ...props }: ViewProps) {
  return <View {...props} style={[styles.pinned, style]} />
}

const styles = StyleSheet.create({
  pinned: { position: 'sticky' as 'relative', top: 0, zIndex: 1 },
})
