/*
 * Draws a section's card: a header line with the title and up to three optional parts, then the
 * children. A part shows only when its text is given, so a handler without its text has nothing to
 * be tapped on. The shadow is exported, so that other views can wear the same one.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { HelpIcon } from '@/qv/common-components/advanced/HelpIcon'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

interface TitleWrapperProps {
  title: string
  /** In red, right after the title. */
  sup?: string
  rule?: string
  onRuleClick?(): void
  /** At the right end of the title's line. */
  reason?: string
  onReasonClick?(): void
  hiddenShadow?: boolean
  /** What stands below the title keeps the room under it by itself. */
  children?: ReactNode
}

/** The white card that the sections of an order's pages stand on. */
export function TitleWrapper(props: TitleWrapperProps) {
  // An empty string counts as not given. The ternaries turn it into null, because React Native
  // takes no bare string inside a View.
  const { title, sup, rule, reason } = props
  return (
    <View role="group" aria-label={title} style={[styles.card, !props.hiddenShadow && cardShadow]}>
      <View style={styles.line}>
        <Text style={styles.title}>{title}</Text>
        {sup ? <Text style={[styles.title, styles.sup]}>{sup}</Text> : null}
        {rule ? (
          <Pressable role="button" onPress={props.onRuleClick} style={styles.rule}>
            <Text style={styles.ruleText}>{rule}</Text>
            <HelpIcon size={24} />
          </Pressable>
        ) : null}
        {reason ? (
          <Pressable role="button" onPress={props.onReasonClick} style={styles.reason}>
            <Text style={styles.reasonText}>{reason}</Text>
            <QVIcon type="arrow-right" size={30} color={colors.textFaint} />
          </Pressable>
        ) : null}
      </View>
      {props.children}
    </View>
  )
}

/**
 * Read when the card renders, not when the module loads, so it may stand below the component.
 */
export const cardShadow = { boxShadow: `0 ${rpx(2)}px ${rpx(4)}px rgba(0, 0, 0, 0.05)` }

/**
 * The title may shrink, so a long one wraps instead of pushing the rest out of the line. The
 * automatic left margin of reason takes up the free width and holds it at the right end, with or
 * without a rule.
 */
const styles = StyleSheet.create({
  card: {
    paddingTop: rpx(24),
    paddingHorizontal: rpx(32),
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  line: { flexDirection: 'row', alignItems: 'center', marginBottom: rpx(24) },
  title: { flexShrink: 1, color: '#333333', fontSize: rpx(28), fontWeight: '500' },
  sup: { color: colors.kitRed },
  rule: { flexDirection: 'row', alignItems: 'center', marginLeft: rpx(8), gap: rpx(4) },
  ruleText: { color: colors.textFaint, fontSize: rpx(24) },
  reason: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
  reasonText: { color: colors.textSoft, fontSize: rpx(24) },
})
