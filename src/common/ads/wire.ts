/** Asks for the configuration of one place in the app, which `channel` names. */
export interface AdConfigRequest {
  channel: string
  storeCode: string
  gbCityCode: string
  brand: string
  platform: string
  token?: string
}

export interface BankOffer {
  bank: string
  slogan?: string
  icon?: string
}

/** What a way to pay promises at present. */
export interface PayAd {
  payType: string
  slogan?: string
  ruleFlag?: boolean | number
  ruleTitle?: string
  rule?: string
  children?: BankOffer[]
}

/** Unlike the other services, this one wraps what it answers. */
export interface AdReply<Body> {
  body?: Body
}
