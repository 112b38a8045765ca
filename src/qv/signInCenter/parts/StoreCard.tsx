/*
 * Draws the card of the store sign-in page in two forms: `StoreCard` with the prize, a button and
 * a link, and `NotStarted` with the opening time where the button would be. Neither decides
 * anything about place or day: the words come ready in `state.tips`, and the page chooses what
 * `onPress` and `onTip` do. The rule kept here is when the button rests, which the refresh and
 * today's sign-in settle together.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import type { PrizeItem } from '@/qv/signInCenter/rewards'
import type { StoreCardState } from '@/qv/signInCenter/storeTips'

interface StoreCardProps {
  state: StoreCardState
  /**
   * Undefined when there is no prize to show; the name then falls back to 到店礼 and the other two
   * lines stay empty.
   */
  prize?: PrizeItem
  isSignedToday: boolean
  isRefreshing: boolean
  onPress(): unknown
  /** The line below the button leads to the map, to the phone's setting, or to the reward. */
  onTip(): unknown
}

export function StoreCard({ state, prize, isSignedToday, isRefreshing, onPress, onTip }: StoreCardProps) {
  const { btnText, tip1, tip2, tip3 } = state.tips
  // A refresh puts 正在定位 in place of the button's words, but after today's sign-in 今日已到店签到 stays,
  // so that looking again does not hide that the day is done.
  const text = isRefreshing && !isSignedToday ? '正在定位' : btnText
  // Both cases switch the button off as well as greying it, so a second press cannot start another
  // search or sign-in meanwhile. The link below still takes presses: after signing in it is the
  // way to the reward.
  const isResting = isSignedToday || isRefreshing
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        到店签到 领专属礼
      </Text>
      <View style={styles.prize}>
        <NetworkImage src={prize?.picture} mode="aspectFit" style={styles.picture} />
        <View style={styles.words}>
          <Text style={styles.name}>{prize?.name ?? '到店礼'}</Text>
          <Text style={styles.worth}>{prize?.interestPointOne}</Text>
          <Text style={styles.condition}>{prize?.interestPointTwo}</Text>
        </View>
      </View>
      <Pressable
        role="button"
        aria-disabled={isResting}
        disabled={isResting}
        onPress={onPress}
        style={[styles.button, isResting && styles.grey]}
      >
        <Text style={styles.buttonText}>{text}</Text>
      </Pressable>
      <Pressable role="link" onPress={onTip} style={styles.tips}>
        <Text style={styles.tip}>{tip1}</Text>
        <View style={styles.lastTip}>
          <Text style={styles.tip}>
            {tip2} {tip3}
          </Text>
          <Svg width={ypx(14)} height={ypx(10)} viewBox="0 0 14 10" fill="none" stroke={colors.textFaint}>
            <path d="M2 1L6 5L2 9M7 1L11 5L7 9" />
          </Svg>
        </View>
      </Pressable>
    </View>
  )
}

interface NotStartedProps {
  /**
   * The bare name, such as 人民广场; the sentence adds 店 itself, so a name that already ends in it
   * would show it twice.
   */
  storeName: string
  opensAt: string
  /**
   * Without a picture, or with an empty address, the written notice stands in its place.
   */
  picture?: string
}

/** Stands in the card's place while the store is closed. */
export function NotStarted({ storeName, opensAt, picture }: NotStartedProps) {
  // The grey bar is a plain View, so there is nothing to press before the store opens.
  return (
    <View style={[styles.card, styles.notStarted]}>
      <View style={styles.closed}>
        {picture ? (
          <NetworkImage src={picture} mode="aspectFill" style={StyleSheet.absoluteFill} />
        ) : (
          <>
            <Text style={styles.closedTitle}>Torvanel{storeName}店还没有营业</Text>
            <Text style={styles.condition}>开门后到店签到，领专属礼</Text>
          </>
        )}
      </View>
      <View style={[styles.button, styles.grey]}>
        <Text style={styles.buttonText}>{opensAt} 开始签到</Text>
      </View>
    </View>
  )
}

/**
 * In the closed form the picture's bottom margin of -14 cancels the button's top margin of 14, so
 * the two touch: 270 for the picture and 40 for the button fill 310 of the 324, leaving 14 below.
 * Changing one margin alone opens a gap or an overlap.
 */
const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    width: ypx(343),
    height: ypx(288),
    alignItems: 'center',
    paddingTop: ypx(16),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  title: {
    height: ypx(24),
    lineHeight: ypx(24),
    fontSize: ypx(17),
    fontWeight: '700',
    color: colors.text,
  },
  prize: { flexDirection: 'row', alignItems: 'center', gap: ypx(16), marginTop: ypx(12) },
  picture: { width: ypx(142), height: ypx(102) },
  words: { width: ypx(145), gap: ypx(4) },
  name: { fontSize: ypx(14), fontWeight: '600', color: colors.text },
  worth: { fontSize: ypx(22), fontWeight: '700', color: colors.brand },
  condition: { fontSize: ypx(12), color: colors.textFaint },
  button: {
    width: ypx(250),
    height: ypx(40),
    marginTop: ypx(14),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(20),
    backgroundColor: colors.brand,
  },
  grey: { backgroundColor: colors.disabled },
  buttonText: { fontSize: ypx(18), fontWeight: '600', color: colors.surface },
  tips: { alignItems: 'center', marginTop: ypx(10), gap: ypx(2) },
  tip: { fontSize: ypx(12), color: colors.textFaint },
  lastTip: { flexDirection: 'row', alignItems: 'center', gap: ypx(4) },
  notStarted: { height: ypx(324), paddingTop: 0, overflow: 'hidden' },
  closed: {
    width: ypx(343),
    height: ypx(270),
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(8),
    marginBottom: ypx(-14),
  },
  closedTitle: { fontSize: ypx(17), fontWeight: '600', color: colors.text },
})
