import './adConfig'
import { env } from '@/common/base-core/env'
import type { AdRecord } from './ad'

/** Whether the page takes ads of this kind. */
export const isPopupTypeAllowed = ({ componentType }: AdRecord, allowed: string[]) =>
  Boolean(componentType) && allowed.includes(componentType!)

/** Pictures always may; for the other kinds there is a switch. */
export const canShowPopup = (ad: AdRecord | undefined, allowed: string[]): ad is AdRecord =>
  ad !== undefined &&
  isPopupTypeAllowed(ad, allowed) &&
  (ad.componentType === 'image' || Boolean(env.configs.adpopup?.[ad.componentType!]))
