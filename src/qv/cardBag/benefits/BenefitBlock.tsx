import { useEffect, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { afterPaint } from '@/platform/afterPaint'
import { useOneAtATime } from '@/platform/oneAtATime'
import { claimMemberBenefit } from '@/qv/cardBag/claims/claimMemberBenefit'
import { loadMemberBenefits } from '@/qv/cardBag/claims/loadMemberBenefits'
import { useWallet, wallet } from '@/qv/cardBag/state'
import { refreshCardBagList, showArrival } from '@/qv/cardBag/walletService'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import {
  bundleStamp,
  EXCHANGE,
  flattenBundleReward,
  isBundle,
  type RewardCard,
  STAMP,
  toRewardCards,
} from '@/qv/member-rewards/rewardCards'
import { rewardToneOf } from '@/qv/member-rewards/rewardTones'
import { useRewardPress } from '@/qv/member-rewards/useRewardPress'
import { BenefitCoupon } from './BenefitCoupon'

const levelNames = ['会员', '白银会员', '白金会员', '黑金会员']

/** A phone shows three cards beside each other. */
const inSight = 4

const isOver = ({ tipicon }: RewardCard) => tipicon !== undefined && tipicon !== STAMP.NOT_YET

/** Brings a coupon that was claimed before to the top of the list. */
async function showClaimed({ activityId = '' }: RewardCard) {
  if (await showArrival({ activityId })) return
  oru.showToast('这张券已使用或已过期')
  await loadMemberBenefits()
}

/** What a claim needs to know; the coupons come with its outcome. */
const readBenefits = async () => ((await loadMemberBenefits()) ? wallet().benefitList : undefined)
const refresh = async () => ((await refreshCardBagList()) ? wallet().benefitList : undefined)

/** Keeps the block's place until it is known what it shows. */
export const BenefitsToCome = () => <View style={[styles.block, styles.awaited]} />

/** What the member's level has to claim, above the coupons that are already there. */
export function BenefitBlock() {
  const level = useWallet('userLevel')
  const benefits = useWallet('benefitList')
  const isKnown = useWallet('areBenefitsKnown')
  const isMember = Boolean(useWallet('user')?.su)
  const [isOpen, setOpen] = useState(true)
  // The others follow when the page can be seen.
  const [drawsAll, setDrawsAll] = useState(false)
  useEffect(() => afterPaint(() => setDrawsAll(true)), [])
  const { received, press, layers } = useRewardPress({
    userLevel: level,
    viewedLevel: level,
    sceneKey: 'bigCard',
    canExchange: true,
    rewards: benefits,
    refresh,
    claimWith: (card) =>
      claimMemberBenefit(card, card.displayType === EXCHANGE ? 'vgold' : 'claim', readBenefits),
    onView: showClaimed,
    onBundleClosed: refreshCardBagList,
  })
  const openLevel = useOneAtATime(() => nav.navigateTo('@/qv/mineVip/level'))
  if (!level || benefits.length === 0) return isKnown || !isMember ? null : <BenefitsToCome />

  const { text } = rewardToneOf(level)
  const cards = toRewardCards(
    benefits.map((benefit) => (isBundle(benefit) ? flattenBundleReward(benefit) : benefit)),
    received,
  )
    .map((card) => (isBundle(card) ? { ...card, tipicon: bundleStamp(card) } : card))
    // What can no longer be had comes last.
    .sort((one, other) => Number(isOver(one)) - Number(isOver(other)))
  const scrolls = cards.length > 3
  const drawn = (drawsAll ? cards : cards.slice(0, inSight)).map((card) => (
    <BenefitCoupon
      key={card.benefitCode + (card.rewardCode ?? '')}
      card={card}
      level={level}
      size={cards.length === 1 ? 'single' : cards.length === 2 ? 'double' : 'three'}
      onPress={() => press(card)}
    />
  ))
  return (
    <View role="region" aria-label="会员权益" style={styles.block}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        aria-label={isOpen ? '收起会员权益' : '展开会员权益'}
        style={styles.head}
        onPress={() => setOpen(!isOpen)}
      >
        <Text style={[styles.title, { color: text }]}>{levelNames[level - 1]}权益</Text>
        <Text style={styles.hint}>领取后立即可用</Text>
        <View style={isOpen && styles.turned}>
          <QVIcon type="arrow-down" size={24} color={colors.textFaint} />
        </View>
      </Pressable>
      {isOpen && !scrolls && <View style={styles.row}>{drawn}</View>}
      {isOpen && scrolls && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.strip}
          contentContainerStyle={styles.stripContent}
        >
          {drawn}
          <Pressable
            role="button"
            aria-label="更多会员权益"
            style={[styles.more, { backgroundColor: `${rewardToneOf(level).tag}30` }]}
            onPress={openLevel}
          >
            <Text style={[styles.moreText, { color: text }]}>更多</Text>
            <QVIcon type="arrow-right" size={18} color={text} />
          </Pressable>
        </ScrollView>
      )}
      {layers}
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    width: ypx(355),
    paddingBottom: ypx(10),
    borderRadius: ypx(12),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  /** As high as a member's rewards usually are. */
  awaited: { height: ypx(168) },
  head: { flexDirection: 'row', alignItems: 'center', height: ypx(40), paddingHorizontal: ypx(10) },
  title: { fontSize: ypx(14), fontWeight: '700' },
  hint: { flex: 1, marginLeft: ypx(8), fontSize: ypx(12), color: '#888' },
  turned: { transform: [{ rotate: '180deg' }] },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignSelf: 'center', width: ypx(338) },
  strip: { height: ypx(118) },
  stripContent: { gap: ypx(8), paddingHorizontal: ypx(10) },
  more: {
    width: ypx(35),
    height: ypx(109),
    borderRadius: ypx(8),
    alignItems: 'center',
    justifyContent: 'center',
    gap: ypx(4),
  },
  moreText: { width: ypx(12), fontSize: ypx(12), textAlign: 'center' },
})
