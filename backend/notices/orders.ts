import type { NoticeContent } from '../api/noticeContent'

const banner = (id: string, title: string, sub: string) =>
  `/pictures/banner/${id}.svg?${new URLSearchParams({ w: '686', h: '240', title, sub })}`

const orders: NoticeContent = {
  sites: [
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
        pic: banner('atHome', '外送到家', '下一顿，在家等'),
        link: { url: 'qvapplinkurl://t1/qv_mube_newinfra/indexEntry?label=delivery' },
      },
    },
  ],
}

export default orders
