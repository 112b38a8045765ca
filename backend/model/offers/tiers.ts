import type { DiscountTip } from '@/qv/ordering/wire/cart'
import { COLLECT_TYPE } from '@/qv/ordering/wire/codes'
import type { Member } from '../members'

/** One order whose dishes come to so many fen raises a member to the next tier. */
const tiers = [
  { level: 2, name: '白银会员', from: 16000 },
  { level: 3, name: '白金会员', from: 30000 },
  { level: 4, name: '黑金会员', from: 50000 },
]

/** Further away than this, the tier is not spoken of. */
const withinReach = 6000

const nextTier = (member?: Member) => tiers.find(({ level }) => member && level === member.level + 1)

export function tierReached(member: Member | undefined, foodTotal: number): number | undefined {
  const tier = nextTier(member)
  return tier && foodTotal >= tier.from ? tier.level : undefined
}

export function tierTips(member: Member | undefined, foodTotal: number): DiscountTip[] {
  const tier = nextTier(member)
  if (!tier || tier.from - foodTotal > withinReach) return []
  const differenceAmount = Math.max(0, tier.from - foodTotal)
  const words = differenceAmount
    ? { tip: '再买{0}元，可升级为{1}', labelList: [String(differenceAmount / 100), tier.name] }
    : { tip: '支付后即升级为{0}', labelList: [tier.name] }
  return [{ collectType: COLLECT_TYPE.LEVEL_REMIND, ...words, differenceAmount, levelRemindFlag: 1 }]
}
