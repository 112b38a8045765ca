import type { DeviceInfo } from '@/platform/host/contract'
import { DataControl } from './DataControl'

const codes = {
  SLIDE_CODE: 5910060,
  TEXT_CODE: 5910061,
  PHONE_MESSAGE_CODE: 5910080,
  SESSION_ERROR_CODE: 5910099,
  REJECT_ACTION_CODE: 5910100,
  NO_NEW_CODE: 5910101,
}

/** How the server stops a request that looks risky, and what it wants to know of the phone. */
export const RiskControl = {
  ...codes,
  CANCEL_PAYED_ORDER: 'CANCEL_PAYED_ORDER',
  CANCEL_UN_PAYED_ORDER: 'CANCEL_UN_PAYED_ORDER',
  USE_COUPON: 'USE_COUPON',
  SUBMIT_ORDER: 'SUBMIT_ORDER',

  riskCodeMap: {
    60: codes.SLIDE_CODE,
    61: codes.TEXT_CODE,
    80: codes.PHONE_MESSAGE_CODE,
    99: codes.SESSION_ERROR_CODE,
    100: codes.REJECT_ACTION_CODE,
    101: codes.NO_NEW_CODE,
  },

  getRiskParams({ finger_printer, deviceId, appVersion, talkingDataId }: Partial<DeviceInfo>) {
    const fingerprint = finger_printer?.value ?? ''
    return {
      riskCtrlParam: {
        openId: DataControl.getOpenId(),
        deviceId: fingerprint,
        browserId: `bid_${fingerprint}`,
        app_id: deviceId,
        appVersion,
        td_id: talkingDataId,
        miniSysInfo: '',
      },
    }
  },
} as const

export const isRiskCode = (code: unknown): boolean => Object.values(codes).includes(Number(code))
