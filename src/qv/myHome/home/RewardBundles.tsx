import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { RewardStamp } from '@/qv/member-rewards/RewardStamp'
import { rewardToneOf } from '@/qv/member-rewards/rewardTones'
import { TagView } from '@/qv/member-rewards/TagView'
import { useRewardPress } from '@/qv/member-rewards/useRewardPress'
import { refreshBenefits } from '@/qv/mineVip/loading'
import { useMineHome } from '@/qv/mineVip/state'
import { type MyBundleCard, toMyBundleCards } from './myBundleCards'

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
          <BundleCard
            key={card.campaignRuleCode ?? card.benefitTitle}
            card={card}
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

function BundleCard({ card, level, onPress }: { card: MyBundleCard; level: number; onPress(): unknown }) {
  const { benefitIcon, benefitTitle, rewardTag, btnText = '', tipicon, isOpacity } = card
  const { bundle } = rewardToneOf(level)
  return (
    <Pressable role="button" aria-label={`${benefitTitle}，${btnText}`} onPress={onPress} style={styles.card}>
      <View style={[styles.body, isOpacity && styles.dimmed]}>
        <NetworkImage src={benefitIcon} mode="aspectFit" needDefaultImage={false} style={styles.picture} />
        <Text numberOfLines={1} style={styles.title}>
          {benefitTitle}
        </Text>
        <View style={[styles.button, { backgroundColor: bundle.button }]}>
          <Text style={[styles.buttonText, { color: bundle.buttonText }]}>{btnText}</Text>
        </View>
      </View>
      {Boolean(rewardTag) && <TagView rewardTag={rewardTag} userLevel={level} />}
      {tipicon && <RewardStamp stamp={tipicon} color={colors.textFaint} style={styles.stamp} />}
    </Pressable>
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
  card: { width: ypx(104), borderRadius: ypx(8), backgroundColor: '#fbf7f2' },
  body: { alignItems: 'center', paddingVertical: ypx(10), gap: ypx(6) },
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
