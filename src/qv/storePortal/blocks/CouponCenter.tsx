import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { RewardTile } from '@/qv/member-rewards/RewardTile'
import { bundleStamp, isBundle, toRewardCards } from '@/qv/member-rewards/rewardCards'
import { useRewardPress } from '@/qv/member-rewards/useRewardPress'
import type { RewardRecord } from '@/qv/member-rewards/wire'
import { useRewards } from './useRewards'

/** What the customer's level has to claim before the order. */
export function CouponCenter() {
  const { rewards, refresh } = useRewards()
  // What stands below keeps its place.
  if (rewards === undefined) return <View style={[styles.block, styles.waiting]} />
  // Another customer begins without what the last one has claimed.
  return rewards && rewards.list.length > 0 ? (
    <Coupons key={rewards.token} {...rewards} refresh={refresh} />
  ) : null
}

interface CouponsProps extends NonNullable<ReturnType<typeof useRewards>['rewards']> {
  refresh(): Promise<RewardRecord[] | undefined>
}

function Coupons({ token, level, list, refresh }: CouponsProps) {
  const { received, press, layers } = useRewardPress({
    userLevel: token ? level : 0,
    viewedLevel: level,
    sceneKey: 'storePortal',
    rewards: list,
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
          <RewardTile
            key={card.rewardCode ?? card.campaignRuleCode}
            card={card}
            title={card.rewardTitle}
            icon={card.rewardIcon}
            stamp={isBundle(card) ? bundleStamp(card) : card.tipicon}
            level={level}
            onPress={() => press(card)}
          />
        ))}
      </ScrollView>
      {layers}
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    width: ypx(351),
    paddingVertical: ypx(12),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  waiting: { height: ypx(186) },
  heading: { paddingHorizontal: ypx(12), fontSize: ypx(16), fontWeight: '500', color: '#111111' },
  cards: { gap: ypx(10), paddingHorizontal: ypx(12), paddingTop: ypx(12) },
})
