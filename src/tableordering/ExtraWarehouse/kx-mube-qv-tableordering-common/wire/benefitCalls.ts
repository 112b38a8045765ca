import type { CardOffer, OrderChange, TableOrder, VGoldRule } from './order'
import type { Call, NoFields, PageFlag } from './reply'

export interface VGoldInfo {
  info?: {
    vgoldAvailable?: boolean | number
    vMsg?: string
    /** The diner's balance. */
    vgold?: number
    ruleVos?: VGoldRule[]
  }
  limitedInfo?: { yellowbar?: string; redYellowBar?: string; vgoldAvailable?: boolean | number }
}

/** Of a membership card: 1 or "1" ticks it, 0 or "0" takes the tick away. */
type Tick = 0 | 1 | '0' | '1'

interface CardParams {
  primeCardActivityId?: string
  frontPage?: PageFlag
  filterUnAgreement?: 0 | 1
}

/** What V-gold can take off the order. */
export interface VGoldRules {
  ruleVos: VGoldRule[]
  /** 1: some rule can be used. */
  status: number
  balance: number
  msg?: string
  /** "3" and "4" go with a reason. */
  vgoldAvailable: string
  disabledReason?: string
  /** The draw of a random deduction: `status` 1 is open, `__price` what it costs. */
  redPacketRuleList?: { status: number; randomOrList?: unknown; __price?: number }
  /** The most that the draw can bring, in fen. */
  vjinRandomMax?: number
}

export interface BenefitCalls {
  queryRules: Call<{ frontPage?: PageFlag }, VGoldRules>
  queryVInfo: Call<{ userCode?: string; frontPage?: PageFlag }, VGoldInfo>
  useVjin: Call<{ ruleVo: VGoldRule; frontPage?: PageFlag }, OrderChange>
  unUseVjin: Call<{ ruleVo?: VGoldRule; frontPage?: PageFlag }, OrderChange>
  /** Whether the order's V-gold still holds, before one pays. */
  checkVgold: Call<{ userCode?: string }, NoFields>
  /** Draws a lucky deduction. It spends V-gold. */
  getLuckyByVGold: Call<
    {
      td_id?: string
      device_client_id?: string
      client_agent?: string
      userCode?: string
      code?: string
      frontPage?: PageFlag
    },
    { codeStatus: string; deductionAmount?: number }
  >

  queryPrime: Call<{ orderAmount: number }, { primeInfos: CardOffer[] }>
  purchasePrimeCard: Call<
    CardParams & {
      value: Tick
      buyPrimeFlag?: unknown
      usePrimeCardFlag?: unknown
      type?: unknown
      operateType?: number
    },
    OrderChange
  >
  onlyBuyPrimeCard: Call<CardParams & { value?: Tick }, NoFields>
  consentAgreement: Call<CardParams & { value: Tick }, OrderChange>
  /** Card and agreement at once. */
  validateBuyPrimeCard: Call<CardParams & { value: Tick; consentAgreement: 0 | 1 }, OrderChange>
  /** The card of the sub-brand. */
  checkZapCard: Call<{ validRule: 1; zapStoreFlag: boolean }, TableOrder>
  exposurePrimeCard: Call<{ userCode?: string; primeCardType?: string | number }, NoFields>
}
