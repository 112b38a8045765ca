import type { Picture } from '@/platform/components/CachedImage'
import {
  type HostAnswer,
  isDone,
  type MiniCard,
  savePicture,
  scenes,
  sendLink,
  sendMiniCard,
  sendPicture,
} from './hostShares'
import { shareWays } from './shareWays'

type ShareKind = 'toFriend' | 'imgToFriend' | 'imgToTimeline' | 'linkToFriend' | 'linkToTimeline' | 'savePic'

/** What is shared: a card, a link or a picture. */
export interface Shared extends MiniCard {
  /** An address, or the data of a picture. */
  imgUrl?: string
}

type ShareAction = (shared: Shared) => Promise<HostAnswer>

interface ShareWay {
  name: string
  icon: string | Picture
  /** The tracked position of the button. */
  kxEvent: string
}

export interface ShareButton extends Partial<ShareWay>, Shared {
  type: ShareKind
  /** Reported with a tap and with the button's exposure. */
  kxExt?: Record<string, unknown>
  onClick?: ShareAction
  onSuccess?: () => void
  onFail?: () => void
}

const friend = { ...shareWays.friend, kxEvent: 'share_sharewechat' }
const timeline = { ...shareWays.timeline, kxEvent: 'share_sharemoments' }
const save = { ...shareWays.save, kxEvent: 'share_savepicture' }

/** Hands something over and fails unless the phone says that it went through. */
const sure =
  (send: ShareAction): ShareAction =>
  async (shared) => {
    const answer = await send(shared)
    if (!isDone(answer)) throw answer ?? new Error('This phone cannot share.')
    return answer
  }

const withPicture = (send: (picture: string) => Promise<HostAnswer>) =>
  sure(async ({ imgUrl }) => {
    if (!imgUrl) throw new Error('There is no picture to share.')
    return send(imgUrl)
  })

/** Everything that the app can share, with how its button looks. */
const ways: Record<ShareKind, ShareWay & { onClick: ShareAction }> = {
  toFriend: { ...friend, onClick: sure((card) => sendMiniCard({ ...card, miniType: card.miniType ?? 0 })) },
  imgToFriend: { ...friend, onClick: withPicture((picture) => sendPicture(scenes.friend, picture)) },
  imgToTimeline: { ...timeline, onClick: withPicture((picture) => sendPicture(scenes.timeline, picture)) },
  linkToFriend: { ...friend, onClick: sure((link) => sendLink(scenes.friend, link)) },
  linkToTimeline: { ...timeline, onClick: sure((link) => sendLink(scenes.timeline, link)) },
  savePic: { ...save, onClick: withPicture(savePicture) },
}

/** The same by name, for callers outside. */
export const getWxService = () => ({
  canUse: Object.keys(ways),
  getFuncByType: (type: ShareKind) => ways[type]?.onClick,
})

export const getDefaultButtons = (): ShareButton[] => [
  { type: 'imgToFriend' },
  { type: 'imgToTimeline' },
  { type: 'savePic' },
]

export type CompleteButton = ShareButton & ShareWay & { onClick: ShareAction }

/** Completes the buttons that the app can serve and leaves out the others. What a button says itself holds. */
export function filterButtons(buttons: unknown): CompleteButton[] {
  const given: ShareButton[] = Array.isArray(buttons) ? buttons : []
  return given
    .filter(({ type }) => Object.hasOwn(ways, type))
    .map((button) => ({ ...ways[button.type], ...button }))
}
