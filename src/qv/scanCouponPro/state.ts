import { LOCATION, openPermissionSetting } from '@/common/base-core/permissions'
import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'

interface LbsInfo {
  /** True once a place was asked for, or the customer was sent to the phone's settings. */
  openLocation: boolean | null
  /** Null when there is none; absent until the next answer. */
  lbsName?: string | null
}

interface ScanCouponState {
  /** True: nothing can be received here. */
  disableScanCoupon: boolean | 'unKnow'
  lbsInfo: LbsInfo
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    scanCouponPro: ScanCouponState
  }
}

const initialState: ScanCouponState = {
  disableScanCoupon: 'unKnow',
  lbsInfo: { openLocation: null, lbsName: '' },
}

/** Where the customer is, for campaigns that are bound to places. */
export const scanCouponProSlice = createSlice({
  name: 'scanCouponPro',
  initialState,
  reducers: {
    setDisableScanCoupon(draft, { payload }: Action<boolean>) {
      draft.disableScanCoupon = payload
    },
    setLbsInfo(draft, { payload }: Action<LbsInfo>) {
      draft.lbsInfo = payload
    },
    reset(draft) {
      Object.assign(draft, initialState)
    },
  },
})

store.injectReducer({ scanCouponPro: scanCouponProSlice.reducer })

export const { setDisableScanCoupon, setLbsInfo, reset } = scanCouponProSlice.actions

export function showPlace(lbsName: string | null) {
  store.dispatch(setLbsInfo({ openLocation: true, lbsName }))
  store.dispatch(setDisableScanCoupon(lbsName === null))
}

/** Leads to the phone's settings. The place has no name until it is asked for again. */
export async function openLocationPermission() {
  await openPermissionSetting(LOCATION)
  store.dispatch(setLbsInfo({ openLocation: true }))
}
