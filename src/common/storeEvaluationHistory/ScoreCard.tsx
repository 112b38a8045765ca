/*
 * Shows a store's overall score in a bar that can be pressed for the rules behind it, and casts a
 * shadow once the list has scrolled beneath. The shadow comes in two forms: one theme puts it on
 * the card as a style, the other gets a separate strip that fades in and out.
 */
import { useEffect, useRef } from 'react'
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { HISTORY_LIST_THEME_CONFIG, type ThemeKey } from './theme'

interface ScoreCardProps {
  theme: ThemeKey
  score?: number | null
  onRuleClick(): unknown
  /** Reviews have gone under the card. */
  showShadow?: boolean
}

/** What the guests think of the store altogether; a tap tells how that is worked out. */
export function ScoreCard({ theme, score, onRuleClick, showShadow = false }: ScoreCardProps) {
  const { scoreCard } = HISTORY_LIST_THEME_CONFIG[theme]
  // A score of 0 counts as rated and reads "0.0"; null, undefined and NaN lead to the theme's text
  // for no score. The type check also lets toFixed be called below.
  const isRated = typeof score === 'number' && Number.isFinite(score)
  // Exactly one of the two shadows is used: this theme's appears at once, while the other's strip
  // stays mounted so that it can fade both ways.
  const carriesShadow = theme === 'ZDK'
  return (
    <View style={styles.frame}>
      <Pressable
        role="button"
        onPress={onRuleClick}
        style={[styles.card, carriesShadow && showShadow && styles.raised]}
      >
        <Text style={styles.label}>{isRated ? scoreCard.labelText : scoreCard.emptyLabelText}</Text>
        {(isRated || scoreCard.showValueWhenEmpty) && (
          <Text style={isRated ? styles.value : styles.noValue}>
            {isRated ? score.toFixed(1) : scoreCard.emptyValueText}
          </Text>
        )}
        <NetworkImage src={scoreCard.icon} mode="aspectFit" needDefaultImage={false} style={styles.icon} />
      </Pressable>
      {!carriesShadow && <Shadow isShown={showShadow} />}
    </View>
  )
}

function Shadow({ isShown }: { isShown: boolean }) {
  // The ref keeps one animated value across renders. It starts at the wanted end, so nothing fades
  // when the card first appears.
  const opacity = useRef(new Animated.Value(isShown ? 1 : 0)).current
  useEffect(() => {
    const motion = Animated.timing(opacity, {
      toValue: isShown ? 1 : 0,
      duration: 180,
      useNativeDriver: false,
    })
    motion.start()
    // Stopping the old motion before the next begins lets a quick change of direction go on from
    // the opacity reached so far.
    return () => motion.stop()
  }, [isShown, opacity])
  return <Animated.View style={[styles.scoreCardBottomShadowQv, { opacity }]} />
}

/**
 * The strip hangs 6 units below the frame, just outside its lower edge. The frame's zIndex lifts
 * it over the list, which is drawn later and would otherwise cover it.
 */
const styles = StyleSheet.create({
  frame: { zIndex: 1 },
  card: {
    height: ypx(44),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: ypx(16),
    backgroundColor: colors.surface,
  },
  raised: { boxShadow: '0 2px 8px rgba(0, 0, 0, 0.08)' },
  label: { fontSize: ypx(14), color: colors.text },
  value: { fontSize: ypx(20), fontWeight: '600', color: colors.brand },
  noValue: { fontSize: ypx(14), color: colors.textFaint },
  icon: { width: ypx(14), height: ypx(14), marginLeft: ypx(6) },
  scoreCardBottomShadowQv: {
    position: 'absolute',
    right: 0,
    bottom: ypx(-6),
    left: 0,
    height: ypx(6),
    pointerEvents: 'none',
    backgroundImage: 'linear-gradient(rgba(0, 0, 0, 0.08), transparent)',
  } as object,
})
