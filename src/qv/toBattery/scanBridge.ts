import { uiService } from '@/common/base-core/hostServices'

export enum ScanResultType {
  ScanResultType_Success = 1,
  ScanResultType_Cancel = 2,
}

interface ScanResult {
  type: ScanResultType
  /** What the code says. */
  result?: string
}

/** The phone's scanner. */
export const scanBridge = {
  isEnabled: () => Boolean(uiService),
  async scan(): Promise<ScanResult> {
    try {
      const result = await uiService?.scanQRCode()
      if (result) return { type: ScanResultType.ScanResultType_Success, result }
    } catch (error) {
      // The phone says so too when the customer gives up.
      console.warn('Nothing was scanned.', error)
    }
    return { type: ScanResultType.ScanResultType_Cancel }
  },
}
