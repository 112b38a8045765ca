import { env } from '@/common/base-core/env'
import { mediaService, wxService } from '@/common/base-core/hostServices'
import { oru } from '@/common/base-core/oru'
import { miniPrograms } from '@/common/network/partnerApps'
import type { MediaAnswer } from '@/platform/host/contract'

const onLoginHost = (path: string) => `${env.configs.baseDomain}CRM/superapp_wechat/${path}`

/** Where a card leads whose receiver has no mini-programs. */
const defaultWebPage = () => onLoginHost('home.html')
const defaultThumbnail = () =>
  onLoginHost(`images/${env.configs.businessName === 'zdk' ? 'zdklogo_little' : 'logo'}.png`)

export const scenes = { friend: 0, timeline: 1 } as const
type Scene = (typeof scenes)[keyof typeof scenes]

/** 0 is the released mini-program, 2 the one for trials. */
export type MiniType = 0 | 2

export interface MiniCard {
  title?: string
  subTitle?: string
  h5Link?: string
  thumbImage?: string
  /** The account of the mini-program that it opens; the brand's own by itself. */
  appId?: string
  /** The page that the card opens, with its query. */
  wechatLink?: string
  shareTicket?: boolean
  /** By itself the one of this environment. */
  miniType?: MiniType
}

/** What the phone says of a share or a saved picture; null from a phone that has no such service. */
export type HostAnswer = (MediaAnswer & { result?: number }) | 'success' | null

/** Some phones have the code of a saved picture under "result". */
export const isDone = (answer: HostAnswer): boolean =>
  answer === 'success' || answer?.errCode === 0 || answer?.result === 0

/** Why it did not go through, where the phone says so. */
export const reasonOf = (answer: unknown): string | undefined =>
  (answer as Partial<MediaAnswer> | null)?.errStr || undefined

/** Says why nothing was handed over. Who has given up a share knows that without words. */
export function tellUndone(answer: HostAnswer, otherwise?: string) {
  const words = answer === null ? '当前系统版本较低，不支持分享' : (reasonOf(answer) ?? otherwise)
  if (words) oru.showToast(words)
}

async function throughChat(send: (service: NonNullable<typeof wxService>) => Promise<HostAnswer>) {
  if (!wxService) return null
  // A call that the phone breaks off is a failure without words.
  if (await wxService.isInstalled().catch(() => true)) return send(wxService).catch(() => ({ errCode: -1 }))
  return { errCode: -1, errStr: '请先安装微信' }
}

export const sendMiniCard = (card: MiniCard) =>
  throughChat((service) =>
    service.shareMini(
      card.title ?? '',
      card.subTitle ?? '',
      card.h5Link || defaultWebPage(),
      card.thumbImage || defaultThumbnail(),
      card.appId || miniPrograms.weChatNames[env.configs.businessName === 'zdk' ? 'zdk' : 'qv'],
      card.wechatLink ?? '',
      card.shareTicket ?? false,
      card.miniType ?? (env.configs.isUat ? 2 : 0),
    ),
  )

export const sendLink = (scene: Scene, { title, subTitle, h5Link, thumbImage }: MiniCard) =>
  throughChat((service) =>
    service.share(scene, title ?? '', subTitle ?? '', h5Link ?? '', thumbImage || defaultThumbnail(), false),
  )

const isAddress = (picture: string) => picture.startsWith('http')

/** The picture is an address or the data of one. */
export const sendPicture = (scene: Scene, picture: string) =>
  throughChat((service) => service.shareImage(scene, isAddress(picture) ? 0 : 1, picture, false))

export async function savePicture(picture: string): Promise<HostAnswer> {
  if (!mediaService) return null
  return isAddress(picture) ? mediaService.photoToAlbum(picture) : mediaService.base64PhotoToAlbum(picture)
}
