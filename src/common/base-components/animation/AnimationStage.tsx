import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { traits } from '@/common/base-core/traits'
import type { Picture, ResizeMode } from '@/platform/components/CachedImage'
import { type AnimationData, type LottiePlayer, LottieView } from '@/platform/components/LottieView'
import type { AnimationControl } from './control'
import { createLottieLoadedCallbackGate } from './createLottieLoadedCallbackGate'
import { useAnimationSource } from './useAnimationSource'

/** Sizes are in design units. Of width and height one is enough: the animation's proportion gives the other. */
export interface AnimationProps extends ViewProps {
  /** The address of the animation's file. */
  mediaPath?: string
  /** The animation itself; wins over `mediaPath`. */
  localData?: AnimationData
  /** Shown while there is no animation, or when it fails. */
  defaultSource?: string | Picture
  width?: number
  height?: number
  loop?: boolean
  autoplay?: boolean
  resizeMode?: ResizeMode
  /** The height that keeps the proportion to `width`, when it is not `height`; and the other way round. */
  onCanvasHeightChange?: (height: number) => void
  onCanvasWidthChange?: (width: number) => void
  getLottieRef?: (control: AnimationControl) => void
  onLottieLoaded?: () => void
  onLottieComplete?: (event?: unknown) => void
  onLottieLoopComplete?: () => void
  onLottieError?: (error: unknown) => void
}

interface AnimationStageProps extends AnimationProps {
  /** Tells of each load and of each finish once, and goes on after a pause where it stopped. */
  gated?: boolean
}

/** What the two animation views have in common. */
export function AnimationStage({ gated = false, ...props }: AnimationStageProps) {
  const {
    mediaPath,
    localData,
    defaultSource,
    width,
    height,
    loop = false,
    autoplay = true,
    resizeMode,
    style,
    onCanvasHeightChange,
    onCanvasWidthChange,
    getLottieRef,
    onLottieLoaded,
    onLottieComplete,
    onLottieLoopComplete,
    onLottieError,
    ...playerProps
  } = props
  const reportsOnce = gated && !traits.animationReportsUnfiltered
  const player = useRef<LottiePlayer>(null)
  const [speed, setSpeed] = useState(1)
  const [gate] = useState(createLottieLoadedCallbackGate)
  const lastFinish = useRef(Number.NEGATIVE_INFINITY)
  const isPaused = useRef(false)

  function loaded(load: number) {
    if (reportsOnce) gate.notify(load, onLottieLoaded)
    else onLottieLoaded?.()
  }

  function finished(event: unknown) {
    const now = performance.now()
    // Some players report one finish twice.
    if (reportsOnce && now - lastFinish.current < 50) return
    lastFinish.current = now
    if (traits.animationReportsUnfiltered) onLottieComplete?.()
    else onLottieComplete?.(event)
  }

  const { shown, ratio, fail } = useAnimationSource(props, { sizeFirst: !gated, onLoaded: loaded })

  useEffect(() => {
    if (!shown || !player.current) return
    const { play, pause, resume, reset } = player.current
    getLottieRef?.({
      ref: player.current,
      play(start, end) {
        if (isPaused.current) resume()
        else play(start, end)
        isPaused.current = false
      },
      pause() {
        isPaused.current = gated
        pause()
      },
      stop: reset,
      restart() {
        reset()
        play()
      },
      setSpeed,
    })
  }, [shown])

  const canvasWidth = width ?? (ratio && height && height * ratio)
  const canvasHeight = height ?? (ratio && width && width / ratio)
  const canvas = { width: canvasWidth && rpx(canvasWidth), height: canvasHeight && rpx(canvasHeight) }

  if (shown) {
    return (
      <View style={[styles.stage, resizeMode === 'stretch' && { width: canvas.width, overflow: 'hidden' }]}>
        <LottieView
          key={shown.load}
          ref={player}
          {...playerProps}
          source={shown.source}
          loop={loop}
          autoplay={autoplay}
          speed={speed}
          resizeMode={resizeMode}
          style={[canvas, style]}
          onLoaded={() => loaded(shown.load)}
          onFinish={finished}
          onLoopFinish={onLottieLoopComplete}
          onFailure={fail}
        />
      </View>
    )
  }
  if (!defaultSource) return null
  return canvas.height ? (
    <NetworkImage src={defaultSource} style={[canvas, style]} />
  ) : (
    <NetworkImage src={defaultSource} autoSize={{ width: canvas.width }} />
  )
}

const styles = StyleSheet.create({
  stage: { alignItems: 'center' },
})
