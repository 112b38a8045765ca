import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { rewardToneOf } from './rewardTones'

interface TagViewProps {
  rewardTag?: string
  /** From 1 to 4. */
  userLevel: number
  primaryColorStyle?: StyleProp<TextStyle>
}

interface RewardLabelProps extends TagViewProps {
  colors: { tag?: string; tagCorner?: string }
  /** Lies over the label of a dimmed card. */
  veil?: string
}

/** A short label over the upper right corner of what holds it. */
export function TagView({ userLevel, ...props }: TagViewProps) {
  const isKnown = userLevel >= 1 && userLevel <= 4
  return <RewardLabel userLevel={userLevel} colors={isKnown ? rewardToneOf(userLevel) : {}} {...props} />
}

export function RewardLabel({ rewardTag = '', colors, veil, primaryColorStyle }: RewardLabelProps) {
  return (
    <View style={styles.tag}>
      <View style={[styles.corner, { borderBottomColor: colors.tagCorner }]} />
      <View style={[styles.box, { backgroundColor: colors.tag }]}>
        <Text style={[styles.text, primaryColorStyle]}>{[...rewardTag].slice(0, 5).join('')}</Text>
        {veil && <View style={[StyleSheet.absoluteFill, { backgroundColor: veil }]} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  tag: { position: 'absolute', top: ypx(-4), right: 0, zIndex: 1, flexDirection: 'row' },
  corner: {
    width: 0,
    height: 0,
    borderLeftWidth: ypx(2),
    borderLeftColor: 'transparent',
    borderBottomWidth: ypx(5),
  },
  box: {
    height: ypx(14),
    paddingHorizontal: ypx(6),
    overflow: 'hidden',
    borderBottomLeftRadius: ypx(8),
    borderTopRightRadius: ypx(8),
  },
  text: { fontSize: ypx(9), fontWeight: '500', lineHeight: ypx(14), color: '#4d3105' },
})
