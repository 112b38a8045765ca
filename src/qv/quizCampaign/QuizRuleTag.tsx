/*
 * Draws a small tag that opens the rules, wrapped in an ExView that carries the campaign's id to
 * the tracker. It does not show the rules itself: a tap calls openRule, and the rest is up to the
 * caller.
 */
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ExView } from '@/qv/common-components/common/tracker/ExView'

export interface QuizRuleTagProps {
  openRule: () => void
  /** The rules; without them there is no tag. */
  activityDescText?: string
  cid: string
  /**
   * Replaces the default place at the right edge and is not merged with it, so a caller who passes
   * a style has to do all the positioning.
   */
  style?: StyleProp<ViewStyle>
}

/** The label at the screen's edge that opens the rules. */
export function QuizRuleTag({ openRule, activityDescText, cid, style }: QuizRuleTagProps) {
  if (!activityDescText) return null
  const seen = { id: 'default', positionId: 'answeringlanding_activityrules', ext: { activityid: cid } }
  return (
    <ExView expInfo={seen} style={style ?? styles.alone}>
      <ThrottleButton style={styles.tag} onClick={openRule}>
        <Text style={styles.text}>活动规则</Text>
      </ThrottleButton>
    </ExView>
  )
}

/**
 * The tag is rounded on its left side alone, as its right side sits flush with the screen's edge.
 */
const styles = StyleSheet.create({
  alone: { position: 'absolute', top: ypx(138), right: 0, zIndex: 70 },
  tag: {
    width: ypx(64),
    height: ypx(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: ypx(12),
    borderBottomLeftRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  text: { fontSize: ypx(12), fontWeight: '500', color: '#333' },
})
