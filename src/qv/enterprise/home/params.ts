import { env } from '@/common/base-core/env'
import { getEnterpriseState } from '@/qv/enterprise/state/slice'

/** What the company's home is opened with. */
export interface HomeParams {
  /** An invitation: whose business it is, the company's code, and the address to join with. */
  b?: string
  e?: string
  a?: string
  /** "0": the customer has declined the privacy policy, and is asked for nothing. */
  agree?: string
  /** A company's own code, with `from` "code" when it was scanned. */
  enterpriseCode?: string
  from?: string
  sharefrom?: string
  enterpriseType?: string
  /** More is added to an order, or it is bought again. */
  entrance?: string
  orderId?: string
  /** Where that order has gone. */
  orderAddressId?: string
}

/** The community is served as an enterprise of its own; each environment has its code. */
export const COMMUNITY_ENTERPRISE_CODE = {
  uat: 'c0ffee5e2d4b4a7f9b1e6c3d8a7f4e21',
  prod: 'c0ffee5e2d4b4a7f9b1e6c3d8a7f4e21',
}

export const communityCode = () => COMMUNITY_ENTERPRISE_CODE[env.configs.isUat ? 'uat' : 'prod']

/** Who comes back from an order stays in the variant that it was ordered in. */
export function isForCommunity({ enterpriseType, enterpriseCode, entrance }: HomeParams): boolean {
  if (enterpriseType) return enterpriseType === 'community'
  if (entrance) return getEnterpriseState().isCommunity
  return enterpriseCode === communityCode()
}
