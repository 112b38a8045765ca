import type { ReactNode } from 'react'

/** Where the sheet sends members instead of the brand's own mini-programs. */
export interface VerifyJumpConfig {
  weapp?: { appId?: string; url?: string }
  alipay?: { url?: string }
}

export interface StudentVerifyProps {
  /** The page's campaign: the sheet answers its events alone. */
  cid?: string
  /** Where the campaign was found; tells in which campaign members verify. */
  source?: string
  storeCode?: string
  alipayAppId?: string
  zIndex?: number
  /** Follows what is in the sheet. */
  showFooter?: boolean
  renderFooter?: () => ReactNode
  verifyJumpConfig?: VerifyJumpConfig
  /** Asked at each jump; wins over the record. */
  getVerifyJumpConfig?: () => VerifyJumpConfig
  useRootSiblings?: boolean
  /** Inside a mini-program: the member came from the app. */
  fromApp?: boolean
  /** These two are for the check that the payment app offers in its mini-programs. */
  alipayLink?: string
  alipayCartiName?: string
}
