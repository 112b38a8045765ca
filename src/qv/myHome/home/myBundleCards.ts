import { type RewardCard, toRewardCards } from '@/qv/member-rewards/rewardCards'
import type { RewardRecord } from '@/qv/member-rewards/wire'

interface MyBundleCard extends RewardCard {
  benefitIcon?: string
  benefitTitle: string
}

const firstLetters = (text = '', count: number) => [...text].slice(0, count).join('')

/** The bundles as this page shows them. What has been claimed shows once they are read anew. */
export const toMyBundleCards = (bundles: RewardRecord[] = []): MyBundleCard[] =>
  toRewardCards(bundles).map((card) => ({
    ...card,
    benefitIcon: card.bundleIcon,
    benefitTitle: firstLetters(card.bundleName, 7),
    rewardTag: firstLetters(card.bundleTag, 5),
  }))
