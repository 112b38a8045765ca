import type { LottiePlayer } from '@/platform/components/LottieView'

/** What a caller steers an animation with. */
export interface AnimationControl {
  ref?: LottiePlayer
  play(start?: number, end?: number): void
  pause(): void
  stop(): void
  restart(): void
  setSpeed?(speed: number): void
}

const notLoaded = () => console.log('lottie没有加载成功')

/** Handed out for an animation that could not be fetched. */
export const unloadedAnimationControl: AnimationControl = {
  play: notLoaded,
  pause: notLoaded,
  stop: notLoaded,
  restart: notLoaded,
}
