/*
 * Names the pages of the enterprise channel and leads back to its home.
 */
import { nav } from '@/common/base-core/nav'
import { ENTRY_SCENE_TYPE } from '@/qv/ordering/core/constants'

export const HOME_PAGE = '@/qv/enterprise/home/index'

export const OTHER_PAGES = {
  SHARE: '@/qv/enterprise/other/share',
  COMPANY: '@/qv/enterprise/other/company',
  COMMUNITY_ADDRESS: '@/qv/enterprise/other/communityAddress',
  INVITE: '@/qv/enterprise/other/invite',
  IDENTIFY: '@/qv/enterprise/other/identify',
  ME: '@/qv/enterprise/other/me',
  REGISTER: '@/qv/enterprise/other/register',
} as const

/** Back to the channel's home, or there for the first time. */
export async function goHome(params: object = {}) {
  // The redirect is for when going back did not succeed. Params reach the home page by that way
  // alone, and a sceneType among them replaces ENTERPRISE, being spread later.
  if (!(await nav.navigateBackToPage(HOME_PAGE)))
    await nav.redirectTo(HOME_PAGE, { sceneType: ENTRY_SCENE_TYPE.ENTERPRISE, ...params })
}
