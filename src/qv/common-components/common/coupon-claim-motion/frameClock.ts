import { finiteOr } from './motionMath'

/** The browser's own animations are there: no frame of theirs waits for the app's script. */
export function hasNativeAnimatedRuntime(): boolean {
  return (
    typeof Animation === 'function' &&
    typeof KeyframeEffect === 'function' &&
    typeof Element.prototype.animate === 'function'
  )
}

/** Counts a program's frames. What follows it shows the frame that it stands at, also while it runs. */
export interface FrameClock {
  set(frame: number): void
  /** Runs evenly from where it stands; fails when animations cannot be started. */
  run(toFrame: number, onEnd: () => void): void
  stop(): void
  follow(element: Element, keyframes: Keyframe[]): () => void
}

export const toNativeFrameClockValue = (frame: number) => Math.max(0, finiteOr(0, frame))

/**
 * A timer on the display's own time: it starts together with the animations that are started beside it,
 * and ends within the frame in which they arrive.
 */
export function startDisplayTimer(duration: number, onEnd: () => void): Animation {
  const timer = new Animation(new KeyframeEffect(null, null, duration))
  timer.onfinish = onEnd
  timer.play()
  return timer
}

/** Nobody waits for the promise of a cancelled animation, which some browsers would report as unhandled. */
export function cancelAnimation(animation: Animation) {
  animation.finished.catch(() => {})
  animation.cancel()
}

export function createFrameClock(lastFrame: number, frameDuration: number): FrameClock {
  const followers = new Set<Animation>()
  let standing = 0
  let running: Animation | null = null

  function place(follower: Animation) {
    const time = standing * frameDuration
    if (!running) {
      follower.pause()
      follower.currentTime = time
    } else if (running.startTime === null) {
      follower.currentTime = time
      follower.play()
    } else {
      follower.startTime = Number(running.startTime) - time
    }
  }

  function set(frame: number) {
    if (running) cancelAnimation(running)
    running = null
    standing = toNativeFrameClockValue(frame)
    for (const follower of followers) place(follower)
  }

  return {
    set,
    run(toFrame, onEnd) {
      running = startDisplayTimer((toFrame - standing) * frameDuration, () => {
        set(toFrame)
        onEnd()
      })
      for (const follower of followers) place(follower)
    },
    stop() {
      if (running) set(standing + Number(running.currentTime) / frameDuration)
    },
    follow(element, keyframes) {
      const follower = element.animate(keyframes, { duration: lastFrame * frameDuration, fill: 'both' })
      followers.add(follower)
      place(follower)
      return () => {
        followers.delete(follower)
        cancelAnimation(follower)
      }
    },
  }
}
