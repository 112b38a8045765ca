import { yuan } from '@/common/base-core/number'
import type { DiscountTip } from '@/qv/ordering/wire/cart'
import { COLLECT_TYPE } from '@/qv/ordering/wire/codes'
import type { Chain } from '../chain'
import { gatheredScore, levels } from '../levels'
import type { Member } from '../members'

/** Further away than this, the tier is not spoken of. */
const withinReach = 6000

/** The next level, and what this order's food lacks to reach it with what was gathered before. */
function nextTier(chain: Chain, member: Member | undefined, foodTotal: number) {
  const tier = levels.find(({ level }) => member && level === member.level + 1)
  return tier && member && { ...tier, lacks: tier.from - gatheredScore(chain, member) * 100 - foodTotal }
}

export function tierReached(chain: Chain, member: Member | undefined, foodTotal: number): number | undefined {
  const tier = nextTier(chain, member, foodTotal)
  return tier && tier.lacks <= 0 ? tier.level : undefined
}

export function tierTips(chain: Chain, member: Member | undefined, foodTotal: number): DiscountTip[] {
  const tier = nextTier(chain, member, foodTotal)
  if (!tier || tier.lacks > withinReach) return []
  const differenceAmount = Math.max(0, tier.lacks)
  const words = differenceAmount
    ? { tip: '再买{0}元，可升级为{1}', labelList: [yuan(differenceAmount), tier.name] }
    : { tip: '支付后即升级为{0}', labelList: [tier.name] }
  return [{ collectType: COLLECT_TYPE.LEVEL_REMIND, ...words, differenceAmount, levelRemindFlag: 1 }]
}
