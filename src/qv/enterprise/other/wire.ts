import type { EnterpriseRecord } from '@/qv/enterprise/api/wire'

/** What the pages around the company's home ask of the enterprise service. */

export interface EnterpriseQuery {
  keywords: string
  /** Without one, the whole country is searched. */
  gbCityCode?: string
}

export interface EnterpriseMatches {
  enterprises: EnterpriseRecord[]
}

export type RegisterStatus = 'submitted' | 'approving' | 'success' | 'fail'

/** What a company says of itself when it applies for the service. */
export interface ApplyInfo {
  enterpriseName: string
  enterpriseAbbr: string
  enterpriseAddress: string
  /** Where the meals are handed over. */
  pickUpAddress: string
  applicant: string
  applicantMobile: string
  email: string
}

export interface RegisterRequest extends ApplyInfo {
  scale: string
  gbCityCode: string
  cityName: string
  agree: true
  /** The same for every attempt to send one application. */
  requestId: string
}

export interface Registration {
  /** Nothing for somebody who has not applied. */
  registerStatus?: RegisterStatus
  enterpriseName?: string
  /** Why it was turned down. */
  reason?: string
  /** Of a company that has been taken on. */
  enterpriseCode?: string
}

/** The company is served already; its record comes along. */
export const ALREADY_SERVED = 210

/** One that delivers to an address. */
export interface Restaurant {
  storeCode: string
  storeName: string
}
