import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { BasePage } from '@/common/base-components/page/BasePage'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'

interface StoryPageProps {
  /** Until then the way back has the head of the page for itself. */
  isThere: boolean
  backgroundColor: string
  /** Of the way back. */
  color: string
  children: ReactNode
}

/** What a member turns through. It fills the screen, and only the way back lies on it. */
export function StoryPage({ isThere, backgroundColor, color, children }: StoryPageProps) {
  const { top } = getArea()
  return (
    <BasePage showCustomHeader disableScroll backgroundColor={backgroundColor}>
      <View style={[styles.story, !isThere && { paddingTop: top + ypx(44) }]}>{children}</View>
      <Pressable
        role="button"
        aria-label="返回"
        onPress={() => nav.navigateBack()}
        style={[styles.back, { top: top + ypx(12) }]}
      >
        <Arrow size={ypx(20)} color={color} accessibilityLabel="" />
      </Pressable>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  story: { flex: 1 },
  back: { position: 'absolute', left: ypx(14) },
})
