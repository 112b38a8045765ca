import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { RewardStamp } from '@/qv/member-rewards/RewardStamp'
import { bundleStamp, isBundle, type RewardCard, toRewardCards } from '@/qv/member-rewards/rewardCards'
import { rewardToneOf } from '@/qv/member-rewards/rewardTones'
import { TagView } from '@/qv/member-rewards/TagView'
import { useRewardPress } from '@/qv/member-rewards/useRewardPress'
import { useRewards } from './useRewards'

/** What the customer's level has to claim before the order. */
export function CouponCenter() {
  const { rewards, refresh } = useRewards()
  // Another customer begins without what the last one has claimed.
  return rewards && rewards.list.length > 0 ? (
    <Coupons key={rewards.token} {...rewards} refresh={refresh} />
  ) : null
}

interface CouponsProps extends NonNullable<ReturnType<typeof useRewards>['rewards']> {
  refresh(): Promise<boolean>
}

function Coupons({ token, level, list, refresh }: CouponsProps) {
  const { received, press, layers } = useRewardPress({
    userLevel: token ? level : 0,
    viewedLevel: level,
    sceneKey: 'storePortal',
    refresh,
    onSignIn: async () => {
      await baseAuth.login()
      await refresh()
    },
    onBundleClosed: refresh,
  })
  return (
    <View role="region" aria-label="领券中心" style={styles.block}>
      <Text accessibilityRole="header" style={styles.heading}>
        领券中心
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
        {toRewardCards(list, received).map((card) => (
          <CouponItem
            key={card.rewardCode ?? card.campaignRuleCode}
            card={card}
            level={level}
            onPress={() => press(card)}
          />
        ))}
      </ScrollView>
      {layers}
    </View>
  )
}

function CouponItem({ card, level, onPress }: { card: RewardCard; level: number; onPress(): unknown }) {
  const { rewardTitle, rewardIcon, rewardTag, btnText = '', isOpacity } = card
  const { bundle } = rewardToneOf(level)
  const stamp = isBundle(card) ? bundleStamp(card) : card.tipicon
  return (
    <Pressable role="button" aria-label={`${rewardTitle}，${btnText}`} onPress={onPress} style={styles.card}>
      <View style={[styles.body, isOpacity && styles.dimmed]}>
        <NetworkImage src={rewardIcon} mode="aspectFit" needDefaultImage={false} style={styles.picture} />
        <Text numberOfLines={1} style={styles.title}>
          {rewardTitle}
        </Text>
        <View style={[styles.button, { backgroundColor: bundle.button }]}>
          <Text numberOfLines={1} style={[styles.buttonText, { color: bundle.buttonText }]}>
            {btnText}
          </Text>
        </View>
      </View>
      {Boolean(rewardTag) && <TagView rewardTag={rewardTag} userLevel={level} />}
      {stamp && <RewardStamp stamp={stamp} color={colors.textFaint} style={styles.stamp} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  block: { width: ypx(351), paddingVertical: ypx(12), borderRadius: ypx(12), backgroundColor: '#fff' },
  heading: { paddingHorizontal: ypx(12), fontSize: ypx(16), fontWeight: '500', color: '#111111' },
  cards: { gap: ypx(10), paddingHorizontal: ypx(12), paddingTop: ypx(12) },
  card: { width: ypx(104), borderRadius: ypx(8), backgroundColor: '#fbf7f2' },
  body: { alignItems: 'center', gap: ypx(6), paddingVertical: ypx(10) },
  dimmed: { opacity: 0.5 },
  picture: { width: ypx(56), height: ypx(48) },
  title: { maxWidth: '92%', fontSize: ypx(12), fontWeight: '500', color: colors.text },
  button: {
    minWidth: ypx(64),
    height: ypx(22),
    paddingHorizontal: ypx(8),
    borderRadius: ypx(11),
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: ypx(11), fontWeight: '500' },
  stamp: { position: 'absolute', top: ypx(24), right: 0 },
})
