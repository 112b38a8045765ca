import { tableSlice } from '@table/state/tableSlice'
import type { VGoldInfo, VGoldRules } from '@table/wire/benefitCalls'
import type { StorePromotion } from '@table/wire/miscCalls'
import type { VGoldRule } from '@table/wire/order'
import { store } from '@/common/base-core/store/store'

/** Whether V-gold can be spent on this order. */
export interface VGoldStanding {
  balance: number
  /** 1: some rule can be used. */
  vStatus: number
  vMsg: string
  vgoldAvailable?: string
  /** As the service sent them, for callers outside. */
  ruleVosList?: VGoldRule[]
}

/** `codeStatus` while V-gold can be drawn for. */
export const DRAWABLE = '200'

export interface VjinState {
  vSuccess: VGoldStanding | null
  /** The diner is signed in, and V-gold can be chosen. */
  isChecked: boolean
  ruleVos: VGoldRule[]
  /** The rule on the order, else the usual one. */
  selectRuleVos: VGoldRule
  /** The explanation and the list of rules are open. */
  vTips: boolean
  vSelectTips: boolean
  /** The draw of a random deduction: whether it is open, what was drawn, and the most that it can bring, in fen. */
  luckyRule: VGoldRules['redPacketRuleList'] | null
  vjinRandom: { codeStatus: string; deductionAmount?: number } | null
  vjinRandomMax: number

  /** Lines above the menu: "label|||text". */
  mmTips: { messages: string[]; tips: string[] }
  /** The yellow strip: its texts, cut at "@", and null until one has come; tapping a dish hides it. */
  yellowbarList: string[]
  yellowbarFlag: boolean | null
  /** Amounts and shares off the whole order, the nearest first. */
  discountsData: { discountsMj: StorePromotion[]; discountsMz: StorePromotion[] }

  /** The discount centre is open on the menu, the confirm page or the settlement page. */
  messageCtVisible: boolean
  confirmCtVisible: boolean
  settlementCtVisible: boolean

  // Only callers outside read what follows.
  vInfo: VGoldInfo['info'] | null
  /** The yellow strip with its numbers apart. */
  yellowbarDiscountList: string[]
  /** What is missing for an offer: the words before and after the amount. */
  promotionsList: string[]
  /** V-gold is switched on, and on the order. */
  vGold: unknown
  useVj: boolean
  notShow: boolean
  showMode: unknown
  bankCtVisible: boolean
  selectOptions: object
  protocolTip: boolean
  protocolData: object
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    vjin: VjinState
  }
}

const initialState: VjinState = {
  vInfo: null,
  vSuccess: null,
  isChecked: false,
  ruleVos: [],
  selectRuleVos: {},
  vTips: false,
  vSelectTips: false,
  luckyRule: null,
  vjinRandom: null,
  vjinRandomMax: 0,
  mmTips: { messages: [], tips: [] },
  yellowbarList: [],
  yellowbarFlag: null,
  yellowbarDiscountList: [],
  promotionsList: [],
  discountsData: { discountsMj: [], discountsMz: [] },
  messageCtVisible: false,
  confirmCtVisible: false,
  settlementCtVisible: false,
  vGold: null,
  useVj: false,
  notShow: false,
  showMode: null,
  bankCtVisible: false,
  selectOptions: {},
  protocolTip: false,
  protocolData: {},
}

export const vjinActions = tableSlice({
  name: 'VJIN',
  published: 'Vjin',
  initialState,
  types: {
    UPDATE_VJIN: (_state: VjinState, fields: Partial<VjinState>) => fields,
    SET_IS_CHECKED: 'isChecked',
    SET_SELECT_RULE_VOS: 'selectRuleVos',
    SET_V_TIPS: 'vTips',
    SET_V_SELECT_TIPS: 'vSelectTips',
    SET_MM_TIPS: 'mmTips',
    SET_YELLOWBAR_FLAG: 'yellowbarFlag',
    SET_PROMOTIONS_LIST: 'promotionsList',
    SET_DISCOUNTS_DATA: 'discountsData',
    SHOW_DISCOUNT_CENTER: 'messageCtVisible',
    SHOW_CONFIRM_DISCOUNT_CENTER: 'confirmCtVisible',
    SHOW_SETTLEMENT_DISCOUNT_CENTER: 'settlementCtVisible',
    SET_VJIN_RANDOM: 'vjinRandom',
    SET_VJIN_RANDOM_MAX: 'vjinRandomMax',
    SET_VINFO: 'vInfo',
    SET_VGOLD: 'vGold',
    SET_V_SUCCESS: 'vSuccess',
    SET_RULE_VOS: 'ruleVos',
    SET_YELLOWBAR_LIST: 'yellowbarList',
    SET_YELLOWBAR_DISCOUNT_LIST: 'yellowbarDiscountList',
    SHOW_BANK_DISCOUNT_CENTER: 'bankCtVisible',
    SET_NOT_SHOW: 'notShow',
    SET_SELECT_OPTIONS: 'selectOptions',
    SET_PROTOCOL_TIP: 'protocolTip',
    SET_PROTOCOL_DATA: 'protocolData',
    USE_VJ: 'useVj',
    SET_SHOW_MODE: 'showMode',
  },
  ofDiner: [
    'vInfo',
    'vSuccess',
    'isChecked',
    'ruleVos',
    'selectRuleVos',
    'luckyRule',
    'vjinRandom',
    'vjinRandomMax',
    'yellowbarList',
    'yellowbarFlag',
    'yellowbarDiscountList',
    'vGold',
  ],
})

export const vjinState = () => store.getState().vjin

const none: string[] = []

/** What the strip tells of V-gold, every second part of it an amount; nothing once a dish was chosen. */
export const vGoldBar = ({ yellowbarFlag, yellowbarList }: VjinState = vjinState()) =>
  yellowbarFlag && yellowbarList.some(Boolean) ? yellowbarList : none
