/*
 * Serves the member's own area: its API, the privacy files, a small privacy page for each third
 * party, and painters for avatars and licences. The parties list feeds both the JSON file and the
 * site, and a party's position in it is its address. The seed gives the first member a mall
 * address.
 */
import type { ThirdParty } from '@/qv/myHome/wire'
import { ownApi } from '../api/member/own'
import type { Feature } from '../feature'
import type { Chain } from '../model/chain'
import { drawAvatar } from '../pictures/avatars'
import { drawLicence } from '../pictures/licences'

/**
 * The order matters: entry 0 is linked as /hosts/service/privacy/0, so moving an entry changes
 * which page an existing link opens.
 */
const parties: Omit<ThirdParty, 'link'>[] = [
  { name: '支付宝', purpose: '支付订单', data: '订单号、金额' },
  { name: '微信', purpose: '支付、分享', data: '订单号、金额、分享内容' },
  { name: '极验', purpose: '识别异常操作', data: '设备信息、滑动轨迹' },
  { name: 'TalkingData', purpose: '统计使用情况', data: '设备标识、页面访问' },
  { name: '高德地图', purpose: '定位和选址', data: '位置信息' },
  { name: '配送伙伴', purpose: '把餐送到你手上', data: '姓名、电话、地址' },
]

const privacyPage = (name: string) =>
  `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>隐私政策</title>
<style>body{margin:0;padding:20px;font:15px/1.8 system-ui,Roboto,sans-serif;color:#333}h1{font-size:20px}</style>
<h1>${name}隐私政策</h1><p>我们只在提供服务所需的范围内处理你的信息，并按法律的要求保存和删除。</p></html>`

function seed(chain: Chain) {
  const regular = chain.members.find('13800000001')!
  // Copies the first ordinary address under an id of its own, ending in -M1, so the two can be
  // told apart. The member must already have an address, and any earlier mall addresses are
  // replaced.
  regular.mallAddresses = [{ ...regular.addresses[0], id: `${regular.userCode}-M1`, label: '' }]
}

const me: Feature = {
  apis: (chain) => [ownApi(chain)],
  sites: () => [
    ({ path }) => {
      // The index stays a string until the lookup, so '0' is truthy and reaches the first party.
      // With six parties, /6 finds none and gets no reply.
      const [, index] = /^\/hosts\/service\/privacy\/(\d+)$/.exec(path) ?? []
      const party = index && parties[Number(index)]
      if (party) return { status: 200, type: 'text/html; charset=utf-8', body: privacyPage(party.name) }
    },
  ],
  files: (origin) => ({
    'qvapp/privacy/thirdParties.json': parties.map(
      (party, index): ThirdParty => ({ ...party, link: `${origin}/hosts/service/privacy/${index}` }),
    ),
    'qvapp/privacy/licences.json': ['business', 'food'].map((id) => `${origin}/pictures/licence/${id}.svg`),
  }),
  painters: { avatar: drawAvatar, licence: drawLicence },
  seed,
}

export default me
