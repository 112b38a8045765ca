import type { ComponentProps } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { ScrollView, StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { envUtils } from '@/common/storesModules/utils/envUtils'

interface StoreSectionListProps extends ComponentProps<typeof ScrollView> {
  /** Otherwise it is a card as high as its content. */
  scrollable?: boolean
  /** From edge to edge instead of on a card. */
  plain?: boolean
  scrollViewStyle?: StyleProp<ViewStyle>
}

/** What store lists lie on. */
export function StoreSectionList({
  scrollable = true,
  plain,
  style,
  scrollViewStyle,
  ...props
}: StoreSectionListProps) {
  if (!scrollable) return <View style={[styles.list, styles.card]}>{props.children}</View>
  return (
    <ScrollView
      {...props}
      style={[styles.list, !plain && styles.card, styles.shadow, style, scrollViewStyle, styles.above]}
    />
  )
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, backgroundColor: colors.surface },
  card: {
    marginHorizontal: ypx(15),
    marginBottom: ypx(12) + envUtils.bottomSafeAreaHeight(),
    borderRadius: ypx(12),
    overflow: 'hidden',
  },
  shadow: { boxShadow: '0 0 12px rgba(0, 0, 0, 0.04)' },
  above: { position: 'relative', zIndex: 10 },
})
