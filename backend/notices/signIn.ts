import type { NoticeContent } from '../api/noticeContent'

const words = new URLSearchParams({ w: '686', h: '240', title: '会员等级礼', sub: '每月都能领' })

const signIn: NoticeContent = {
  sites: [
    {
      siteCode: 'hl_app_sign_banner',
      sceneName: '会员等级礼',
      sceneChannel: 'APP',
      siteRecommend: {
        pic: `/pictures/banner/10205.svg?${words}`,
        link: { url: 'qvapplinkurl://t1/QV_Mube_1/@/qv/mineVip/level' },
      },
    },
  ],
}

export default signIn
