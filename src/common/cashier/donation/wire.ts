export interface DonationConfig {
  donationTitle?: { headline?: string }[]
  donationBanner?: { imgPath?: string }[]
  /** The price is in yuan. */
  donationPic?: { imgPath?: string; title?: string; price?: string | number }[]
  /** How many tiles show: "one" to "four". */
  donationNum?: { number?: string }[]
  /** The stored values that may pay an order with a donation. */
  donationPaySwitch?: { businessApp: string; payTypes?: string[] }[]
}
