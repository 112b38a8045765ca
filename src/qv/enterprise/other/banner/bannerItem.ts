import type { StyleProp, ViewStyle } from 'react-native'
import type { AnimationData } from '@/platform/components/LottieView'
import type { LinkRecord } from '@/platform/host/contract'

type MediaType = 'img' | 'lottie' | 'video'

/** A banner as the editors describe it. */
export interface Banner {
  id: string
  /** The picture; beside an animation or a film, what is shown when that does not play. */
  pic?: string
  /** The animation's or the film's file. */
  mediaPath?: string
  mediaType: MediaType
  /** Whether it plays in its slide or in a layer of its own. */
  mode?: PlayMode
  title?: string
  link?: LinkRecord
}

type PlayMode = 'inside' | 'outside'

export interface BannerItemProps {
  data: Banner
  index: number
  mediaType: MediaType
  mode?: PlayMode
  /** The slide is the one in front. */
  appeared: boolean
  /** 1 once it has played in its layer. */
  currentStatus?: 0 | 1
  loop?: boolean
  lottieData?: AnimationData
  /** In points of the design. */
  width: number
  height: number
  /** Where the replay button stands when its usual place is taken. */
  retryPosition?: StyleProp<ViewStyle>
  onPlay(request: PlayRequest): void
  onPlayEnd?(): void
  onPress?(data: Banner, index: number): void
}

/** What a slide says when it begins to play, or wants to be played elsewhere. */
export type PlayRequest =
  | { position: 'inside'; index: number }
  | (Omit<BannerItemProps, 'currentStatus' | 'onPlay' | 'onPlayEnd'> & {
      position: 'outside'
      autoplay: true
    })

/** Asks the owner to play the banner in a layer of its own. There is nothing to play of a picture. */
export function askOutside(props: BannerItemProps, extra?: { lottieData?: AnimationData }) {
  const { currentStatus: _status, onPlay, onPlayEnd: _end, ...rest } = props
  if (props.mediaType === 'img') return
  onPlay({ ...rest, loop: false, autoplay: true, appeared: true, ...extra, position: 'outside' })
}

/** Whether a slide that comes into view plays: in its own layer it does so once. */
export const playsOnArrival = ({ mode, currentStatus = 0 }: BannerItemProps) =>
  mode === 'inside' || (mode === 'outside' && currentStatus === 0)
