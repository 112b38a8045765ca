/** The maker's brands at the coupon service. */
export const BRAND_ID = { QVHS: '003', ZDK: '001' } as const

export const FILTER_TAGS = {
  ALL: 'ALL',
  DELIVERY: 'DELIVERY',
  PRE_ORDER: 'PRE_ORDER',
  CARRY_OUT: 'CARRY_OUT',
} as const

/** The brand's main line, to which a coupon belongs of which nothing else is known. */
export const MAIN_SUB_BRAND = 'QVDI'

/** The family of each line. */
export const SUB_BRAND_MAP: Record<string, string | undefined> = {
  QVBG: 'QVHS',
  QVDI: 'QVHS',
  QZAP: 'QVHS',
  QZKC: 'QVHS',
  ZDK: 'ZDK',
}
