/*
 * Keeps the data of the report in one slice of the app's store, which is registered when this
 * module is loaded. Components follow it with selectors, other code reads it with
 * `getModuleState`, and changes are dispatched through `actions`. The reducers replace a nested
 * object by a new one and do not write into it. That matters because `initialState.user`,
 * `initialState.userLevel` and `noPages` are put back as they are and would carry such a change
 * along.
 */
import { type Action, createSlice } from '@/common/base-core/store/slice'
import { type RootState, store } from '@/common/base-core/store/store'
import type { PageKey, PageRecords, SeventhPage } from './pageData/records'
import type { UserDisplay } from './pageData/userDisplay'
import type { MpsData, NameAndImg, ReportUser, TenYearsConfig } from './wire'

interface TenYearsState {
  cmsData: TenYearsConfig | null
  /** `claimed` is true only when the report itself has sent the coupon. */
  coupon: { claimed: boolean; activityId: string }
  user: { info: ReportUser | null; isLoggedIn: boolean }
  userData: UserDisplay | null
  mps: MpsData | null
  userLevel: { level: number }
  userNameAndImg: NameAndImg | null
  pageData: PageRecords
  /** What the poster shows. */
  shareData: SeventhPage | null
  /** The numbers of the pages that the member can turn to. */
  visiblePages: number[]
  /**
   * Changed only by its own action and by `reset`; setting or clearing pages leaves it alone.
   */
  isDataAssembled: boolean
}

/**
 * Adds the slice to the type of the whole state. The key has to be spelled like the slice's
 * `name`, because the selectors find the data under it.
 */
declare module '@/common/base-core/store/store' {
  interface Slices {
    qv_tenYears: TenYearsState
  }
}

/**
 * Null stands for a page without a record. The cover and the poster, pages 1 and 8, have no entry
 * here; the poster shows `shareData`.
 */
const noPages: PageRecords = { page2: null, page3: null, page4: null, page5: null, page6: null, page7: null }

const initialState: TenYearsState = {
  cmsData: null,
  coupon: { claimed: false, activityId: '88087d62891520561369' },
  user: { info: null, isLoggedIn: false },
  userData: null,
  mps: null,
  userLevel: { level: 1 },
  userNameAndImg: null,
  pageData: noPages,
  shareData: null,
  visiblePages: [],
  isDataAssembled: false,
}

const slice = createSlice({
  name: 'qv_tenYears',
  initialState,
  reducers: {
    setCmsData(draft, { payload }: Action<TenYearsConfig | null>) {
      draft.cmsData = payload || null
      // A configuration without an activity id, or none at all, leaves the last id in force, at
      // first the one of `initialState`.
      if (payload?.activityId) draft.coupon = { ...draft.coupon, activityId: payload.activityId }
    },
    setCouponClaimed(draft, { payload }: Action<boolean>) {
      draft.coupon = { ...draft.coupon, claimed: payload }
    },
    setCouponActivityId(draft, { payload }: Action<string>) {
      draft.coupon = { ...draft.coupon, activityId: payload }
    },
    setUserInfo(draft, { payload }: Action<ReportUser | null>) {
      // The flag follows the record here, but `setUserLoggedIn` can change it alone, so the two
      // may differ.
      draft.user = { info: payload, isLoggedIn: Boolean(payload) }
    },
    setUserLoggedIn(draft, { payload }: Action<boolean>) {
      draft.user = { ...draft.user, isLoggedIn: payload }
    },
    clearUser(draft) {
      draft.user = initialState.user
    },
    setUserData(draft, { payload }: Action<UserDisplay | null>) {
      draft.userData = payload
    },
    clearUserData(draft) {
      draft.userData = null
    },
    setMPSData(draft, { payload }: Action<MpsData | null>) {
      draft.mps = payload
    },
    clearMPSData(draft) {
      draft.mps = null
    },
    setUserLevel(draft, { payload }: Action<TenYearsState['userLevel']>) {
      draft.userLevel = payload
    },
    clearUserLevel(draft) {
      // Goes back to level 1 and not to null: readers take `userLevel.level` without a check.
      draft.userLevel = initialState.userLevel
    },
    setUserNameAndImg(draft, { payload }: Action<NameAndImg | null>) {
      draft.userNameAndImg = payload
    },
    clearUserNameAndImg(draft) {
      draft.userNameAndImg = null
    },
    setPageData(draft, { payload }: Action<Partial<PageRecords>>) {
      // Pages that the payload leaves out keep their records. `{ page3: null }` clears the third
      // page and no other.
      draft.pageData = { ...draft.pageData, ...payload }
    },
    // The type pairs each page with the type of its own record, so the two cannot be mixed up in a
    // dispatch.
    setSpecificPageData(
      draft,
      { payload }: Action<{ [Key in PageKey]: { page: Key; data: PageRecords[Key] } }[PageKey]>,
    ) {
      draft.pageData = { ...draft.pageData, [payload.page]: payload.data }
    },
    clearPageData(draft) {
      draft.pageData = noPages
    },
    setVisiblePages(draft, { payload }: Action<number[]>) {
      draft.visiblePages = payload
    },
    setShareData(draft, { payload }: Action<SeventhPage | null>) {
      draft.shareData = payload
    },
    clearShareData(draft) {
      draft.shareData = null
    },
    setDataAssembled(draft, { payload }: Action<boolean>) {
      draft.isDataAssembled = payload
    },
    reset(draft) {
      // Copies every field, so the configuration and the activity id that came with it are gone
      // too and have to be set again afterwards.
      Object.assign(draft, initialState)
    },
  },
})

// Has to run before the first read, since `getModuleState` and the selectors expect the slice to
// be there.
store.injectReducer(slice)

export const actions = slice.actions

/**
 * Gives the state of this moment and follows no changes, which suits effects and handlers; what is
 * drawn should come from a selector.
 */
export const getModuleState = (): TenYearsState => store.getState().qv_tenYears

export const selectPageData = <Key extends PageKey>(state: RootState, page: Key): PageRecords[Key] =>
  state.qv_tenYears.pageData[page]
