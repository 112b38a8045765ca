/*
 * Builds pages 2 to 7 and the member's display data out of the module state and puts the results
 * back into the same store. All input is taken as one snapshot and everything is computed before
 * the first dispatch, so the figures, the pictures and the coupon's state must be loaded
 * beforehand. A later change to any of them shows only after another run.
 */
import { store } from '@/common/base-core/store/store'
import { actions, getModuleState } from '@/qv/tenYears/state'
import type { PageKey, PageRecords } from './records'
import { processSecondPageData } from './secondPage'
import { processSeventhPageData } from './seventhPage'
import { processSixthPageData } from './sixthPage'
import { processFifthPageData, processFourthPageData, processThirdPageData } from './storyPages'
import { isNormalMember, processUserData } from './userDisplay'

/** A page that cannot be built is left out; the others are shown all the same. */
function built<Page>(build: () => Page): Page | null {
  try {
    return build()
  } catch (error) {
    console.warn('A page of the ten years could not be built.', error)
    return null
  }
}

/** Builds all pages anew from what the state holds of the member. */
export function assemblePages() {
  const { user, userLevel, userNameAndImg, mps: mpsData, cmsData, coupon } = getModuleState()
  const userInfo = user.info
  // For a normal member the story pages 3 to 5 get null in place of the figures, while pages 2 and
  // 7 still receive the real record.
  const told = isNormalMember(mpsData) ? null : mpsData
  const page7 = built(() => processSeventhPageData({ userInfo, mpsData, cmsData }))
  const pages: PageRecords = {
    page2: built(() => processSecondPageData({ userInfo, level: userLevel.level, mpsData, cmsData })),
    page3: processThirdPageData(told, cmsData),
    page4: processFourthPageData(told, cmsData),
    page5: processFifthPageData(told, cmsData),
    page6: built(() => processSixthPageData({ claimed: coupon.claimed, cmsData })),
    page7,
  }
  // A page that failed to build is null and drops out here, just like one that is not visible.
  const numbers = [2, 3, 4, 5, 6, 7].filter((page) => pages[`page${page}` as PageKey]?.ui.visible)
  const userData = built(() => processUserData({ userInfo, cmsData, mpsData, userLevel, userNameAndImg }))
  store.dispatch(actions.setUserData(userData))
  store.dispatch(actions.clearPageData())
  store.dispatch(actions.setPageData(pages))
  store.dispatch(actions.setShareData(page7))
  // Page 1 is always there, and 8 depends on page 7 having been built, not on its being visible.
  // With 2, 5 and 7 visible the list is [1, 2, 5, 7, 8].
  store.dispatch(actions.setVisiblePages([1, ...numbers, ...(page7 ? [8] : [])]))
  // Comes last, because Preview takes this flag as the sign that the page records can be read.
  store.dispatch(actions.setDataAssembled(true))
}
