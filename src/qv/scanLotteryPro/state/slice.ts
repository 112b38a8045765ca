/*
 * Holds the state that the lottery's pages share. Each setter replaces one field as a whole, and
 * `reset` puts all of them back to their starting values. The fields do not follow each other: a
 * new campaign in `activityInfoMap` leaves the count, the rules and the rest as they were until
 * they are set or reset.
 */
import { type Action, createSlice } from '@/common/base-core/store/slice'
import type { ActivityStatus } from '@/common/marketing/activity'
import type { ScanLotteryActivity } from '@/qv/scanLotteryPro/wire'

interface ScanLotteryState {
  /** By the campaign's number; only the one on the screen. */
  activityInfoMap: Record<string, ScanLotteryActivity>
  /** -1 until it is known. */
  canDrawCount: number
  rule: string
  /** Shares of this campaign that were sent. */
  shareCount: number

  // Only callers outside read what follows.
  activityStatusMap: Record<string, ActivityStatus>
  /** Whether something could be won now. */
  allowedLottery: 'unKnown' | 'allowed' | 'refused'
  hasDrawQualification: boolean
}

/**
 * Adds the slice to the store's type, so that selectors know `scanLotteryPro`. It has no effect at
 * run time.
 */
declare module '@/common/base-core/store/store' {
  interface Slices {
    scanLotteryPro: ScanLotteryState
  }
}

/**
 * Also the source for `reset`. An optional field left out here would keep its old value through a
 * reset.
 */
const initialState: ScanLotteryState = {
  activityInfoMap: {},
  activityStatusMap: {},
  allowedLottery: 'unKnown',
  canDrawCount: -1,
  hasDrawQualification: true,
  rule: '',
  shareCount: 0,
}

/** What the lottery's pages share. */
export const scanLotteryProSlice = createSlice({
  name: 'scanLotteryPro',
  initialState,
  reducers: {
    setActivityInfoMap(draft, { payload }: Action<ScanLotteryState['activityInfoMap']>) {
      draft.activityInfoMap = payload
    },
    setActivityStatusMap(draft, { payload }: Action<ScanLotteryState['activityStatusMap']>) {
      draft.activityStatusMap = payload
    },
    setAllowedLottery(draft, { payload }: Action<ScanLotteryState['allowedLottery']>) {
      draft.allowedLottery = payload
    },
    // Takes the number as it comes; 0 means that no draw is left, which differs from the unknown
    // -1.
    setCanDrawCount(draft, { payload }: Action<number>) {
      draft.canDrawCount = payload
    },
    setHasDrawQualification(draft, { payload }: Action<boolean>) {
      draft.hasDrawQualification = payload
    },
    setRule(draft, { payload }: Action<string>) {
      draft.rule = payload
    },
    setShareCount(draft, { payload }: Action<number>) {
      draft.shareCount = payload
    },
    // `void` makes the reducer return nothing, like the others, instead of what `Object.assign`
    // returns.
    reset: (draft) => void Object.assign(draft, initialState),
  },
})

export const {
  setActivityInfoMap,
  setActivityStatusMap,
  setAllowedLottery,
  setCanDrawCount,
  setHasDrawQualification,
  setRule,
  setShareCount,
  reset,
} = scanLotteryProSlice.actions

export default scanLotteryProSlice.reducer
