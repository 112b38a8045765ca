import type { HostUser } from '@/platform/host/contract'
import type { MemberProfile } from '@/qv/mineVip/wire'

/** What the member services answer about a member's own things. The backend's routes are typed by the same records. */

/** Who the member is, and what there is to spend. */
export interface MemberAssets extends Pick<MemberProfile, 'nickName' | 'headImg'> {
  vGold?: number
  /** Fen. */
  balance?: number
  coupons?: number
}

export interface BalanceSettings {
  /** Fen. */
  balance?: number
  /** The balance pays a whole order without a password. */
  passwordFree: boolean
  /** When the password was last set, in milliseconds; nothing while there is none. */
  passwordSetAt?: number
}

export interface Recommendations {
  isOn: boolean
  /** What the app recommends by. */
  tags: string[]
  stopped: string[]
}

/** An address as the app keeps it for the member. */
export interface KeptAddress {
  id: string
  name: string
  phone: string
  /** The place or street. */
  mainAddress: string
  /** House, floor and room. */
  supplementalAddress: string
  /** As 家 or 公司. */
  label?: string
}

export interface KeptAddresses {
  addresses: KeptAddress[]
  /** Where the mall sends its goods. */
  mallAddresses: KeptAddress[]
}

/** Somebody outside with whom the app shares data. */
export interface ThirdParty {
  name: string
  purpose: string
  /** What is shared. */
  data: string
  /** The address of its privacy policy. */
  link: string
}

export interface OwnProfile extends MemberProfile {
  /** Of which the member can choose one. */
  pictures?: string[]
}

export interface ChangedProfile {
  profile: OwnProfile
  /** As the phone is to keep it. */
  user: HostUser
}

/** What the member may change; one field at a time is enough. */
export type ProfileChange = Partial<MemberProfile>

/** The most letters that a name may have. */
export const longestName = 20
