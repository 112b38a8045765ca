import { nav } from '@/common/base-core/nav'
import type { BundlePage } from '@/common/base-core/shell/appConfig'

const ownFrame = { navigationStyle: 'custom', disableScroll: true } as const
const scannedCode = '@/common/marketing/scannedCode'

export const marketingPages: BundlePage[] = [
  { name: scannedCode, config: ownFrame, load: () => import('./scannedCode') },
  ...(import.meta.env.FOR_CUSTOMERS
    ? []
    : [{ name: '@/common/marketing/sample/home', config: ownFrame, load: () => import('./sample/home') }]),
]

/** The first page for who comes from a code; true when there was one. Without a page's name the code is looked up first. */
export async function openScannedCode({ pageName, ...params }: Record<string, unknown>): Promise<boolean> {
  if (pageName || !(params.scene || params.q || params.qrCode)) return false
  await nav.redirectTo(scannedCode, params)
  return true
}
