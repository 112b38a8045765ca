import { env } from '@/common/base-core/env'
import { openAction } from '@/common/marketing/jumpLinks'
import type { Link } from '@/platform/host/contract'
import type { BankAd } from './wire'

/** Follows an ad to where it leads in the app or mini-program that runs. */
export async function gotoPage({ appLink, wxLink, zfbLink }: BankAd): Promise<void> {
  const links: Record<string, Link | undefined> = { RN: appLink, WEAPP: wxLink, ALIPAY: zfbLink }
  const link = links[env.envType]
  if (link) await openAction(link)
}
