import { useEffect, useRef } from 'react'
import { useDidShow, usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'
import type { ActivityInfo } from './activity'
import { withQuery } from './jumpLinks'
import type { RouterParams } from './routerParams'
import { isDone, sendMiniCard, tellUndone } from './share/hostShares'
import type { ShareInfo } from './share/sharePoster'

/** What was pressed: a button of the page, or the page's menu. */
interface ShareEvent {
  from?: string
  target?: { dataset?: { name?: string; id?: string | number } }
}

interface ShareCard {
  title?: string
  desc?: string
  path: string
  imageUrl?: string
  bgImgUrl?: string
}

interface ShareOptions {
  /** The page's name, to which the card leads back. */
  pageName: string
  params: RouterParams
  activityInfo?: ActivityInfo
  onShareSuccess?: (event?: ShareEvent) => void
}

/** The path of a card that leads its receiver to a page by way of the entry page. */
export const sharePath = (pageName: string, values: Record<string, string | number | undefined>) =>
  // Written plainly: a page's name is what one looks for in the path.
  withQuery(`packages/mube-oru-common/start/index?pageName=${pageName}`, values)

/** The words and the picture of a campaign's card. */
export function shareWords({ pageData }: ActivityInfo = {}) {
  const { shareTitle, shareDesc, shareImg } = pageData?.shareObj ?? {}
  const mini = pageData?.newShareObj?.miniParamConfig
  const imageUrl = mini?.shareImage || shareImg
  return {
    title: mini?.shareTitle || shareTitle,
    desc: mini?.shareDescription || shareDesc,
    imageUrl,
    bgImgUrl: imageUrl,
  }
}

export const shareCard = (info: ShareInfo, path: string): ShareCard => {
  const { shareTitle = '', shareDesc = '', shareImg = '' } = info
  return { title: shareTitle, desc: shareDesc, path, imageUrl: shareImg, bgImgUrl: shareImg }
}

/** Whom the pressed button asks to help, if it does. */
export function helpIdOf({ from, target }: ShareEvent) {
  const { name, id } = target?.dataset ?? {}
  return from === 'button' && name === 'helpShare' ? id : undefined
}

/** Has the page answer a phone with a share menu, which knows itself what the card leaves out. */
export function useShareMenu(cardFor: (event: ShareEvent) => Partial<ShareCard> | undefined) {
  const page = usePage()
  const latest = useLatest(cardFor)
  useEffect(() => {
    if (page) page.onShareAppMessage = (event = {}) => latest.current(event)
  }, [page])
}

/** A campaign page's card for chats. */
export function useShareApp({ pageName, params, activityInfo, onShareSuccess }: ShareOptions) {
  const shareEvent = useRef<ShareEvent>(undefined)
  /** Set by a page that learns of a share in another way; it is told when the page shows again. */
  const shareSuccess = useRef(false)
  const tell = useLatest(() => onShareSuccess?.(shareEvent.current))

  useDidShow(() => {
    if (!shareSuccess.current) return
    shareSuccess.current = false
    tell.current()
  })

  function onShareAppMessage(event: ShareEvent = {}) {
    shareEvent.current = event
    shareSuccess.current = false
    return {
      ...shareWords(activityInfo),
      path: sharePath(pageName, { cid: params.cid, channel: 'share', helpId: helpIdOf(event) }),
      success: () => tell.current(),
    }
  }
  useShareMenu(onShareAppMessage)

  /** Sends the card to a chat. */
  const sendCard = useOneAtATime(async (event?: ShareEvent) => {
    const { title, desc, path, imageUrl, success } = onShareAppMessage(event)
    const card = { title, subTitle: desc, wechatLink: path, thumbImage: imageUrl }
    const answer = await sendMiniCard(card)
    if (isDone(answer)) success()
    else tellUndone(answer)
  })
  return { shareEvent, shareSuccess, onShareAppMessage, sendCard }
}
