import type { VGoldReply, VGoldRule } from '@/qv/ordering/wire/offers'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'

type RuleItem = ReturnType<typeof formatVGoldRuleItem>

/** A packet that was just drawn runs through `animatePriceList` and then becomes `formattedItem`. */
export type VGoldOption = RuleItem & { animatePriceList?: string[]; formattedItem?: RuleItem }

export interface VGoldInfo {
  /** "1" it can be used, "0" it cannot now, "-1" it is not offered; nothing until the server was asked. */
  vGoldStatus?: string
  vgoldAvailable?: string
  reason?: string
  label?: string
  highDeductionRule?: { isRandomPacket: boolean; maxAmount: number }
  bestDeduction?: number
  bestCode?: string
  showRightArrow?: boolean
  balance?: number
  vGoldList: VGoldOption[]
  availableCount?: number
  useLimit?: string
  useCondition?: string
  /** What takes this record's place once the draw has been shown. */
  nextVGoldInfo?: VGoldInfo
}

function formatVGoldRuleItem(rule: VGoldRule) {
  const {
    tipType,
    activityCode = '',
    ruleCode = '',
    redpacketId = '',
    redpacketCode = '',
    vipCopywriting = '',
  } = rule
  const isRandomPacket = rule.redpacketType === '1'
  const isUnExchange = tipType === '2'
  const isUnknown = isRandomPacket && isUnExchange
  const amountList = (rule.amount ?? [])
    .map(({ amount, minOrderAmount }) => ({
      rawAmount: amount,
      amount: separatePrice(amount).price,
      minOrderAmount: separatePrice(minOrderAmount).price,
    }))
    .sort((a, b) => b.rawAmount - a.rawAmount)
  const largest = amountList.at(0)
  const codes: Record<string, string | undefined> = { 1: redpacketId, 3: ruleCode }
  return {
    code: codes[tipType ?? ''] ?? redpacketCode,
    keyIndex: [activityCode, redpacketId, ruleCode].join('_'),
    isRandomPacket,
    isUnExchange,
    activityCode,
    redPacketCode: redpacketCode,
    redPacketId: redpacketId,
    amountList,
    maxAmount: rule.maxAmount ?? largest?.rawAmount ?? 0,
    available: Boolean(rule.available),
    disable: !rule.available,
    price: isUnknown ? '？' : (largest?.amount ?? '0'),
    priceDesc: isUnknown ? '满额可用' : `满￥${largest?.minOrderAmount ?? 0}可用`,
    activityTitle: isRandomPacket ? (rule.redpacketName ?? '') : `${rule.costValue ?? ''}V金抵扣`,
    activityDescArray: isUnExchange ? (rule.redpacketDesc ?? '').split('#') : ['兑换成功'],
    activitySubtitle: rule.redpacketSubtitle ?? '',
    costValue: rule.costValue,
    message: rule.message ?? '',
    showLeftTag: vipCopywriting !== '',
    isBestOffer: rule.isBestOffer ?? false,
    isSelected: rule.isSelected ?? false,
    vipCopywriting,
    levelCopywriting: rule.levelCopywriting ?? '',
  }
}

function statusOf(vgoldAvailable = '', availableCount = 0) {
  if (vgoldAvailable === '1' && availableCount) return '1'
  return ['1', '2', '3', '4'].includes(vgoldAvailable) ? '0' : '-1'
}

export function formatVGoldInfo({
  rewardInfo,
  ruleMergeRedpacketList,
  vgoldAmount,
  reason,
}: VGoldReply): VGoldInfo {
  const { label, vgoldAvailable, rules, conditions } = rewardInfo ?? {}
  const vGoldList = (ruleMergeRedpacketList ?? []).map(formatVGoldRuleItem)
  const available = vGoldList.filter((item) => item.available)
  const highest = available.toSorted((a, b) => b.maxAmount - a.maxAmount).at(0)
  const best = available.findLast((item) => item.isBestOffer)
  return {
    vGoldStatus: statusOf(vgoldAvailable, available.length),
    vgoldAvailable,
    reason: reason ?? '',
    label,
    highDeductionRule: highest && { isRandomPacket: highest.isRandomPacket, maxAmount: highest.maxAmount },
    bestDeduction: best?.maxAmount,
    bestCode: best?.code,
    showRightArrow: vGoldList.length > 0 && vgoldAvailable !== '3',
    balance: vgoldAmount,
    vGoldList,
    availableCount: available.length,
    useLimit: rules,
    useCondition: conditions,
  }
}

/** The list stays as it is shown while the amounts of the drawn packet run by. */
export function formatVGoldExchange(shown: VGoldInfo, index: number, reply: VGoldReply): VGoldInfo {
  const next = formatVGoldInfo(reply)
  const exchanged = shown.vGoldList[index]
  const won = next.vGoldList.find(
    (item) => item.isRandomPacket && item.redPacketId === reply.lottery?.redpacketId,
  )
  if (!exchanged || !won) return next
  const animatePriceList = [...exchanged.amountList.map(({ amount }) => amount), won.price]
  const vGoldList = shown.vGoldList.with(index, { ...exchanged, animatePriceList, formattedItem: won })
  return { ...shown, balance: reply.vgoldAmount, vGoldList, nextVGoldInfo: next }
}
