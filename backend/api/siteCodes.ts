import type { GroupRecord } from '@/qv/Interconnection/wire'
import { json, type Site } from '../http'
import type { Chain } from '../model/chain'
import { findStore } from '../model/storeRules'
import { codeOf } from '../pictures/codes'
import { signPicture } from '../pictures/signs'
import type { ApiFamily } from './family'
import type { NoticeContent } from './noticeContent'

/** Each file in `notices/` offers what lies in one part of the app. */
const contents = Object.values(
  import.meta.glob<NoticeContent>('../notices/*.ts', { eager: true, import: 'default' }),
)
const sites = contents.flatMap((content) => content.sites ?? [])

/**
 * How often the app may remind its customers of the notifications. The test files hold the same, and so do those that
 * the members' bundle has for its tests.
 */
export const reminderSite: Site = ({ path }) => {
  const file =
    /^\/hosts\/(?:rule\/wq(?:test)?\/|res\/uatFile\/qvapp\/jsonConfig\/cmsSetting_wq_wx_)(position|group)\.json$/.exec(
      path,
    )?.[1]
  if (!file) return
  const parts = contents.map(({ reminders, groups }) => (file === 'position' ? reminders : groups))
  return json(Object.assign({}, ...parts))
}

/** What the marketing side has put at the app's sites, and the stores' chat groups. */
export const siteCodesApi = (chain: Chain): ApiFamily => ({
  bases: ['appcommon/api'],
  failure: ({ code, message }) => ({ errCode: code, errMsg: message }),
  routes: {
    'GET /common/multi/send': ({ session: { member }, params }) => ({
      data: sites
        .filter(({ siteCode }) => String(params.pointKeys).split(',').includes(siteCode))
        .filter(({ fits }) => !fits || fits(chain, member)),
    }),
    'GET /vgold/switch/queryDetailByTag': ({ session: { member } }) => ({
      errCode: 0,
      data: { tagValue: member.refusesRecommendations ? 'False' : 'True' },
    }),
    'POST /qywx/afterOrder': ({ session: _member, params }): { data?: GroupRecord } => {
      const store = findStore(chain, params.storeId)
      if (!store) return {}
      const pagePath = `pages/group/join?storeCode=${store.code}`
      const pictures = {
        icon: signPicture('brand'),
        background: signPicture('chatGroup'),
        qrcode: codeOf(pagePath),
      }
      return { data: { ...pictures, pagePath, originId: 'gh_torvanel' } }
    },
  },
})
