import qrcode from 'qrcode-generator'
import type { GroupRecord, SiteRecord } from '@/qv/Interconnection/wire'
import type { Chain } from '../model/chain'
import { findStore } from '../model/storeRules'
import { signPicture } from '../pictures/signs'
import type { ApiFamily } from './family'

function codeOf(text: string): string {
  const code = qrcode(0, 'M')
  code.addData(text)
  code.make()
  return `data:image/svg+xml,${encodeURIComponent(code.createSvgTag({ cellSize: 4, margin: 12 }))}`
}

const sites: SiteRecord[] = [
  ...['delivery', 'takeout', 'scancode'].map((kind) => ({
    siteCode: `hl_app_${kind}_banner`,
    sceneName: '加入餐厅福利群',
    sceneChannel: 'APP',
    siteRecommend: { channel: 'WeCom', channelName: '企业微信' },
  })),
  {
    siteCode: 'wq_wemini_dinein_bbc',
    sceneName: '外送到家',
    sceneChannel: 'APP',
    siteRecommend: {
      pic: `/pictures/banner/atHome.svg?${new URLSearchParams({ w: '686', h: '240', title: '外送到家', sub: '下一顿，在家等' })}`,
      link: { url: 'qvapplinkurl://t1/qv_mube_newinfra/indexEntry?label=delivery' },
    },
  },
]

/** What the marketing side has put at the app's sites, and the stores' chat groups. */
export const siteCodesApi = (chain: Chain): ApiFamily => ({
  bases: ['appcommon/api'],
  failure: ({ code, message }) => ({ errCode: code, errMsg: message }),
  routes: {
    'GET /common/multi/send': ({ session: _member, params }) => ({
      data: sites.filter(({ siteCode }) => String(params.pointKeys).split(',').includes(siteCode)),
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
