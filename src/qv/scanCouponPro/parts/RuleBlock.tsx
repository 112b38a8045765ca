/*
 * Draws a sheet with a title bar and scrolling rules at the bottom of a dimmed layer. The cross, a
 * press beside the sheet and the back action all end in the same onClose. The caller decides
 * whether it is shown, by rendering it or not.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import { useBackAction } from '@/common/base-components/slideEvent'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { RuleLines } from '@/common/marketing/RuleLines'

interface RuleBlockProps {
  title: string
  rules: string
  onClose: () => void
}

/** How one of the coupons is used. */
export function RuleBlock({ title, rules, onClose }: RuleBlockProps) {
  // Always true, since the component is there only while the sheet is open.
  useBackAction(true, onClose)
  return (
    <View role="dialog" aria-label={title} style={[StyleSheet.absoluteFill, styles.layer]}>
      <Pressable aria-hidden tabIndex={-1} style={styles.beside} onPress={onClose} />
      <View style={styles.sheet}>
        <View style={styles.bar}>
          <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={onClose}>
            <X size={30} color={colors.textSoft} accessibilityLabel="" />
          </ThrottleButton>
        </View>
        <ScrollView style={styles.content}>
          <RuleLines text={rules} />
        </ScrollView>
        <View style={styles.spacer} />
      </View>
    </View>
  )
}

/**
 * The area beside the sheet takes all the height that is left, which pushes the sheet to the
 * bottom; with at most 70% for the sheet, some of it stays free to press. The title's right margin
 * keeps long titles off the cross: of 375, the title ends at 320 and the cross begins at 330.
 */
const styles = StyleSheet.create({
  layer: { zIndex: 99, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  beside: { flex: 1 },
  sheet: {
    width: ypx(375),
    maxHeight: '70%',
    overflow: 'hidden',
    borderTopLeftRadius: ypx(10),
    borderTopRightRadius: ypx(10),
    backgroundColor: colors.surface,
  },
  bar: { height: ypx(40), paddingHorizontal: ypx(15), justifyContent: 'center', backgroundColor: '#fafafa' },
  title: { marginRight: ypx(40), color: colors.text, fontSize: ypx(15), fontWeight: 'bold' },
  close: {
    position: 'absolute',
    right: ypx(15),
    width: ypx(30),
    height: ypx(40),
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: { flexGrow: 0 },
  spacer: { height: ypx(20) },
})
