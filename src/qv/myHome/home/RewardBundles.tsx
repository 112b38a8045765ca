import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { RewardTile } from '@/qv/member-rewards/RewardTile'
import { useRewardPress } from '@/qv/member-rewards/useRewardPress'
import { refreshBenefits } from '@/qv/mineVip/loading'
import { useMineHome } from '@/qv/mineVip/state'
import { toMyBundleCards } from './myBundleCards'

interface RewardBundlesProps {
  refresh(): Promise<unknown>
  onSignIn(): unknown
}

/** The bundles of coupons that the member's level brings. */
export function RewardBundles({ refresh, onSignIn }: RewardBundlesProps) {
  const { level } = useMineHome('levelState')
  const { exposedBenefits } = useMineHome('benefitForHome')
  const { vCostOfferPop } = useMineHome('vipConfig')
  const { press, layers } = useRewardPress({
    userLevel: level,
    viewedLevel: level,
    sceneKey: 'myHome',
    canExchange: Boolean(vCostOfferPop?.popPic),
    rewards: exposedBenefits ?? [],
    refresh: refreshBenefits,
    onSignIn,
  })
  const cards = toMyBundleCards(exposedBenefits)
  if (cards.length === 0) return null
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.heading}>
        会员礼包
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.cards}>
        {cards.map((card) => (
          <RewardTile
            key={card.campaignRuleCode ?? card.benefitTitle}
            card={card}
            title={card.benefitTitle}
            icon={card.benefitIcon}
            stamp={card.tipicon}
            level={level}
            onPress={async () => {
              await press(card)
              await refresh()
            }}
          />
        ))}
      </ScrollView>
      {layers}
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    marginTop: ypx(10),
    marginHorizontal: ypx(10),
    paddingVertical: ypx(12),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  heading: { marginLeft: ypx(14), fontSize: ypx(14), fontWeight: '500', color: colors.text },
  cards: { gap: ypx(10), paddingHorizontal: ypx(14), paddingTop: ypx(12) },
})
