import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'

/** What the enterprise service says. */
export interface EnterpriseReply<Data = unknown> {
  /** 0 all is well, 103 the customer belongs to no company. Without one there was no answer. */
  code?: number
  message?: string
  msg?: string
  data?: Data | null
}

/** A company, one of its branches, or a community that is served like one. */
export interface EnterpriseRecord {
  /** A customer who belongs to no company gets a record without it. */
  enterpriseCode?: string
  enterpriseName?: string
  isVIP?: boolean
  gbCityCode?: string
  cityName?: string
  /** Where its people have their food brought, as whole addresses with the customer's name and phone. */
  addressList?: DeliveryAddress[]
  /** Which of them the customer has joined with. */
  addressId?: string
  subEnterpriseList?: EnterpriseRecord[]
}

export interface BindRequest {
  enterpriseCode: string
  /** Without one the company's first address counts. */
  addressId?: string
  /** 1 found by search, 2 invited, 3 by the company's own code. */
  bindSource?: 1 | 2 | 3
  loginPhone?: string
}

/** What an employer still gives for meals; in fen. */
export interface MealSubsidy {
  balance: number
  /** Until when it can be spent. */
  validUntil?: number
}

/** The company's nearest store, with the address that it was found for. */
export interface LbsStoreReply {
  webNearestStore?: NearestStore
  addressCombine?: DeliveryAddress
}

export interface LbsStoreQuery {
  mylng?: number | string
  mylat?: number | string
  addressId?: string
  enterpriseCode?: string
  bookingTime?: number
}

/** An address in a community, with the restaurant that is to bring the food there. */
export interface TrialAddress {
  addressId: string
  /** 1 marks the default. */
  isDefault?: number | string
  storeCode?: string
  storeName?: string
  /** The place or street. */
  mainAddress: string
  /** House, floor and room. */
  supplementalAddress?: string
  lng: number | string
  lat: number | string
  gbCityCode?: string
  /** The receiver. */
  name?: string
  phone?: string
  gender?: number
}

/** Without `addressId` it is a new one. */
export type TrialAddressForm = Omit<TrialAddress, 'addressId'> & { addressId?: string }

/** The store that serves a community address, and a ZAP store that serves it as well. */
export type CommunityStores = NearestStore & { ruvStore?: NearestStore }

/** Titles and pictures with which the channel is shared, and what its notice bar says. */
export interface ChannelContent {
  enterpriseShareTitle?: string
  enterpriseShareImage?: string
  communityShareTitle?: string
  communityShareImage?: string
  notice?: string
}

/** A part of the home page, as the content system has it for a city. */
interface PortalComponent {
  componentName: string
  items?: PortalProduct[]
}

export interface PortalProduct {
  title: string
  image: string
  /** In the V-gold mall. */
  activityId: string
}

export interface PortalConfigDetail {
  TabsContent?: { items?: PortalComponent[] }
}
