/*
 * Draws a full-width strip whose height is read from the screen at each render. The caller's style
 * comes last and so wins over the measured height; a minHeight given there, as the rule popup
 * does, still holds when the measured height is 0.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { screen } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'

interface SafeAreaBottomProps {
  className?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** As high as what the phone keeps free at the lower edge. */
export const SafeAreaBottom = ({ className = '', style, children }: SafeAreaBottomProps) => (
  <View style={[classStyles(className), styles.area, { height: screen.getArea().bottom }, style]}>
    {children}
  </View>
)

const styles = StyleSheet.create({ area: { width: '100%' } })
