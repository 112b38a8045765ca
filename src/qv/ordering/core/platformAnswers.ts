import { env } from '@/common/base-core/env'

/** Questions about where the flow runs. In the brand's own app their answers never change. */

export const isMemberWeapp = (): boolean => false
export const isDouyinChannel = (): boolean => false
export const isWebviewInWeapp = (): boolean => env.isWebInWeapp
export const webViewSource = (): { isWebInZDKApp: boolean } => ({ isWebInZDKApp: false })

export const isQVBrand = (): boolean => env.configs.businessName === 'qv'
export const isZDKBrand = (): boolean => env.configs.businessName === 'zdk'
