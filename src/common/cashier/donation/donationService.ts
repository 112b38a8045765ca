import { payAdApi } from '@/common/ads/PayAdApi'
import { tryCatch } from '@/common/base-core/utilities/async'
import { listOf } from '@/common/base-core/utilities/listOf'
import { getConfiguration } from '@/common/cashier/api/CashierCmsConfig'
import { businessLine } from '@/common/cashier/businessLines'
import type { DonationConfig } from './wire'

export interface DonationTile {
  path: string
  /** In fen. */
  price: number
}

export interface DonationItems {
  title: string
  banner: string
  items: DonationTile[]
  /** The tiles are as wide as if there were so many. */
  showNum: number
}

const tileCounts: Record<string, number | undefined> = { one: 1, two: 2, three: 3, four: 4 }

/** What is less than a fen is cut off. */
const toFen = (yuan: string | number = '') =>
  Math.round(Number(String(yuan).replace(/(\.\d\d)\d+/, '$1')) * 100)

/** What the brand has set for the donation. Nothing here fails: without its settings there is no offer. */
export const donationService = {
  async getDonationConfig(): Promise<DonationConfig> {
    const config = await payAdApi
      .getAdConfig<DonationConfig>('donationConfigNew', {}, { showBusy: false, showError: false })
      .catch(() => undefined)
    return config ?? {}
  },

  /** Whether this business line asks for donations. */
  async getFlag(businessApp: string): Promise<boolean> {
    const text = (await getConfiguration('donationFlagGroup'))?.value ?? ''
    const flags = listOf<{ q?: string; a?: unknown } | null>(tryCatch(() => JSON.parse(text), []))
    const flag = flags.find((each) => each?.q === businessLine(businessApp).sysChannel)
    return String(flag?.a).trim() === 'true'
  },

  getPrivacy: async () => (await getConfiguration('donationAgreement'))?.value ?? '',

  getItems({ donationTitle, donationBanner, donationPic, donationNum }: DonationConfig): DonationItems {
    const pictures = listOf(donationPic)
    const showNum = tileCounts[donationNum?.[0]?.number ?? ''] ?? pictures.length
    const items = pictures
      .map(({ imgPath = '', price }) => ({ path: imgPath, price: toFen(price) }))
      .filter(({ price }) => price > 0)
    return {
      title: donationTitle?.[0]?.headline || '邀你一起做公益',
      banner: donationBanner?.[0]?.imgPath ?? '',
      items: items.slice(0, showNum),
      showNum,
    }
  },

  getPaySwitch({ donationPaySwitch }: DonationConfig, businessApp: string): Record<string, boolean> {
    const entry = listOf(donationPaySwitch).find((each) => each.businessApp === businessApp)
    return Object.fromEntries(listOf(entry?.payTypes).map((code) => [code, true]))
  },
}
