import type { VGoldRules } from '@table/wire/benefitCalls'
import { CODE } from '@table/wire/codes'
import type { TableOrder, VGoldRule } from '@table/wire/order'
import { yuan } from '@/common/base-core/number'
import type { Chain } from '../../model/chain'
import { isForSale, priceCard } from '../../model/offers/membershipCards'
import { type Deduction, deductionsOf, drawPacket, lottery } from '../../model/offers/vGold'
import { vGoldBalance } from '../../model/offers/vGoldBalance'
import { hindrancesFor } from '../ordering/offerRecords'
import { checkChangeable } from './carts'
import { refused, type TableCallOf, tableFamily } from './family'
import { tell } from './news'
import { cardOffer, removedPromotions, tableOrder } from './orderRecord'

type Asked = TableCallOf<{ frontPage?: 0 | 1 }>

const AMOUNT_TOO_LOW = '订单金额不满足所选V金门槛'

/** V-gold and the membership card. Both belong to the diner who brings them to the order. */
export function tableBenefitsApi(chain: Chain) {
  function changed({ table, diner, params }: Asked) {
    tell(chain, table, diner, 'amount')
    return {
      order: tableOrder(chain, table, diner, params.frontPage === 1),
      removedUsedPromotion: removedPromotions(table, diner),
    }
  }

  /** How each deduction of the diner stands with this order. */
  const vGoldOf = ({ table, diner, member, params }: Asked) =>
    table.unplaced(() => {
      const customer = { chain, cart: table.cartOf(diner, params.frontPage === 1), member }
      const balance = vGoldBalance(chain, member)
      const hindrance = hindrancesFor(customer, member)
      return {
        balance,
        deductions: deductionsOf(chain, member, { atTable: true }),
        hindrance,
        /** What a draw can bring: it is spent on this order at once. */
        prizes: lottery.prizes.filter((prize) => !hindrance({ ...prize, code: '', cost: lottery.cost })),
      }
    })

  function rulesFor(call: Asked): VGoldRules {
    const { balance, deductions, hindrance, prizes } = vGoldOf(call)
    const { vGoldCode } = call.table.cartOf(call.diner, call.params.frontPage === 1)
    const usable = deductions.filter((each) => !hindrance(each))
    const best = [...usable].sort((one, other) => other.amount - one.amount)[0]
    // What was drawn stands there when it is not on the order any more.
    const ruleVos = deductions
      .filter(({ cost, code }) => cost > 0 || code !== vGoldCode)
      .map(
        (rule): VGoldRule => ({
          code: rule.code,
          pointThreshold: rule.cost,
          deductionAmount: rule.amount,
          limits: JSON.stringify({ minOrderAmount: rule.from }),
          isDefault: rule === best ? 1 : 0,
          status: hindrance(rule) ? -1 : 1,
        }),
      )
    const isShort = deductions.every(({ cost }) => cost > balance)
    return {
      ruleVos,
      status: usable.length > 0 ? 1 : 0,
      balance,
      msg: usable.length > 0 ? `共有#${balance}#V金` : '暂不满足V金使用条件',
      vgoldAvailable: usable.length > 0 || prizes.length > 0 ? '1' : isShort ? '3' : '4',
      disabledReason: isShort ? 'V金不足' : '订单金额未达到V金使用门槛',
      redPacketRuleList: { status: prizes.length > 0 ? 1 : 0, __price: lottery.cost },
      vjinRandomMax: Math.max(0, ...prizes.map(({ amount }) => amount)),
    }
  }

  function chosenRule({ ruleVo }: { ruleVo?: VGoldRule }, deductions: Deduction[]): Deduction {
    const rule =
      deductions.find(({ code }) => code === ruleVo?.code) ??
      deductions.find(
        ({ cost, amount }) => cost === ruleVo?.pointThreshold && amount === ruleVo?.deductionAmount,
      )
    if (!rule) throw refused('该V金抵扣已失效')
    return rule
  }

  /** An order takes one diner's V-gold. What a deskmate has chosen for dishes that are still open is not on the bill. */
  function checkOwn({ table, diner, member, params }: Asked) {
    const { vGoldCode } = table.cartOf(diner, params.frontPage === 1)
    if (vGoldCode && table.party.vGoldOf !== member) throw refused('同桌已使用V金抵扣，需由本人取消')
  }

  const isTicked = (value: unknown) => Number(value) === 1

  /** A diner who has the card needs no second one; a guest may choose it and signs in to order. */
  function setCard({ table, diner, params }: Asked, buys: boolean, agrees: boolean) {
    checkChangeable(chain, table)
    if (buys && !isForSale(priceCard, diner.member, chain.now()))
      throw refused(`您已经有${priceCard.name}了，无需再购买`)
    diner.agrees = buys && agrees
    table.changeCards(diner, buys ? [priceCard.id] : [], { isSettling: params.frontPage === 1 })
  }

  return tableFamily(chain, {
    queryVInfo: (call) => {
      const { balance, vgoldAvailable, ruleVos, disabledReason } = rulesFor(call)
      // Before the first dish it is told what the diner could save with it.
      const isBegun = call.table.cart.lines.length > 0
      const usable = ruleVos.filter(({ status, pointThreshold = 0 }) =>
        isBegun ? status === 1 : pointThreshold <= balance,
      )
      const most = Math.max(0, ...usable.map(({ deductionAmount = 0 }) => deductionAmount))
      const isUsable = vgoldAvailable === '1'
      return {
        info: { vgold: balance, vgoldAvailable: isUsable, vMsg: isUsable ? '' : disabledReason },
        limitedInfo: {
          yellowbar: most > 0 ? `本单${isBegun ? '' : '最高'}可用V金抵扣@${yuan(most)}@元` : '',
          vgoldAvailable: !isBegun && most > 0 ? 1 : Number(vgoldAvailable),
        },
      }
    },

    queryRules: (call) => rulesFor(call),

    useVjin: (call) => {
      checkChangeable(chain, call.table)
      checkOwn(call)
      const { deductions, hindrance, balance } = vGoldOf(call)
      const rule = chosenRule(call.params, deductions)
      if (rule.cost > balance) throw refused('V金不足')
      if (hindrance(rule)) throw refused(AMOUNT_TOO_LOW, CODE.VGOLD_AMOUNT_TOO_LOW)
      call.table.putVGold(call.diner, rule.code, call.params.frontPage === 1)
      return changed(call)
    },

    unUseVjin: (call) => {
      const { table, diner, params } = call
      checkChangeable(chain, table)
      checkOwn(call)
      if (table.cartOf(diner, params.frontPage === 1).vGoldCode)
        table.putVGold(diner, undefined, params.frontPage === 1)
      return changed(call)
    },

    checkVgold: ({ table, diner }) => {
      table.recalculate(diner)
      const { vGoldOf } = table.party
      if (!vGoldOf || table.cart.vGoldCode) return {}
      table.party.vGoldOf = undefined
      tell(chain, table, diner, 'amount')
      // The order costs too little by now, or the V-gold was spent elsewhere.
      const whose = vGoldOf === diner.member ? '' : '同桌的'
      throw refused(`${whose}V金抵扣已不可用，请确认后再试`, CODE.VGOLD_AMOUNT_TOO_LOW)
    },

    // What was drawn is on the order at once; the app asks for the order again.
    getLuckyByVGold: (call) => {
      const { table, diner, member, params } = call
      checkChangeable(chain, table)
      checkOwn(call)
      const { balance, prizes } = vGoldOf(call)
      if (balance < lottery.cost) throw refused('V金不足')
      if (prizes.length === 0) throw refused(AMOUNT_TOO_LOW, CODE.VGOLD_AMOUNT_TOO_LOW)
      const packet = drawPacket(member, prizes)
      table.putVGold(diner, packet.code, params.frontPage === 1)
      tell(chain, table, diner, 'amount')
      return { codeStatus: '200', deductionAmount: packet.amount }
    },

    queryPrime: ({ table, diner }) => ({ primeInfos: cardOffer(chain, table, diner) }),

    purchasePrimeCard: (call) => {
      const { table, diner, params } = call
      const { usePrimeCardFlag, value, primeCardActivityId } = params
      // The holder of a card may do without its prices.
      if (usePrimeCardFlag) {
        checkChangeable(chain, table)
        table.changeCards(diner, diner.cards, { leavesCardsOut: Number(usePrimeCardFlag) === 2 })
      } else {
        if (primeCardActivityId && primeCardActivityId !== priceCard.id) throw refused('该会员卡已下架')
        setCard(call, isTicked(value), true)
      }
      return changed(call)
    },

    onlyBuyPrimeCard: (call) => {
      setCard(call, true, true)
      tell(chain, call.table, call.diner, 'amount')
      return {}
    },

    consentAgreement: (call) => {
      const { table, diner, params } = call
      checkChangeable(chain, table)
      diner.agrees = isTicked(params.value)
      table.note({})
      return changed(call)
    },

    validateBuyPrimeCard: (call) => {
      setCard(call, isTicked(call.params.value), call.params.consentAgreement === 1)
      return changed(call)
    },

    /** The sub-brand sells no card of its own here. */
    checkZapCard: ({ table, diner }): TableOrder => tableOrder(chain, table, diner),

    exposurePrimeCard: () => ({}),
  })
}
