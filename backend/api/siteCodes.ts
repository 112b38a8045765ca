import qrcode from 'qrcode-generator'
import type { GroupRecord, SiteRecord } from '@/qv/Interconnection/wire'
import type { Chain } from '../model/chain'
import { findStore } from '../model/storeRules'
import type { ApiFamily } from './family'

const drawing = (width: number, height: number, shapes: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="sans-serif">${shapes}</svg>`,
  )}`

const icon = drawing(
  177,
  47,
  `<path d="M0 0H177V23A24 24 0 0 1 153 47H0Z" fill="#d22333"/>
  <text x="90" y="33" font-size="26" font-weight="700" text-anchor="middle" fill="#fff">Torvanel</text>`,
)

const background = drawing(
  686,
  240,
  `<rect width="686" height="240" fill="#ffefd6"/><circle cx="600" cy="150" r="210" fill="#fad7a0"/>
  <text x="32" y="128" font-size="44" font-weight="800" fill="#7a1d10">加入餐厅福利群</text>
  <text x="32" y="180" font-size="24" fill="#8a5a2b">每周群专享券，新品抢先知道</text>`,
)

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
      return { data: { icon, background, qrcode: codeOf(pagePath), pagePath, originId: 'gh_torvanel' } }
    },
  },
})
