import type { AnimationItem } from 'lottie-web'
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { View, type ViewProps } from 'react-native'
import { elementOf } from '@/platform/element'
import { fileCache } from '@/platform/files'
import { wantsMotion } from '@/platform/motion'
import { embeddedPicture } from '@/platform/pictureType'
import { useLatest } from '@/platform/useLatest'
import type { ResizeMode } from './CachedImage'

/** A vector animation as its file describes it; the members that the app itself reads. */
export interface AnimationData {
  w?: number
  h?: number
  /** The first frame and the last. */
  ip?: number
  op?: number
  assets?: AnimationAsset[]
}

export interface AnimationAsset {
  /** 1 for a picture inside the file, 0 for one outside. */
  e?: number
  /** The folder or the beginning of the address. */
  u?: string
  /** The file's name, its address, its path on the device, or the picture itself. */
  p?: string
}

export interface LottiePlayer {
  /** From frame to frame, or all of it from the beginning. */
  play(start?: number, end?: number): void
  pause(): void
  resume(): void
  /** Back to the first frame, stopped. */
  reset(): void
}

interface LottieViewProps extends ViewProps {
  ref?: Ref<LottiePlayer>
  source: AnimationData
  loop?: boolean
  speed?: number
  autoplay?: boolean
  resizeMode?: ResizeMode
  onLoaded?: () => void
  onFinish?: (event: unknown) => void
  onLoopFinish?: () => void
  onFailure?: (error: unknown) => void
}

const fits = {
  stretch: 'none',
  contain: 'xMidYMid meet',
  center: 'xMidYMid meet',
  cover: 'xMidYMid slice',
}

/** The player changes what it plays, and reads no files of the device. */
async function playable(source: AnimationData): Promise<AnimationData> {
  const data = structuredClone(source)
  await Promise.all(
    (data.assets ?? []).map(async (asset) => {
      const { p: path = '' } = asset
      if (!path.startsWith(`${fileCache.directory}/`) || !(await fileCache.exists(path))) return
      Object.assign(asset, { e: 1, u: '', p: embeddedPicture(path, await fileCache.readBase64(path)) })
    }),
  )
  return data
}

/** The place of a picture that does not load stays empty, without the browser's sign for it. */
function hideBroken({ target }: Event) {
  Object.assign((target as SVGElement).style, { visibility: 'hidden' })
}

/** Plays a vector animation. Where the customer wants no motion, it shows how the animation ends. */
export function LottieView({
  ref,
  source,
  loop = false,
  speed = 1,
  autoplay = false,
  resizeMode = 'contain',
  onLoaded,
  onFinish,
  onLoopFinish,
  onFailure,
  ...view
}: LottieViewProps) {
  const container = useRef<View>(null)
  const loading = useRef<Promise<AnimationItem | undefined>>(undefined)
  const handlers = useLatest({ onLoaded, onFinish, onLoopFinish, onFailure })

  /** An order that comes before the animation is there waits for it. */
  function tell(order: (animation: AnimationItem) => void) {
    loading.current?.then((animation) => animation && order(animation))
  }

  function play(animation: AnimationItem, start = source.ip ?? 0, end = source.op ?? 0) {
    animation.playSegments([start, end], true)
    if (wantsMotion()) return
    const lastFrame = animation.totalFrames - 1
    if (loop) animation.goToAndStop(lastFrame, true)
    else animation.goToAndPlay(lastFrame, true)
  }

  useImperativeHandle(
    ref,
    () => ({
      play: (start, end) => tell((animation) => play(animation, start, end)),
      pause: () => tell((animation) => animation.pause()),
      resume: () => tell((animation) => animation.play()),
      reset: () =>
        tell((animation) => {
          animation.resetSegments(true)
          animation.stop()
        }),
    }),
    [source, loop],
  )

  useEffect(() => {
    let gone = false
    let animation: LoadingAnimation | undefined

    async function load() {
      const [{ default: lottie }, data] = await Promise.all([
        import('lottie-web/build/player/lottie_light'),
        playable(source),
      ])
      if (gone) return
      const element = elementOf(container.current)!
      element.addEventListener('error', hideBroken, true)
      animation = lottie.loadAnimation({
        container: element,
        loop,
        autoplay: false,
        rendererSettings: { preserveAspectRatio: fits[resizeMode] },
      }) as LoadingAnimation
      animation.addEventListener('DOMLoaded', () => handlers.current.onLoaded?.())
      animation.addEventListener('complete', (event) => handlers.current.onFinish?.(event))
      animation.addEventListener('loopComplete', () => handlers.current.onLoopFinish?.())
      animation.addEventListener('error', (error) => handlers.current.onFailure?.(error))
      animation.setupAnimation(data)
      if (autoplay) play(animation)
      return animation
    }

    loading.current = load().catch((error) => {
      if (!gone) handlers.current.onFailure?.(error)
      return undefined
    })
    return () => {
      gone = true
      animation?.destroy()
    }
  }, [source])

  useEffect(
    () =>
      tell((animation) => {
        animation.setSpeed(speed)
        animation.setLoop(loop)
      }),
    [source, speed, loop],
  )

  return <View ref={container} {...view} />
}

/** Given its data last, because it reports what is wrong with them at once. */
type LoadingAnimation = AnimationItem & { setupAnimation(data: AnimationData): void }
