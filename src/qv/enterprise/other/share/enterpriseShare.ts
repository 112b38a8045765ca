import { env } from '@/common/base-core/env'
import { wxService } from '@/common/base-core/hostServices'
import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { miniPrograms } from '@/common/network/partnerApps'
import { OTHER_PAGES } from '@/qv/enterprise/other/pageNames'
import { getEnterpriseState } from '@/qv/enterprise/state/slice'

/** The mini-program's entry page, which goes on to the page that its query names. */
export const MINI_ENTRY = 'packages/mube-oru-common/start/index'
/** How the chat app numbers the place that a link goes to. */
const SCENE = 2

/** The brand's mini-program, in which those who have no app open what they are sent. */
export const account = miniPrograms.weChatNames.qv

/** Whatever the page that shares was opened with. The message writes the channel's variant into it. */
export interface ShareParams {
  sharefrom?: string
  enterpriseType?: string
  [param: string]: unknown
}

/** Builds what a colleague, or in a community a neighbour, is sent. */
const messenger = {
  getShareMessage(shareParams: ShareParams) {
    const { isCommunity, cmsData = {} } = getEnterpriseState()
    const type = isCommunity ? 'community' : 'enterprise'
    shareParams.enterpriseType = type
    const { sharefrom } = shareParams
    const query = [sharefrom && `sharefrom=${sharefrom}`, `enterpriseType=${type}`].filter(Boolean).join('&')
    return {
      sharePageName: OTHER_PAGES.SHARE,
      shareParams,
      title: cmsData[`${type}ShareTitle`] ?? '',
      imageUrl: cmsData[`${type}ShareImage`] ?? '',
      messageExt: '',
      path: `${nav.getPath(OTHER_PAGES.SHARE)}?${query}`,
      programPath: `${MINI_ENTRY}?pageName=${OTHER_PAGES.SHARE}&sharefrom=${sharefrom ?? ''}&enterpriseType=${type}`,
    }
  },
}

const tell = (message: string) => layoutService.toast({ message, position: 'middle', duration: 1500 })

type ChatService = NonNullable<typeof wxService>

/** Hands something to the chat app and tells how that ended. It never fails. */
export async function throughChat(send: (service: ChatService) => Promise<{ errCode?: number } | undefined>) {
  try {
    if (!wxService || !(await wxService.isInstalled())) return void tell('本机未安装微信，无法分享')
    const answer = await send(wxService)
    tell(answer?.errCode === 0 ? '分享成功' : '分享失败')
  } catch (error) {
    console.error('error:', error)
    tell('分享失败')
  }
}

/** The released mini-program, or the one for trials. */
export const miniType = () => (env.configs.envName === 'prod' ? 0 : 2)

/** Invites others to the channel. */
export const enterpriseShare = {
  messenger,

  shareLink: (params: ShareParams) =>
    throughChat((service) => {
      const { title, messageExt, path, imageUrl } = messenger.getShareMessage(params)
      return service.share(SCENE, title, messageExt, path, imageUrl, true)
    }),

  shareMini: (params: ShareParams) =>
    throughChat((service) => {
      const { title, messageExt, path, imageUrl, programPath } = messenger.getShareMessage(params)
      return service.shareMini(title, messageExt, path, imageUrl, account, programPath, false, miniType())
    }),
}
