import { uiService } from '@/common/base-core/hostServices'

/** What a scanned code says; nothing when the customer gives up, or the phone cannot scan. */
export async function scanCouponQRCode(): Promise<string | null> {
  try {
    return (await uiService?.scanQRCode()) || null
  } catch (error) {
    console.warn('scanCouponQRCode', error)
    return null
  }
}
