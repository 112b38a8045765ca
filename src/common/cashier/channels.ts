/** A channel is the payment system's name for a way to pay; a code is the name of the same choice on screen. */
const codes = {
  WXPAY: 'wxpay',
  ALIPAY: 'alipay',
  VPAY: 'vpay',
  YSFPAY: 'unionpay',
  EGIFTPAY: 'orucard',
  EZDKPAY: 'balance',
  EQVHSPAY: 'balance',
  XPAY: 'xpay',
  DCEPPAY: 'dceppay',
  CBPAY: 'cbpay',
  JDPAY: 'jdpay',
  HWPAY: 'hwpay',
  GATPAY: 'gatpay',
} as const

export type Channel = keyof typeof codes
type PayCode = (typeof codes)[Channel]

/** The payment system may offer channels that the app does not know. */
export const BIZPAYCHANNELS: Record<string, PayCode | undefined> = codes

/** The products under which stored value is spent on a web page. */
export const BALANCECHANNELS_CODES: Record<string, string | undefined> = {
  EQVHSPAY: 'EQVHS_H5',
  EZDKPAY: 'EZDK_H5',
  EGIFTPAY: 'EGIFT_H5',
}

/** The account's balance, the employer's meal allowance, the gift card and benefit points. */
export const selfSwitchPayIdsArray = ['balance', 'cbpay', 'orucard', 'gatpay'] as const
export type StoredValueCode = (typeof selfSwitchPayIdsArray)[number]

export const isStoredValue = (code: string | undefined): code is StoredValueCode =>
  selfSwitchPayIdsArray.includes(code as StoredValueCode)

export interface PayTypeSortEntry {
  code: PayCode
  text: string
  sortRank: number
  /** Offered only behind "更多支付方式". */
  isHidden?: boolean | number
  /** A sub-entry under another pay type. */
  subtype?: boolean
}

export const ALLPAYTYPES: PayTypeSortEntry[] = [
  { code: 'balance', text: '余额支付', sortRank: 1 },
  { code: 'gatpay', text: '可用吃货固定积分', sortRank: 1 },
  { code: 'cbpay', text: '企业餐补', sortRank: 1 },
  { code: 'orucard', text: '心意美食卡余额', sortRank: 2 },
  { code: 'alipay', text: '支付宝', sortRank: 3 },
  { code: 'unionpay', text: '银联', sortRank: 4 },
  { code: 'jdpay', text: '京东支付', sortRank: 5 },
  { code: 'hwpay', text: '华为支付', sortRank: 6 },
  { code: 'wxpay', text: '微信支付', sortRank: 7 },
  { code: 'xpay', text: '数字人民币', sortRank: 8 },
  { code: 'dceppay', text: '数字人民币', sortRank: 9 },
]

const alipayOnTheWeb = [{ productCode: 'ALI_WAP2', channel: 'ALIPAY' }]

/** What is offered before the server has named the order's channels, and when it cannot. */
export const defaultChannelsByPortal: Record<string, { productCode: string; channel: string }[] | undefined> =
  {
    APP: [
      { productCode: 'WX_APP', channel: 'WXPAY' },
      { productCode: 'ALI_APP2', channel: 'ALIPAY' },
      { productCode: 'YSF_APP', channel: 'YSFPAY' },
    ],
    BBXAPP: alipayOnTheWeb,
  }
