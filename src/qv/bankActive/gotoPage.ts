import { env } from '@/common/base-core/env'
import { openAction } from '@/common/marketing/jumpLinks'
import type { BankAd } from './wire'

/** Follows an ad to where it leads in the app or mini-program that runs. */
export async function gotoPage({ appLink, wxLink, zfbLink }: BankAd): Promise<void> {
  const links: Record<string, string | undefined> = { RN: appLink, WEAPP: wxLink, ALIPAY: zfbLink }
  const url = links[env.envType]
  if (url) await openAction({ url })
}
